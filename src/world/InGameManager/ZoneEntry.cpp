/*
 * Brings the player into a zone and out of it again. EnterZone connects, asks to be let in and
 * waits; R_ZONE_2_OK marks the entry and then sets up the character, the HUD, the commands, the
 * switches and the battle rules, each step building on earlier ones. R_ZONE_1_OK starts the move
 * to another zone by storing its address, closing the connection and loading the loading scene.
 * When connecting or entering fails, LeaveForLogin leads back to the title.
 */
#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "assets/AssetLoad.h"
#include "boot/AssetBundleManager.h"
#include "boot/S16_APP_CONFIG.h"
#include "core/BroadCastMessenger.h"
#include "core/InGameTimeManager.h"
#include "core/PlayScreenStands.h"
#include "core/ReturnToTitle.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDINI.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/CONTENTS_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/content/Http.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/RaidZones.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInputTimer.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/InputManager.h"
#include "world/services/S13_MAP_OBJECT.h"

using namespace engine;

namespace {

constexpr double PatienceSeconds = 60; // for the connection, and then for the answer
constexpr double PauseSeconds = 1;     // between two attempts
constexpr int32_t ErrorEvent = 5;

} // namespace

Routine InGameManager::EnterZone() {
    const double start = RealTime();
    // The patience is tested only after a failed attempt. A failure at 59.5 seconds still gets a
    // pause and another attempt; if that fails after 60 seconds, the routine gives up.
    for (;;) {
        co_await Network().Connect(Global().mZONE_IP, Global().mZONE_PORT);
        if (Network().mConnectResult == 0)
            break;
        Global().SetFirebaseLogEvent(ErrorEvent, Format("Connect_2 Error : {0}", Network().mConnectResult));
        if (RealTime() - start > PatienceSeconds) {
            LeaveForLogin();
            co_return;
        }
        co_await RealSeconds(PauseSeconds);
    }
    // Only now: a play scene without a connection is one that has lost it.
    Global().mPRESENT_SCENE_NUMBER = PlayScene;
    Network().InGameManager = this; // the server may name others before it lets the character in
    // Anything but 1 means that the request did not go out as it should, so waiting for an answer
    // would be useless.
    if (Network().T_ZONE_2(Global().mG_ID) != 1) {
        Global().SetFirebaseLogEvent(ErrorEvent, "T_ZONE_2 is false");
        LeaveForLogin();
        co_return;
    }
    CallEvery(&InGameManager::CheckEventCondition, 0, 1);
    // The wait always lasts its full time, also when the answer comes at once. R_ZONE_2_OK sets
    // entered meanwhile, and the test afterwards decides whether the player has to leave.
    co_await RealSeconds(PatienceSeconds);
    if (!entered)
        LeaveForLogin();
}

// The same text is shown as a message and stored as the title's reason, which is set before
// ReturnToTitle runs.
void InGameManager::LeaveForLogin() {
    Network().Close();
    Global().STOP_BGM_SOUND();
    Global().SHOW_MESSAGE_1(100537);
    UtilitySetting::TitleReason = 100537_text;
    ReturnToTitle();
}

void InGameManager::R_ZONE_1_OK(int32_t, int32_t tZoneNumber, const std::string& tZoneIP, int32_t tZonePort) {
    S01_GLOBAL_OBJECT& global = Global();
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIIngameChat)
        hud->UIIngameChat->Keep(); // while the rules of this zone hold
    // When the next zone is refused, the player stays here with the connection open; nothing of
    // this zone has been cleared yet.
    if (!global.SetNextZone(tZoneNumber, tZoneIP, tZonePort))
        return global.SHOW_MESSAGE_2(100015, {1, 0, 0});
    KeepUntold();
    ForgetTheOldZone();
    Network().mNetworkErrorState = false; // so that nobody hears of a lost connection
    Network().Close();
    LoadScene("M06_LOADING");
    // A destination of 7 stands as 107 until then. Whoever reads the number in between must reckon
    // with the 100, and the two sides must be changed together.
    global.mAUTO_MOVE_DEST_ZONE_NUMBER += 100; // which the loading scene takes off again
}

