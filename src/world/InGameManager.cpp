/*
 * Sets up a zone for play and holds its actors in pools of fixed size. Started runs a table of
 * setup steps in order and either enters the zone or goes back to the login; the ready flag
 * remembers which, and Destroyed relies on it. Place 0 of Players belongs to the own character,
 * and several methods count on that. Pool places exist whether used or not, so code that walks a
 * pool checks mValidState. The rest applies the character's stored options, fades the loading
 * picture and answers questions about the target.
 */
#include "world/InGameManager.h"
#include "ui/framework/Widgets.h"

#include "actors/effects/BulletObject.h"
#include "actors/effects/EffectObject.h"
#include "actors/effects/PickEffect.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/Camera.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Picture.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/MAILBOX_FACTOR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/InputManager.h"
#include "world/scripts/RaidManager.h"
#include "world/scripts/RaidObjectBase.h"
#include "world/services/InGameObjPool.h"
#include "world/services/PCCacheManager.h"
#include "world/services/PCLoadManager.h"
#include "world/services/S13_MAP_OBJECT.h"

using namespace engine;

namespace {

Ref<InGameManager> running;

constexpr int32_t ScreenLayer = 8, OwnPlayerLayer = 12;

/// The actors of a sort, each on an object of its own under one that holds them all.
template <class Actor>
bool MakePool(Array<Ref<Actor>>& pool, int32_t places, const std::string& actor, const std::string& names) {
    // Without the stored template nothing is created and the pool stays as it was.
    const Ref<Template> stored = AssetLoad::LoadResource<Template>("Actors/" + actor);
    if (!stored)
        return false;
    pool = Array<Ref<Actor>>(places);
    SceneObject& holder = Create(names);
    for (int32_t place = 0; place < places; ++place) {
        const Ref<SceneObject> object = Copy(stored, holder);
        // Names count from 1 while places count from 0, so place 0 of the players is
        // AVATAR_OBJECT_001.
        object->SetName(Format("{0}_{1:D3}", names, place + 1));
        pool[place] = object->Get<Actor>();
        // One bad actor fails the whole pool, which is then left partly filled; the caller has to
        // give up on it.
        if (!pool[place] || !pool[place]->Initialize())
            return false;
    }
    return true;
}

} // namespace

InGameManager::InGameManager() = default;
InGameManager::~InGameManager() = default;

DESCRIBE(InGameManager, Component, entersZone, DelayForTexture, DelayTip);

Ref<InGameManager> InGameManager::Instance() {
    return running;
}

Ref<PlayerActor> InGameManager::OwnPlayer() {
    // The pool is empty until MakePools has run, so callers can get an empty reference during
    // setup.
    return running && running->Players.Length() > 0 ? running->Players[0] : Ref<PlayerActor>();
}

void InGameManager::Created() {
    running = this;
}

void InGameManager::Started() {
    // A manager without entersZone can still be found through Instance, but it loads nothing and
    // ready stays as it was.
    if (!entersZone)
        return;
    ready = SetUp();
    if (ready)
        Run(EnterZone());
    else
        LeaveForLogin();
}

bool InGameManager::SetUp() {
    struct Step {
        const char* what;
        bool (InGameManager::*run)();
    };
    // The order is binding: LoadRaid uses the MapObject that LoadZone makes, and PrepareState puts
    // up the loading picture before the long work begins. The text beside each step goes into the
    // log if it fails.
    static constexpr Step steps[] = {
        {"the cameras", &InGameManager::FindCameras},      {"the character's state", &InGameManager::PrepareState},
        {"the zone's model", &InGameManager::LoadZone},    {"the raid's script", &InGameManager::LoadRaid},
        {"the way points", &InGameManager::LoadWayPoints}, {"the places of actors", &InGameManager::MakePools},
        {"the services", &InGameManager::StartServices}};
    for (const Step& step : steps) {
        // This stays false unless the step reaches its end and returns true, so a step that breaks
        // off inside Guard counts as failed.
        bool done = false;
        Guard(step.what, [&] { done = (this->*step.run)(); });
        if (!done) {
            Log(Format("Zone {0} cannot be played: {1} failed", Global().mZONE_NUMBER, step.what));
            return false;
        }
    }
    return true;
}

bool InGameManager::FindCameras() {
    WorldCam = Camera::Main();
    UICam = Camera::ForLayer(ScreenLayer);
    // Only the world camera and its S12_CAMERA_OBJECT are required; a missing UI camera does not
    // stop the setup.
    if (!WorldCam)
        return false;
    MainCamObj = WorldCam->Object().Get<S12_CAMERA_OBJECT>();
    return bool(MainCamObj);
}

