/*
 * Ties a reusable place to one monster at a time. Set wipes the place, stores the numbers, takes
 * the record through SetMonsterInfo and then builds model, name plate and motion. Off takes the
 * monster off the minimap and the raid panel, wipes the place again and leaves the model to a
 * delayed removal. MonsterInfo is the shared state that the questions further down read; Forget
 * leaves it as it is, so Kind and Action still answer for the last monster after a wipe.
 */
#include "actors/monster/EnemyActor.h"

#include "actors/effects/EffectKind.h"
#include "actors/world/MonsterUIInfo.h"
#include "core/BCMsgID.h"
#include "core/BroadCastMessenger.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "rules/CastleSiege.h"
#include "rules/Castles.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"

using namespace engine;

namespace {

constexpr float SecondsKept = 30; // for which a model waits for the next monster of its kind

bool IsRaid6thDoor(int32_t kind) {
    return kind == MonsterKind::FirstDoor || kind == MonsterKind::LastDoor;
}

// Empty while there is no play scene.
Ref<RaidManager> Raid() {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play ? play->raidManager : Ref<RaidManager>();
}

// Empty outside the zone of that raid, without a raid manager or while the HUD lacks the panel, so
// callers must test it.
Ref<UI6thRaid> RaidPanel() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return UtilitySetting::Is6thRaidZone(Global().mZONE_NUMBER) && Raid() && hud && hud->UIRaid
               ? hud->UIRaid->Object().Get<UI6thRaid>()
               : Ref<UI6thRaid>();
}

} // namespace

// MonsterInfo refers to an object made by kept, so kept has to stay declared before it: members
// are built in the order of their declaration.
EnemyActor::EnemyActor() : MonsterInfo(kept.Make<G_OBJECT_FOR_MONSTER>()) {}

DESCRIBE(EnemyActor, Component);

bool EnemyActor::Initialize() {
    Forget();
    MonsterInfo.Initialize();
    return true;
}

void EnemyActor::Forget() {
    mValidState = isDieEffectInitiated = idleEffectAniInit = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ObjectRadius = ObjectHeight = mTimeForMotion = mTotalMotionTimeLength = 0;
    isRaidBossPhaseSecond = isRaidBossBrotherHoodSkillActivated = false;
    raidBossJumpAttackDestinationPos = Vec3(0);
    ForgetCourse();
}

void EnemyActor::Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber,
                     const G_OBJECT_FOR_MONSTER& monster) {
    Forget();
    mValidState = true;
    // The numbers come before SetMonsterInfo, which enters stones and flowers in the raid panel
    // under UniqueNumber.
    ClientIndex = tClientIndex;
    ObjectIndex = tObjectIndex;
    UniqueNumber = tUniqueNumber;
    // A copy, because SetMonsterInfo corrects the record it is given and this one is const.
    G_OBJECT_FOR_MONSTER told = monster;
    SetMonsterInfo(told);

    G_ACTION_INFO& action = Action();
    // SetMonsterInfo corrects walls and castle doors only in siege zones; here it is done whatever
    // the zone.
    if (Check_Wall())
        action.mCoord_1[1] = 0;
    if (Check_Door() || Check_Raid6thDoor())
        action.mFront = 0;
    const bool dead = action.mIndex == MonsterAction::Die;
    if (dead)
        action.mSpeed = 0;
    else if (Is({607, 608, 609}) && action.mIndex == MonsterAction::Appear)
        CreateEffect(EffectKind::Portal, 0, 0);

    Guard("the model of a monster", [&] { ShowModel(); });
    Guard("the name plate of a monster", [&] { MakeNamePlate(); });
    PreLoadAnimation();
    PLAY_MOTION(false, Is({MonsterKind::FirstRuler, MonsterKind::SecondRuler, MonsterKind::LastRuler}), false);
    if (dead)
        LieDown();
    // With 90 of 200 left the value is 0.45 and the parts for less than half show; at exactly half
    // the others still do.
    if (UtilitySetting::Check_SiegeZone() && (Check_Door() || Check_Wall()))
        SetEnemyMesh(LifeLeft() < 0.5f);
    Guard("the second body of a monster", [&] { PrepareOtherBody(); });
}

// Works on the record it is given, because MonsterInfo describes the state before until Assign.
// Corrections therefore have to come before Assign, or the uncorrected values would be taken over.
void EnemyActor::SetMonsterInfo(G_OBJECT_FOR_MONSTER& monster) {
    const int32_t kind = monster.mIndex;
    G_ACTION_INFO& action = monster.mG_ACTION_INFO;
    const bool siege = UtilitySetting::Check_SiegeZone(), dead = action.mIndex == MonsterAction::Die;
    if (siege && UtilitySetting::IsCastleWall(kind))
        action.mCoord_1[1] = 0;
    if ((siege && UtilitySetting::IsCastleDoor(kind)) || IsRaid6thDoor(kind))
        action.mFront = 0;
    ShowRaidArea(kind, action.Place(), !dead);
    if (kind == MonsterKind::FirstRuler || kind == MonsterKind::LastRuler)
        if (const Ref<UI6thRaid> panel = RaidPanel())
            panel->ResetBossBuffIcons(kind + 1); // of its stones, or of its flowers
    // A record that tells of a death takes the stone or flower off the panel again.
    CountRaidBuff(kind, !dead);
    if (!monster.mItemSummonAvatarName.empty())
        Banish(action);

    MonsterInfo.Assign(monster);
    const S03_DATA_OBJECT& data = Data();
    ObjectRadius = data.GetMonsterObjectRadius(kind);
    ObjectHeight = data.GetMonsterObjectHeight(kind);
}