void InGameManager::R_ZONE_2_OK() {
    // Comes first, because R_INSERT_AVATAR_OBJECT gives the own character place 0 only once this
    // is set, and EnterZone judges by it when its wait is over.
    entered = true;
    InGameTimeManager::Instance().GetServerTime();
    mLastRealTime = RealTime();
    // Without a castle a siege costume may not stay on. It is taken off in the global record
    // before PlaceOwnPlayer hands that record to the actor, and the server is told as well.
    if (!UtilitySetting::HoldsAnyCastle() && UtilitySetting::Check_EquipedSiegeCostume()) {
        Global().mG_OBJECT_FOR_AVATAR.mCastleCostumeState = 0;
        Network().T_CASTLE_COSTUME_STATE(0);
    }
    PlaceOwnPlayer();
    loadPortalData();
    // RestoreSwitches passes this size to the mini map, so it must be known before that. Without a
    // map object it is zero.
    CurrZoneTerrainSize = MapObject ? MapObject->GetTerrainSize() : Vec3(0);
    // Must run before RestoreSwitches, ShowParty and ApplyBattleRules, which work on the HUD and
    // skip those parts when there is none.
    OpenHud();
    ReserveCommands();
    pvpMode = Global().mG_OBJECT_FOR_AVATAR.mOutlawState != 0 ? PVPMODE::CAO : PVPMODE::PEACE;
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
    BroadCastMessenger::Broadcast(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL);
    RestoreSwitches();
    setActiveDelayForTexture(false);
    ShowParty();
    BroadCastMessenger::Broadcast(PlayScreenStands);
    TellUntold();
    checkIAPpreOrderData();
    // False ends the entry here, so neither the raid check nor the entry requests follow.
    if (!ApplyBattleRules())
        return;
    CheckRaidEntry();
    SendEntryRequests();
}

void InGameManager::PlaceOwnPlayer() {
    S01_GLOBAL_OBJECT& global = Global();
    PlayerActor& own = *Players[0];
    // One that the server has named before the zone was entered stands in another place.
    const int32_t place = GET_OBJECT_CLIENT_INDEX(PlayerSort, global.mMY_OBJECT_INDEX, global.mMY_UNIQUE_NUMEBR);
    // Otherwise two actors would bear the same object index and unique number. If the own
    // character already stands at place 0, it is turned off and set up afresh.
    if (place != -1)
        Players[place]->Off();
    own.Set(0, global.mMY_OBJECT_INDEX, global.mMY_UNIQUE_NUMEBR, global.mG_OBJECT_FOR_AVATAR, true);
    const G_ACTION_INFO& action = global.mG_OBJECT_FOR_AVATAR.mG_ACTION_INFO;
    Place(own.Object(), action);
    if (!MainCamObj)
        return;
    MainCamObj->FollowAsBefore(own.Object(), action.mFront);
    MainCamObj->SetCurrentRotation(MainCamObj->CurrentRotation()); // in place when the picture clears
    MainCamObj->UPDATE_FOR_LOGIC();
}

void InGameManager::OpenHud() {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens)
        return;
    screens->Object().SetWorldPosition({0, 10000, 0}); // far from what the zone's rays may hit
    // A HUD that is already there is used again, but Initialize runs at each entry.
    if (!UIInGame::Instance()) {
        const Ref<SceneObject> hud = AssetLoad::CreateUIPrefabLoad("InGameMainUIFourth");
        if (hud)
            hud->Attach(screens->Object());
    }
    // Asked once more, since the prefab may have failed to load.
    if (UIInGame::Instance())
        UIInGame::Instance()->Initialize();
    screens->InputTimer().StopInputTimer();
}

