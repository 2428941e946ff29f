/*
 * Advances the play scene by one step: open purchases first, then players, the camera, everything
 * shown in relation to the camera, and last the time counters. The order matters, because
 * distances are measured from the camera after it has been updated, and the two raid brothers can
 * be compared only once the monster loop has found them. The step does nothing while the own
 * player is missing or invalid. Pools are walked through ForEachValid, which skips empty and
 * invalid places. Queued network requests and changes of focus are handled by separate methods
 * outside this step.
 */
#include "actors/effects/BulletObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/MonsterUIInfo.h"
#include "actors/world/NPCActor.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/device/Settings.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Colours.h"
#include "rules/Fights.h"
#include "rules/RaidZones.h"
#include "rules/TargetFilter.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/services/S13_MAP_OBJECT.h"

using namespace engine;

namespace {

// Squares of distances from the camera
constexpr float ShowsNames = 900, ShowsActors = 10000;
// These are the squares of 16 and 15 units. At 15.5 units the square is 240.25, which meets
// neither limit, so a player standing near the border does not switch models back and forth.
constexpr float ReducesModels = 256, FullModels = 225; // between them a model stays as it is
constexpr float InsideModel = 1;

constexpr int32_t TooFar = 2;                // the reason to hide a shadow or a glow
constexpr float SoulAnimalCheckSeconds = 60; // between two looks at the time

/// One that fails must not stop the others.
template <class Actor, class Step> void ForEachValid(const Array<Ref<Actor>>& pool, const char* what, Step step) {
    // Validity is asked right before each step, so an actor that an earlier step in the same walk
    // made invalid is passed over.
    for (const Ref<Actor>& actor : pool)
        if (actor && actor->mValidState)
            Guard(what, [&] { step(*actor); });
}

// Both ends belong to the range: 51 and 55 are in 51 to 55, 56 is not.
bool In(int32_t value, int32_t first, int32_t last) {
    return value >= first && value <= last;
}

} // namespace

void InGameManager::Frame() {
    const Ref<PlayerActor> own = OwnPlayer();
    if (!own || !own->mValidState)
        return;
    FollowUpPurchases();

    // The difference is taken in double and only then narrowed, since a float would lose the small
    // frame time in a large clock value.
    const double now = RealTime();
    const float seconds = float(now - mLastRealTime);
    mLastRealTime = now;

    findCurrSetTarget();
    if (MapObject)
        MapObject->Logic(seconds);
    FollowPostponedOrder(seconds); // before a held stick asks for the next turn
    FollowOrderAtRest();
    StepPlayers(seconds);
    // Validity is asked again because the steps just taken may have ended it.
    if (own->mValidState && playerActorBehaviour)
        playerActorBehaviour(Players);
    // This return also holds back the steps of NPCs, monsters and shots, and the counters at the
    // end.
    if (!MainCamObj)
        return; // without a camera nothing below could be seen
    MainCamObj->rides = bool(own->mVehicleActor);
    // The riding flag is set before this update and the position is read after it, so the
    // distances below belong to the current frame.
    MainCamObj->UPDATE_FOR_LOGIC();
    const Vec3 camera = MainCamObj->Object().Position();
    ShowPlayers(camera);
    StepNpcs(seconds, camera);
    StepMonsters(seconds, camera);
    StepBullets(seconds);
    Update_Effects(seconds);
    CountDownChannelChange();
    CheckSoulAnimalTime(seconds);
    UpdateSkillCoolDown(seconds);
}