bool InGameManager::PrepareState() {
    Network().Run(Network().AskForServers(false)); // for the next sign-in; nobody waits for it here
    if (DelayForTexture) {
        DelayForTexture->SetTexture(Global().loadingTexture);
        UtilitySetting::SET_LABEL_FIXCOLOR(DelayTip, Global().loadingTip);
        setActiveDelayForTexture(true);
    }
    setOptionData();
    EffPick = std::make_shared<PickEffect>();
    EffPick->Init();
    return true;
}

bool InGameManager::LoadZone() {
    const int32_t number = Global().mZONE_NUMBER;
    const Ref<SceneObject> zone = AssetLoad::CreateZoneLoad(number);
    if (!zone)
        return false;
    // The number is padded to three digits, so zone 7 becomes Z007.
    zone->SetName(Format("Z{0:D3}", number));
    MapObject = zone->Add<S13_MAP_OBJECT>();
    MapObject->Init(number);
    return true;
}

bool InGameManager::LoadRaid() {
    const int32_t zone = Global().mZONE_NUMBER;
    // A zone of none of these sorts needs no raid manager, which counts as success. raidManager
    // then stays empty, so users must check it.
    if (!UtilitySetting::Is6thRaidZone(zone) && !UtilitySetting::IsFieldRaidBossZone(zone) &&
        !SpecialZone::IsWinterIsle(zone) && zone != SpecialZone::WallBossHills)
        return true;
    raidManager = Object().GetOrAdd<RaidManager>();
    // The script sits on the zone's own model; a model without one leaves the manager
    // uninitialized but does not fail the step.
    if (const Ref<RaidObjectBase> script = MapObject->Object().Get<RaidObjectBase>())
        raidManager->Initialize(script);
    if (UtilitySetting::Is6thRaidZone(zone))
        playerActorBehaviour = [this](const auto& players) { Player6ThRaidBehaviour(players); };
    return true;
}

bool InGameManager::LoadWayPoints() {
    Global().mWAY_POINT_INFO_NUM = 0; // those of the last zone lead nowhere here
    // Raid zones do without way points, so the count of 0 set above stands. Elsewhere only the
    // first load decides about success.
    if (UtilitySetting::IsRaidZone(Global().mZONE_NUMBER))
        return true;
    if (!LOAD_WAY_POINT_INFO_FROM_CSV())
        return false;
    LOAD_WAY_POINT_DATA_FROM_CSV();
    return true;
}

bool InGameManager::MakePools() {
    using Global = S01_GLOBAL_OBJECT;
    // Inside this method Global names the class with the pool sizes, not the function Global()
    // used elsewhere. The first pool that fails ends the chain.
    if (!MakePool(Players, Global::MAX_AVATAR_OBJECT_NUM, "PlayerActor", "AVATAR_OBJECT") ||
        !MakePool(Npcs, Global::MAX_NPC_OBJECT_NUM, "NPCActor", "NPC_OBJECT") ||
        !MakePool(Enemys, Global::MAX_MONSTER_OBJECT_NUM, "EnemyActor", "MONSTER_OBJECT") ||
        !MakePool(Items, Global::MAX_ITEM_OBJECT_NUM, "ItemActor", "ITEM_OBJECT"))
        return false;
    // The own character gets a layer to himself, apart from the other players; this relies on the
    // pool having been made just above.
    Players[0]->Object().SetLayer(OwnPlayerLayer);
    Initialize_Effects();
    if (!MakePool(Bullets, Global::MAX_BULLET_OBJECT_NUM, "BulletObject", "BULLET_OBJECT"))
        return false;
    loadBattleEffects();
    loadBattleHuds();
    loadBattleHitHuds();
    loadBattleExpHuds();
    return true;
}

void InGameManager::Initialize_Effects() {
    // The result is not passed on, so a failure here does not keep the zone from being played.
    MakePool(Effects, S01_GLOBAL_OBJECT::MAX_EFFECT_OBJECT_NUM, "EffectObject", "EFFECT_OBJECT");
}

bool InGameManager::StartServices() {
    INITIALIZE_CURR_SET_TARGET();
    PCLoadManager::ExplicitInit();
    PCCacheManager::ExplicitInit();
    InGameObjPool::ExplicitInit();
    InitSkillCoolDown();
    UtilitySetting::PREV_CHANGE_EQUIP_ITEM.Initialize();
    return true;
}

void InGameManager::Destroyed() {
    // InitSkillCoolDown runs in the last setup step, so ready guarantees that it has been called.
    // After a failed setup nothing is saved.
    if (ready)
        SaveSkillCoolData();
}