void InGameManager::ReserveCommands() {
    // A new manager for each entry, so commands are reserved on a fresh object and not on top of
    // those of the last zone.
    inputManager = std::make_shared<InputManager>();
// Gives a method's name as text together with a callback to it: On_ACTIVE_DICE becomes
// "On_ACTIVE_DICE" and a call of that method on this object. Renaming a method therefore changes
// the text too.
#define HANDLER(operation) {#operation, PCallback(this, &InGameManager::operation)}
    inputManager->RESERVE_NORMAL_ATK(HANDLER(On_ACTIVE_NORMAL_ATK));
    inputManager->RESERVE_SKILL_SLOT(HANDLER(On_ACTIVE_SKILL));
    inputManager->RESERVE_LJUMP(HANDLER(On_ACTIVE_LJUMP));
    inputManager->RESERVE_SJUMP(HANDLER(On_ACTIVE_SJUMP));
    inputManager->RESERVE_DICE(HANDLER(On_ACTIVE_DICE));
    inputManager->RESERVE_PICKUP(HANDLER(On_ACTIVE_ITEM_PICKUP));
    inputManager->RESERVE_GREET(HANDLER(On_ACTIVE_GREET));
    inputManager->RESERVE_CHARGESIGN(HANDLER(On_ACTIVE_CHARGESIGN));
    inputManager->RESERVE_CHEER(HANDLER(On_ACTIVE_CHEER));
    inputManager->RESERVE_SITDOWN(HANDLER(On_ACTIVE_SITDOWN));
    inputManager->RESERVE_DRINK(HANDLER(On_ACTIVE_DRINK));
    inputManager->RESERVE_AUTOCOMBAT(HANDLER(On_ACTIVE_AUTOCOMBAT));
    inputManager->RESERVE_BUFFSKILL(HANDLER(On_ACTIVE_BUFFSKILL));
    inputManager->RESERVE_HIGH_BUFFSKILL(HANDLER(On_ACTIVE_HIGH_BUFFSKILL));
    inputManager->RESERVE_CHARGINGSKILL(HANDLER(On_ACTIVE_CHARGINGSKILL));
#undef HANDLER
}

void InGameManager::RestoreSwitches() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud)
        return;
    if (hud->UIMiniMap)
        hud->UIMiniMap->ResetPosition(CurrZoneTerrainSize);
    // All are off by now: pressing their buttons turns on those that were on before.
    if (Settings().Int("IsRunState") == 1 && hud->UICommonSKills)
        hud->UICommonSKills->OnClick_COMMONSKILL_1();
    if (Settings().Int("IsAutoState") == 1)
        hud->OnClickAutoCombat();
    if (Settings().Int("CAM_FIX_ENALBE") == 1)
        hud->OnClickCamFixRotBtn();
}

void InGameManager::ShowParty() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    // An empty party name means no party. The members are requested even without a HUD; only the
    // display needs the left menu.
    const bool alone = UtilitySetting::GET_CURRENT_AVATAR().mPartyName.empty();
    if (!alone)
        Network().T_PARTY_MEMBER();
    if (!hud || !hud->LeftTopMenu)
        return;
    if (alone)
        hud->LeftTopMenu->CheckAnyQuest();
    else
        hud->LeftTopMenu->ShowParty();
}

// Applies the rules of battles that may be going on in this zone. It returns false only in a tribe
// war zone for which no contest index is found.
bool InGameManager::ApplyBattleRules() {
    constexpr int32_t Running = 2, ContestPage = 14;
    const S01_GLOBAL_OBJECT& global = Global();
    if (global.mG_WORLD_INFO.mTribeOccupationBattleState == Running &&
        global.mZONE_NUMBER == SpecialZone::DragonPlain) {
        if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->Mainmenu) {
            hud->Mainmenu->combatType = E_COMBAT_TYPE::DRAGON_COMBAT;
            hud->Mainmenu->SetMenuPage(ContestPage, 0, 0, 0, 0);
        }
        // Read before LockOutOutlaws, which switches the auto button off, and written back
        // afterwards, so that RestoreSwitches finds the old choice at a later entry.
        const int32_t hunts = Settings().Int("IsAutoState");
        LockOutOutlaws();
        Settings().Set("IsAutoState", hunts); // whoever was hunting here does so again after the battle
    }
    if (global.CheckTribeWarZone()) {
        const int32_t contest = UtilitySetting::Get_LevelCombatIndex();
        // A negative index must not reach the array of battle states below.
        if (contest < 0)
            return false;
        if (global.mG_WORLD_INFO.mTribeLevelBattleState[contest] > 0)
            LockOutOutlaws();
    }
    if (UtilitySetting::IsBattleFieldZone())
        LockOutOutlaws();
    return true;
}

// An outlaw is to give up that state, so the server is asked to set it to 0; for anybody else only
// the button is blocked. The auto button goes off in both cases.
void InGameManager::LockOutOutlaws() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (UtilitySetting::GET_CURRENT_AVATAR().mOutlawState == 1)
        Network().T_OUTLAW_STATE(0);
    else if (hud)
        hud->SetActivateOutLawBtn(false);
    if (hud)
        hud->ActiveAutoButton(false);
}