// Retries unfinished purchases on every frame. A marker is cleared only after its call reports
// success, so a request that fails stays marked and is tried again on the next frame.
void InGameManager::FollowUpPurchases() {
    S01_GLOBAL_OBJECT& global = Global();
    IAPManager& purchases = IAPManager::Instance();
    if (purchases.mGET_AUTH_CODE && purchases.BuyGoldMoneyForMyCardInfo())
        purchases.mGET_AUTH_CODE = false;
    // Any size from 0 up marks a purchase as waiting; -1 means there is none, which is why the
    // reset writes -1 and not 0.
    if (global.mBUY_GOLD_MONEY_SIZE() >= 0 && purchases.BuyGoldMoneyForMyCard()) {
        const StoredValues::Together together(Settings());
        global.Set_mBUY_GOLD_MONEY_SIZE(-1);
        global.Set_mBUY_PRODUCT_ID("");
        global.Set_mBUY_PURCHASE_TOKEN("");
        purchases.MyCardInitData(true);
    }
    purchases.AskWhileOpen();
    // An empty token means nothing is waiting, and then the request is not sent at all. Only an
    // answer of exactly 1 clears the three values.
    if (!global.mGuerillaIAP_PurchaseToken().empty() &&
        Network().T_GUERILLA_SHOP_BUY(global.mGuerillaIAP_SeqNo(), global.mGuerillaIAP_ShopID(),
                                      global.mGuerillaIAP_PurchaseToken(), true, 0) == 1) {
        global.Set_mGuerillaIAP_SeqNo(-1);
        global.Set_mGuerillaIAP_ShopID(-1);
        global.Set_mGuerillaIAP_PurchaseToken("");
    }
}

void InGameManager::StepPlayers(float seconds) {
    // A client index of -1 stands for no target. Without a targeted player neither branch in the
    // loop applies, so the lock-on icons stay as they are.
    const bool playerTargeted = TargetForActorObjectSort == PlayerSort && TargetForActorObjectClientIndex != -1;
    const Ref<UIInGame> hud = UIInGame::Instance();
    ForEachValid(Players, "a player's step", [&](PlayerActor& player) {
        const G_OBJECT_FOR_AVATAR& avatar = player.AvatarInfo;
        if (playerTargeted && player.ClientIndex != TargetForActorObjectClientIndex) {
            // Asking first avoids switching off an icon that is already off, frame after frame.
            if (player.IsActiveLockOnIcon())
                player.SetActiveLockOnIcon(false);
        } else if (playerTargeted && avatar.mLifeInfo[1] < 1 && hud && hud->UIActorInfo) {
            hud->UIActorInfo->SetUpdate_ActorNameInfo(avatar.mAvatarName, {0.5f, 0.5f, 0.5f},
                                                      UtilitySetting::NameOutlineColor);
        }
        player.Logic(seconds);
        // Placing follows the step, so the object is set from the action record as this frame's
        // logic left it.
        Place(player.Object(), avatar.mG_ACTION_INFO);
    });
}

void InGameManager::ShowPlayers(const Vec3& camera) {
    ForEachValid(Players, "a player's look", [&](PlayerActor& player) {
        player.updateForOutLawStateForNameLabel();
        player.updateForHeadHudFollowing();
        if (player.mUIInfo)
            player.mUIInfo->SerBattlePointIconPos();

        // Measured to a point one unit above the player's coordinate, not to the coordinate
        // itself.
        const float distance = DistanceSquared(camera, player.GetCoord1() + Vec3(0, 1, 0));
        const bool near = distance < UtilitySetting::OBJ_SHADOW_DIST_TH_SQ;
        player.UpdateShadowCastingMode(TooFar, near);
        player.ActivateBuffEffects(TooFar, near);
        if (near)
            player.updateForRootEffectFollowing();
        if (distance > ReducesModels)
            player.SetLODLevel(1);
        else if (distance < FullModels)
            player.SetLODLevel(0);
        // A model within one unit of the camera is hidden so that it is not seen from inside, and
        // one that is still incomplete is hidden too.
        const bool seen = distance > InsideModel && player.IsModelComplete();
        if (player.mPartsBase && player.mPartsBase->Active() != seen)
            player.ActivatePartsBase(seen);
    });
}