void EnemyActor::Off() {
    if (IsElderBrother() || IsYoungerBrother() || Data().CHECK_BOSS_MONSTER(Kind()))
        DeleteRaidEffects({EffectKind::YoungerRage, EffectKind::Impact, EffectKind::Brotherhood,
                           EffectKind::LandingMark,
                           EffectKind::Rage}); // they would hang on whoever takes the place next
    // Needs ClientIndex, so it has to come before Forget sets that to -1.
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIMiniMap)
        hud->UIMiniMap->ResetEnemyPoint(ClientIndex);
    // Also has to come before Forget, which resets UniqueNumber and would leave the stone or
    // flower listed on the panel. Free places and dead monsters are passed over; SetMonsterInfo
    // takes off one whose record says that it died.
    if (mValidState && Action().mIndex != MonsterAction::Die)
        CountRaidBuff(Kind(), false);
    Forget();
    mObject = nullptr;
    mAnim = nullptr;
    enemyMeshObject = nullptr;
    mRenderers.clear();
    DestroyCachedObj(SecondsKept);
    // Kind still names the monster that leaves, as Forget does not touch MonsterInfo.
    if (Kind() == MonsterKind::SoulAnimalKing)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ANIMAL_SOUL_BOSS_DIE);
    if (mUIInfo)
        Destroy(mUIInfo->Object());
}

// The zones of raids show which monsters are left

void EnemyActor::ShowRaidArea(int32_t kind, const Vec3& place, bool visible) {
    const int32_t zone = Global().mZONE_NUMBER;
    const Ref<RaidManager> raid = Raid();
    if (!raid)
        return;
    if (UtilitySetting::IsFieldRaidBossZone(zone) && UtilitySetting::IsFieldRaidMonster(kind))
        raid->FieldRaidAreaEffect(UtilitySetting::GetFieldRaidArea(place), visible);
    if (SpecialZone::IsWinterIsle(zone) && UtilitySetting::IsXmasRaidMonster(kind))
        raid->XmasRaidAreaEffect(UtilitySetting::GetXmasRaidArea(place), visible);
}

void EnemyActor::CountRaidBuff(int32_t kind, bool stands) const {
    // The panel is looked up only for these two kinds; for others the method ends below without
    // effect.
    const Ref<UI6thRaid> panel =
        kind == MonsterKind::Stone || kind == MonsterKind::Flower ? RaidPanel() : Ref<UI6thRaid>();
    if (!panel)
        return;
    panel->UpdateBossBuffIcons(stands, kind);
    if (kind == MonsterKind::Stone)
        stands ? panel->AddStone(UniqueNumber) : panel->RemoveStone(UniqueNumber);
    else
        stands ? panel->AddFlower(UniqueNumber) : panel->RemoveFlower(UniqueNumber);
}

// What it is

G_ACTION_INFO& EnemyActor::Action() const {
    // The action can be changed even from const methods, since the constness of the object does
    // not reach through a reference member.
    return MonsterInfo.mG_ACTION_INFO;
}

int32_t EnemyActor::Kind() const {
    return MonsterInfo.mIndex;
}

bool EnemyActor::Is(std::initializer_list<int32_t> kinds) const {
    return std::ranges::find(kinds, Kind()) != kinds.end();
}

int32_t EnemyActor::ModelNumber() const {
    return Data().GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(Kind());
}

float EnemyActor::LifeLeft() const {
    const Array<int32_t>& life = MonsterInfo.mLifeInfo;
    // life[0] is the full amount and life[1] what is left, so 30 of 40 gives 0.75. A full amount
    // of 0 counts as unhurt, which also avoids a division by zero.
    return life[0] > 0 ? float(life[1]) / float(life[0]) : 1;
}

bool EnemyActor::IsOwnSummon() const {
    const std::string& summoner = MonsterInfo.mItemSummonAvatarName;
    // Without the first test, a monster that nobody summoned would match a character whose name is
    // empty.
    return !summoner.empty() && summoner == UtilitySetting::GET_CURRENT_AVATAR().mAvatarName;
}

Vec3 EnemyActor::GetCoord1() const {
    return Action().Place();
}

bool EnemyActor::Check_Door() const {
    return UtilitySetting::IsCastleDoor(Kind());
}

bool EnemyActor::Check_Wall() const {
    return UtilitySetting::IsCastleWall(Kind());
}

bool EnemyActor::Check_Raid6thDoor() const {
    return IsRaid6thDoor(Kind());
}

bool EnemyActor::IsElderBrother() const {
    return Is({MonsterKind::ElderBrother, MonsterKind::StrongElderBrother});
}

bool EnemyActor::IsYoungerBrother() const {
    return Is({MonsterKind::YoungerBrother, MonsterKind::StrongYoungerBrother});
}

bool EnemyActor::CanPicking() const {
    return Kind() != MonsterKind::FireZone;
}

bool EnemyActor::CheckDoorCanInteract() const {
    const int32_t action = Action().mIndex;
    // A castle door refuses while it is idle or walking; whatever is not a castle door passes in
    // any action.
    return !Check_Door() || (action != MonsterAction::Idle && action != MonsterAction::Walk);
}