void InGameManager::CheckRaidEntry() {
    // Tribes are counted from 1 to 4, steps from 0 to 3.
    constexpr int32_t Tribes = 4, Steps = 4;
    for (int32_t tribe = 1; tribe <= Tribes; ++tribe)
        for (int32_t step = 0; step < Steps; ++step)
            if (UtilitySetting::IsZoneIndexDungeonEnterRaid(tribe, step, Global().mZONE_NUMBER)) {
                // The announcement needs channel 1 and a raid state that allows entry; the portal
                // check below runs for a matching zone on any channel.
                if (Global().mCHANNEL_NUMBER == 1 && UtilitySetting::IsPossibleRaidEnter_RaidState())
                    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NOTI_START_RAIDENTER);
                CheckDungeonRaidPortal();
                // Leaves only the loop over the steps; the remaining tribes are still tried.
                break;
            }
}

void InGameManager::SendEntryRequests() {
    constexpr int32_t TimeEvents = 710, TribeBattles = 720;
    const S01_GLOBAL_OBJECT& global = Global();
    const S03_DATA_OBJECT& data = Data();
    UtilitySetting::LetHeirFollow();
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->CheckActiveMiniMap();
    INITIALIZE_CURR_SET_TARGET();
    // During this war a player in an enemy tribe's low level zone or dungeon is sent to his home
    // town. His standing place is then not looked at, because he leaves anyway.
    if (global.mG_WORLD_INFO.mTribeStoneWarState == 1 &&
        (UtilitySetting::CheckInEnemyTribeLowLevelZone(global.mZONE_NUMBER) ||
         UtilitySetting::CheckInEnemyTribeLowLevelDungeon(global.mZONE_NUMBER)))
        Network().T_ZONE_1(ZoneMove::Led, UtilitySetting::GetHomeTownZoneNumber(), 0);
    else if (!UtilitySetting::Check_SiegeZone() && !HasWayOut(OwnPlayer()->GetCoord1()))
        OwnPlayer()->ArriveAnew(); // he stood behind a wall
    Network().T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER();
    // This request and the next are only queued as method pointers, unlike the one above, which is
    // called at once.
    if (data.GET_CONTENTS_ACTIVE_DATA(TimeEvents))
        networkSenders.push(&S02_NETWORK_OBJECT::T_GET_TIME_EVENT_INFO_BY_ONE_USER);
    // The tribe battle is asked for only if the selected server is among the options of this
    // content.
    const std::vector<int32_t>& servers = data.GET_CONTENTS_DATA(TribeBattles).mOptions;
    if (std::ranges::find(servers, global.SelectRealServerNumber) != servers.end())
        networkSenders.push(&S02_NETWORK_OBJECT::T_EVENT_TRIBE_BATTLE);
    if (S00_APP_DEF::ASSET_BUNDLE_MODE && CheckBundleVersionInfo())
        Run(CheckBundleVersionConfigFile());
}

// Zones of these three types are left out, so this check brings up no restart popup there.
bool InGameManager::CheckBundleVersionInfo() const {
    const E_ZONT_TYPE zone = Data().GetZoneData(Global().mZONE_NUMBER).mZoneType;
    return zone != E_ZONT_TYPE::Raid && zone != E_ZONT_TYPE::Forces_War && zone != E_ZONT_TYPE::Battle_Field;
}

Routine InGameManager::CheckBundleVersionConfigFile() {
    const std::shared_ptr<Transfer> transfer = Get(AssetBundleManager::mURL_02() + "app_cfg.txt", {.silence = 30});
    co_await Until(transfer);
    // Only a version that passes the check ends the routine quietly. A failed transfer leads to
    // the same popup as a refused version.
    if (transfer->Error().empty()) {
        VDINI file;
        file.Load(transfer->Body());
        if (S16_APP_CONFIG::Check_ValidBundleVersion(ParseInt(file.GetVal("bundle_Info", "ver"), 0)))
            co_return;
    }
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveBundleVersionRestartPopup(Callback(this, &InGameManager::ReStart));
}

void InGameManager::ReStart() {
    ReturnToTitle();
    LoadScene("M01_PATCH"); // what is new comes first
}