// Distance decides how much of an NPC is kept going. At 50 units the square is 2500, below 10000
// but above 900, so it steps and can be drawn but shows no name; from 100 units on it neither
// steps nor is drawn.
void InGameManager::StepNpcs(float seconds, const Vec3& camera) {
    ForEachValid(Npcs, "an NPC's step", [&](NPCActor& npc) {
        const float distance = DistanceSquared(camera, npc.GetCoord1());
        const bool near = distance < ShowsActors;
        const bool ofCastle = SpecialPerson::IsCaptain(npc.NpcInfo.mIndex);
        if (near)
            npc.Logic(seconds);
        // Captains must also pass their own check to be drawn, and their names stay hidden at
        // every distance.
        const bool drawn = near && (!ofCastle || npc.Check_ShowRenderer());
        if (npc.IsRendererActive != drawn)
            npc.ActivateRenderer(drawn);
        npc.ShowNpcName(!ofCastle && distance < ShowsNames);
        npc.UpdateShadowCastingMode(TooFar, distance < UtilitySetting::OBJ_SHADOW_DIST_TH_SQ);
    });
}

void InGameManager::StepMonsters(float seconds, const Vec3& camera) {
    const S03_DATA_OBJECT& data = Data();
    const bool brothers = UtilitySetting::IsBrotherHoodRaidZone(Global().mZONE_NUMBER);
    // Both are cleared before the walk, so a brother who has gone since the last frame does not
    // leave his old index behind. They hold -1 in all other zones.
    raidBossLittleBrotherClinetIndex = raidBossBigBrotherClinetIndex = -1;
    ForEachValid(Enemys, "a monster's step", [&](EnemyActor& monster) {
        // Unlike NPCs, valid monsters step at any distance.
        monster.Logic(seconds);
        Place(monster.Object(), monster.MonsterInfo.mG_ACTION_INFO);

        const int32_t number = monster.MonsterInfo.mIndex;
        if (brothers && monster.IsElderBrother())
            raidBossBigBrotherClinetIndex = monster.ClientIndex;
        else if (brothers && monster.IsYoungerBrother())
            raidBossLittleBrotherClinetIndex = monster.ClientIndex;

        // Leaving here skips only shadow and map; the step and the search for the brothers are
        // already done. The test also assures ShowOnMiniMap of a HUD.
        if (!UIInGame::Instance() || (data.CHECK_GUARD_MONSTER(number) && !monster.Check_Raid6thDoor()))
            return;
        const float distance = DistanceSquared(camera, monster.GetCoord1());
        monster.UpdateShadowCastingMode(TooFar, distance < UtilitySetting::OBJ_SHADOW_DIST_TH_SQ);
        if (!UtilitySetting::Check_NotShowEnemyPoint(number))
            ShowOnMiniMap(monster, distance);
    });
    // The checks wait until the walk is over, because either brother may come first in the pool.
    if (brothers) {
        checkRaidBossPhase();
        checkRaidBossBrotherHoodSkillActive();
    }
}

// Needs an existing HUD, though its map may be missing. From 100 units on the monster's point is
// reset. Nearer ones pass their coordinate only if GetEmptyEnemyPoint agrees; otherwise the point
// is just set active.
void InGameManager::ShowOnMiniMap(const EnemyActor& monster, float distanceSquared) {
    const Ref<UIInGameMiniMap> map = UIInGame::Instance()->UIMiniMap;
    if (!map)
        return;
    if (distanceSquared >= ShowsActors)
        map->ResetEnemyPoint(monster.ClientIndex);
    else if (map->GetEmptyEnemyPoint(monster.ClientIndex))
        map->UpdateEnemyPoint(monster.ClientIndex, monster.GetCoord1());
    else
        map->SetActiveEnemyPoint(monster.ClientIndex);
}

void InGameManager::checkRaidBossPhase() {
    const int32_t big = raidBossBigBrotherClinetIndex, little = raidBossLittleBrotherClinetIndex;
    // True when exactly one brother was found. The larger index is then his, since the other is
    // -1: with -1 and 7 it picks 7. With both or neither present nothing happens.
    if ((big == -1) != (little == -1))
        Enemys[std::max(big, little)]->SetPhase_1();
}