void InGameManager::setActiveDelayForTexture(bool isActive) {
    // Showing takes effect at once, whereas hiding starts a fade that runs on over the next
    // frames.
    if (isActive && DelayForTexture)
        DelayForTexture->Object().SetActive(true);
    else if (DelayForTexture)
        Run(FadeLoadingPicture());
}

Routine InGameManager::FadeLoadingPicture() {
    constexpr float length = 1 / 3.f;
    const Ref<Panel> panel = DelayForTexture->Object().GetAbove<Panel>();
    // The picture fades evenly over a third of a second: after 0.1 seconds the alpha is 0.7.
    // Without a panel above it the loop is skipped and the picture vanishes at once.
    for (float seconds = 0; panel && seconds < length; seconds += FrameTime()) {
        panel->SetAlpha(1 - seconds / length);
        co_await NextFrame();
    }
    DelayForTexture->Object().SetActive(false);
}

void InGameManager::setOptionData() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    const Array<int32_t>&choices = own.mCommunityOptionInfo, &hunt = own.mAutoHuntInfo;
    // A character without stored choices keeps the options as they are, those for hunting
    // included.
    if (!choices)
        return;
    Options& options = OptionData::Instance().OptionSetting;
    // This first choice is kept as a number; the six after it are switches, where 1 means on and
    // everything else off.
    options.ReceiveJoinWisperRequest = choices[0];
    options.SetEnablePvpRequest(choices[1] == 1);
    options.SetEnableTradeRequest(choices[2] == 1);
    options.SetEnableJoinFriendRequest(choices[3] == 1);
    options.SetEnableJoinPartyRequest(choices[4] == 1);
    options.SetEnableJoinGuildRequest(choices[5] == 1);
    options.SetEnableGuildFlagVisible(choices[6] == 1);

    // Weapon 1 reads entries 0 and 1, weapon 2 entries 2 and 3, and every other value entries 4
    // and 5. Entries 6 and 7 are shared by all weapons, and 8 to 11 hold the looting conditions.
    const int32_t skills = own.mWeapon == 1 ? 0 : own.mWeapon == 2 ? 2 : 4; // each kind of weapon has two
    options.SetOneTargetSkillIndex(hunt[skills]);
    options.SetMultiTargetSkillIndex(hunt[skills + 1]);
    options.AttackPlaneIdx = hunt[6];
    options.MultiTargetSkillActiveConditionIndex = hunt[7];
    for (int32_t kind = 0; kind < 4; ++kind)
        options.SetItemLootingConditionIndex(kind, hunt[8 + kind]);
}

void InGameManager::SetShadowState(int32_t shadowCastState) {
    // A generic lambda, because the pools hold different actor types. The actors get no argument;
    // the new state is passed only to the map's trees.
    const auto reset = [](const auto& pool) {
        for (const auto& actor : pool)
            if (actor && actor->mValidState)
                actor->ResetShadowCastingMode();
    };
    reset(Players);
    reset(Enemys);
    reset(Npcs);
    if (MapObject)
        MapObject->ResetTreeShadowCastState(shadowCastState != 0);
}

void InGameManager::ResetVagabondNicknameLabel() {
    // Starts at 1 to leave out the own character.
    for (int32_t place = 1; place < Players.Length(); ++place) {
        const Ref<PlayerActor>& player = Players[place];
        if (player && player->mValidState && player->AvatarInfo.mTribe[1] != 0)
            player->VisibleUIInfo(AVATAR_EXTENSIONS::CanViewVagabondUserInfo(*player));
    }
}

void InGameManager::Player6ThRaidBehaviour(const Array<Ref<PlayerActor>>& playerActor) {
    // Before the script is there this does nothing. Only the own character at place 0 is passed
    // on, so the pool must not be empty.
    if (raidManager && raidManager->m_raid)
        raidManager->m_raid->PlayerBehaviour(playerActor[0]);
}

Ref<PlayerActor> InGameManager::GetCurrentPlayerActorTarget() const {
    const int32_t place = TargetForActorObjectClientIndex;
    // The index is only meaningful for a target of the player sort, and it is checked against the
    // pool before use: -1, for example, gives an empty reference.
    if (TargetForActorObjectSort != PlayerSort || place < 0 || place >= Players.Length())
        return {};
    // The place can have been vacated since it was targeted, so an actor that is no longer valid
    // counts as no target.
    return Players[place] && Players[place]->mValidState ? Players[place] : Ref<PlayerActor>();
}