void InGameManager::checkRaidBossBrotherHoodSkillActive() {
    const int32_t big = raidBossBigBrotherClinetIndex, little = raidBossLittleBrotherClinetIndex;
    constexpr float reach = UtilitySetting::RAID_BOSS_BROTHER_SKILL_BOUNDS;
    // Both indices are tested before the pool is read, as -1 is no place in it. Squares are
    // compared, so the bounds are squared too.
    const bool together = big != -1 && little != -1 &&
                          DistanceSquared(Enemys[big]->GetCoord1(), Enemys[little]->GetCoord1()) < reach * reach;
    // A brother left alone is told false, which ends a skill state set while both stood together.
    for (const int32_t brother : {big, little})
        if (brother != -1)
            Enemys[brother]->SetRaidBossBrotherhoodSkillActive(together);
}

void InGameManager::StepBullets(float seconds) {
    ForEachValid(Bullets, "a shot's step", [&](BulletObject& bullet) {
        bullet.Logic(seconds);
        // This is the moment to switch off a shot that its own step made invalid, because the next
        // walk would skip it.
        if (!bullet.mValidState)
            bullet.Off();
    });
}

void InGameManager::CountDownChannelChange() {
    float& left = UtilitySetting::DELTA_CHANNEL_CHANGE_T;
    // The value may fall below zero for one frame, as from 0.01 with a step of 0.016, and becomes
    // 0 on the next.
    left = left > 0 ? left - FrameTime() * UtilitySetting::GLOBAL_DELTA_T : 0;
}

// Adds up frame times and acts once 60 seconds have gathered. The sum then restarts from 0, so any
// excess is dropped and the intervals may run slightly longer.
void InGameManager::CheckSoulAnimalTime(float seconds) {
    checkSoulAnimalPortalDeltaT += seconds;
    if (checkSoulAnimalPortalDeltaT < SoulAnimalCheckSeconds)
        return;
    checkSoulAnimalPortalDeltaT = 0;
    // Portals are looked after from outside this zone; inside it, the checks for sending players
    // out take their place.
    if (Global().mZONE_NUMBER != SpecialZone::ForestRim)
        return UpdateSoulAnimalPotal();
    checkKickOutNotiState();
    checkKickOutState();
}

void InGameManager::UpdateSoulAnimalPotal() {
    checkSoulAnimalPortalNotiState();
    checkSoulAnimalPortalState();
}

// Sends at most one waiting request per call, the oldest first. While the network is locked for
// actions the queue is left untouched.
void InGameManager::CheckEventCondition() {
    CheckGuerillaShop();
    S02_NETWORK_OBJECT& network = Network();
    if (networkSenders.empty() || network.CHECK_NETWORK_LOCK_FOR_ACTION())
        return;
    // The sender is taken out before it is called, so whatever it queues itself lines up behind
    // the others and it is not sent twice.
    const NetworkSender send = networkSenders.front();
    networkSenders.pop();
    (network.*send)();
}

void InGameManager::FocusChanged(bool gained) {
    const Ref<PlayerActor> own = OwnPlayer();
    const bool playing = own && own->mValidState;
    if (gained) {
        InGameTimeManager::Instance().GetServerTime();
        // Asks which action the forced idle interrupted. With 53, for example, the jump's cool
        // time is set to 0, and the record is then dropped.
        if (playing && In(own->mForeceIdleBeforeAction(), 51, 55)) {
            OnLJumpCoolTime(0);
            own->ForgetForcedIdle(); // later returns have interrupted no jump
        }
        return;
    }
    if (!playing)
        return;
    const int32_t action = own->AvatarInfo.mG_ACTION_INFO.mIndex;
    // Losing focus stops a player who is on the way or in actions 51 to 55, the same range the
    // return looks for.
    if (PlayerAction::IsOnTheWay(action) || In(action, 51, 55))
        own->ForceIdle();
}
