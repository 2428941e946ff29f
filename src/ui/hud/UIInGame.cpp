/*
 * The root of the screen during play, which passes most of its work on to the parts it refers to.
 * Created, Shown, Hidden and Destroyed manage the timers and the messages it hears. Initialize
 * sets up the parts, and ResetInGameMainUI renews a smaller set of them. Calls mostly go through
 * Tell, so a layout may lack a part without each caller testing for it. Other code reaches the
 * screen through Instance, which gives the one created last.
 */
#include "ui/hud/UIInGame.h"

#include "actors/player/OwnCharacter.h"
#include "actors/world/BarrierManager.h"
#include "assets/AssetLoad.h"
#include "core/BroadCastEnum.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "rules/RidingAnimals.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIAnyItemHotBtn.h"
#include "ui/hud/UIAutoCombat.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameBottomUIControl.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/UIInGameExp.h"
#include "ui/hud/UIInGameInternetStatus.h"
#include "ui/hud/UIInGameMenuUIControl.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/UIItemExpEvent.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "ui/hud/UIWeaponSkillList.h"
#include "ui/hud/UI_EVENT_MENU.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/hud/chat/UIChat.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "ui/menu/hub/UIBottomQuick.h"
#include "ui/menu/hub/UIGuide.h"
#include "ui/menu/hub/UIGuideWindow.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/MoveController.h"
#include "world/services/S13_MAP_OBJECT.h"

namespace {

constexpr float MailSeconds = 600, IconSeconds = 1;

// Set in Created, so a newer screen takes the place of an older one.
Ref<UIInGame> present;

/// Does nothing for a part that is missing.
template <class Part, class Result, class... Parameters, class... Values>
void Tell(const Ref<Part>& part, Result (Part::*operation)(Parameters...), Values... values) {
    // The values are deduced apart from the operation's parameters, so they are converted at this
    // call and need not match exactly.
    if (part)
        (part.Get()->*operation)(values...);
}

} // namespace

Ref<UIInGame> UIInGame::Instance() {
    return present;
}

DESCRIBE(UIInGame, UIObj, UICharacterInfo, UIActorInfo, UIIngameChat, UIExp, UIInternetStatus, uiInGameBottomUIcontrol,
         uiInGameMenuUIcontrol, UIMiniMap, UISkillBtns, UIUseItem, uiItemExpEvent, UICommonSKills, AutoCombat,
         BtnAnyItem, BtnBulletItem, LeftTopMenu, LeftEventMenu, MoveControl, UIRaidBossStatus, UIpvpInfo, Guide,
         Grp_MenuIcons, twinkleObj, EmotionObj, Obj_CameraFixOff, ObjNewMark, skillBtnObj, gridSkillObj, ancTopLeftObj,
         rBtnRootObj, AutoBtn, bottomGrid, BTest, Onclick_ChangeTarget, OnClickSkillPageL, OnClickSkillPageR,
         OnClickNormalATTACK, OnClickLJump, OnClickSJump, OnClickDICE, OnClickItemPickUp, OnClickEmotionGreet,
         OnClickEmotionChargeSign, OnClickEmotionCheer, OnClickEmotionSitDown, OnClickEmotionDrink, OnClickBuffSkill,
         OnClick_HighclassBuffSkill, OnClickChargingSKill, channelBg, OpenMainMenu, OpenMenuOnly, OpenQuestList,
         OpenSkillMenu, OpenInvenPanel, OnClickShortCutCharacterMenu, OnClickShortCutInvenMenu,
         OnClickShortCutSkillMenu, OnClickShortCutShopMenu, OnClickPartyMatching, OnClick_L_MENU_OPEN,
         OnClick_L_EVENT_MENU_OPEN, OnClickGuide, OnClick_SiegeBtn, onClickSelectChnnel, OnClickCharacterChange,
         OnClickLogOut, icons, bottomQuicks, BtnWarp, warpAmountLabel, soulAnimalSprite, soulAnimalEmpySprite,
         soulAnimalHungrySprite, Obj_LevelBattleMenu, TribeWarCharacterButton, Btn_CameraFix2, Obj_CameraFixOff_2,
         OnClickLevelCombatIcon, OnclickRaidButton, OnClickSummonVehicle, OnClickCamFixRotBtn, OnClickCamFixRotBtn2);

void UIInGame::Created() {
    present = this;
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    // Without a stored choice the war horse is assumed. initializeInGameMainUI corrects this from
    // the character's own state.
    isWarHorse = engine::Settings().Int(WarHorseStateSave, 1) != 0;
    // Asks at once and then every ten minutes. Hidden does not cancel it, unlike the check of the
    // battle icon.
    CallEvery(&UIInGame::CheckMailBoxRepeat, 0, MailSeconds);
}

void UIInGame::Started() {
    // Brings the mark up to date before listening, as messages sent earlier were not heard.
    Refresh_MainMenuTwinkle();
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_MainMenuTwinkle, this, &UIInGame::Refresh_MainMenuTwinkle);
}

// Everything that is started here has to be ended in Hidden, or a second showing would add it
// twice.
void UIInGame::Shown() {
    CallEvery(&UIInGame::CheckBattleIcon, 0, IconSeconds);
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::SERVER_R_SHOP_DUNGEON_DAY_BUY_SUCCESS, this, &UIInGame::Check_Premium);
    BroadCastMessenger::AddListener(Id::SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS, this, &UIInGame::Check_Premium);
    BroadCastMessenger::AddListener(Id::UI_REFRESH_ANIMALINFO, this, &UIInGame::refresh_SoulAnimal);
    BroadCastMessenger::AddListener(Id::UI_LEVEL_UP_DOWN, this, &UIInGame::ShowEvents);
    BroadCastMessenger::AddListener(Id::SERVER_R_MAILINFO_OK, this, &UIInGame::OnOffNewMark);
    BroadCastMessenger::AddListener(Id::INGAME_GM_STATE_UPDATED, this, &UIInGame::ServerGMStateChanged);
    BroadCastMessenger::AddListener(Id::UI_SOUL_ANIMAL_CHANGED_OK, this, &UIInGame::ServerSoulAnimalStateChanged);
    BroadCastMessenger::AddListener(Id::SEND_USED_ITEM_INDEX, this, &UIInGame::RefreshButtonItemAmount);
    // This messenger is a separate one that takes a callback object, so RemoveListeners in Hidden
    // does not cover it.
    BroadCastMessenger_Enum::AddListener(EBroadCastingType::AutoTargetPress,
                                         PCallback(this, &UIInGame::ShowTargetFilterUI));
    // Changes that happened while the screen was hidden were not heard, so mark and animal are
    // read anew.
    OnOffNewMark();
    refresh_SoulAnimal();
}

void UIInGame::Hidden() {
    CancelCalls(&UIInGame::CheckBattleIcon);
    // Drops everything this object listens to there, including what Started added; that is why one
    // listener is added again at the end.
    BroadCastMessenger::RemoveListeners(this);
    BroadCastMessenger_Enum::RemoveListener(EBroadCastingType::AutoTargetPress,
                                            PCallback(this, &UIInGame::ShowTargetFilterUI));
    // This one is heard for as long as the screen lives.
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_MainMenuTwinkle, this, &UIInGame::Refresh_MainMenuTwinkle);
}

// Needed after Hidden as well, because Hidden leaves the listener for the twinkle in place.
void UIInGame::Destroyed() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIInGame::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIInGame::ActivateUI() {
    UIObj::ActivateUI();
    // The grid is laid out after the objects are active again.
    Tell(bottomGrid, &Grid::Layout);
}

// The common skills are reset within initializeInGameMainUI, and their Init has to come after
// that.
void UIInGame::Initialize() {
    initializeInGameMainUI();
    MainMenuLoad();
    Tell(UICommonSKills, &UICommonSkill::Init);
    ShowEvents();
}

void UIInGame::initializeInGameMainUI() {
    constexpr int32_t warHorse = 2;
    engine::StoredValues& settings = engine::Settings();
    // State 0 means that no animal is out and keeps the stored choice. State 2 chooses the war
    // horse, and any other number chooses against it.
    if (const int32_t animal = UtilitySetting::GET_CURRENT_AVATAR().mAnimalSummonState; animal != 0)
        SetIsWarHorse(animal == warHorse); // as it has come along; another character may have chosen since
    Tell(MoveControl, &MoveController::Initialize);
    Tell(UICharacterInfo, &UIInGameCharacterInfo::InitializeSetData);
    Tell(UIUseItem, &UIInGameUseItem::InitializeSetData);
    Tell(UISkillBtns, &UIInGameSkill::InitializeSetData);
    Tell(UIExp, &UIInGameExp::InitialzeSetData);
    Tell(UIIngameChat, &UIInGameChat::Initialize, true);
    Tell(UIMiniMap, &UIInGameMiniMap::Initialize);
    Tell(UICommonSKills, &UICommonSkill::reset);
    Tell(UIActorInfo, &UIInGameActorInfo::reset);
    Tell(UIpvpInfo, &UIPvp::Initialize);
    Tell(AutoCombat, &UIAutoCombat::SetMode);
    Tell(Guide, &UIGuide::Init);
    Tell(LeftTopMenu, &UI_LEFT_MENU::Initialize);
    // This overload decides whether the menu is shown at all; the one with numbers only passes
    // progress on.
    SetLeftEventMenu();
    Tell(UIRaidBossStatus, &UIRaidBossStausBar::Initialize);
    if (UtilitySetting::Is6thRaidZone(Global().mZONE_NUMBER))
        Load6thRaidUI();
    // Called in every zone, since it also removes the screen left from a battle field.
    LoadBattleFieldUI();
    IsShowSummonBtn();
    IsShowWarpBtnActive();
    Init_BottomQuick();
    // The guide opens at each entry for as long as the stored value is 0. It is opened before its
    // tutorial is checked.
    if (settings.Int(UIGuideWindow::SeenSave) == 0) {
        OnClickGuide();
        Tell(Guide, &UIGuide::CheckTutorial);
    }
    // The camera keeps its own setting, so the icon is taken from it instead of being assumed.
    if (const Ref<InGameManager> play = InGameManager::Instance(); play && play->MainCamObj)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(play->MainCamObj->IsFixedRotateY(), Obj_CameraFixOff);
    Check_Premium();
    SetActiveButtons();
    // Has to be read before the key is written. From the next entry on the key exists and this is
    // false.
    IsFirstLogin = !settings.Has("InstallFirstLogin");
    if (IsFirstLogin)
        settings.Set("InstallFirstLogin", 1);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(Contents().UseBulletPotion, BtnBulletItem);
}

void UIInGame::Load6thRaidUI() {
    // Removes the screen of an earlier entry, or two would lie over each other.
    if (UIRaid)
        Destroy(UIRaid->Object());
    // Cleared before loading, so that a failed load does not leave a reference to the destroyed
    // screen.
    UIRaid = nullptr;
    const Ref<SceneObject> screen = AssetLoad::CreateUIPrefabLoad("UI_6th_Raid");
    if (!screen)
        return;
    screen->Attach(Object());
    // Kept by its base type; the exact type is needed only for setting the boss just below.
    UIRaid = screen->Get<UIRaidBase>();
    if (const Ref<UI6thRaid> raid = screen->Get<UI6thRaid>())
        raid->SetBoss(UIRaidBoss::None);
}

void UIInGame::LoadBattleFieldUI() {
    if (UIBattleFieldInGameUI)
        Destroy(UIBattleFieldInGameUI->Object());
    UIBattleFieldInGameUI = nullptr;
    // Elsewhere the work ends with the old screen gone and the reference empty.
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    if (const Ref<SceneObject> screen = AssetLoad::CreateUIPrefabLoad("UI_Battle_Zone_Ingame")) {
        screen->Attach(Object());
        UIBattleFieldInGameUI = screen->Get<UIBattleFieldIngame>();
    }
    // Done even if the screen could not be loaded, as the barriers do not depend on it.
    BarrierManager::Instance().Init();
}

void UIInGame::SetActiveButtons() {
    Tell(uiInGameBottomUIcontrol, &UIInGameBottomUIControl::SetActiveUI);
    Tell(uiInGameMenuUIcontrol, &UIInGameMenuUIControl::SetActiveUI);
}

// Lighter than Initialize: it renews what changes during play and leaves chat, movement and the
// main menu alone.
void UIInGame::ResetInGameMainUI() {
    Tell(UIUseItem, &UIInGameUseItem::InitializeSetData);
    Tell(UISkillBtns, &UIInGameSkill::Reset);
    if (UIMiniMap) {
        UIMiniMap->Reset();
        // The map's position depends on the size of the terrain, so it is set only when the map
        // object exists, and after the reset.
        if (const Ref<InGameManager> play = InGameManager::Instance(); play && play->MapObject)
            UIMiniMap->ResetPosition(play->MapObject->GetTerrainSize());
    }
    Tell(UIpvpInfo, &UIPvp::Reset);
    // A closed menu is left alone.
    if (LeftTopMenu && LeftTopMenu->IsActiveMenu)
        LeftTopMenu->ResetVisibleTab();
    Check_Premium();
    Check_SuperImproveEvent();
}

// Clears away whatever lies open over play. Missing parts are skipped one by one, so one of them
// does not keep the others open.
void UIInGame::CloseAllMinimapMenu() {
    Tell(Mainmenu, &UIMainMenu::SetMenuClose);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Guide);
    Tell(UIMiniMap, &UIInGameMiniMap::ResetChannel);
    Tell(UIIngameChat, &UIInGameChat::OnClickEmotionClose);
    Tell(UIUseItem, &UIInGameUseItem::ClosePotionPopups);
    if (UISkillBtns && UISkillBtns->WeaponSkillLists && UISkillBtns->WeaponSkillLists->IsActiveState())
        UISkillBtns->WeaponSkillLists->Reset();
}

void UIInGame::CloseChatPopupUI() {
    if (UIIngameChat && UIIngameChat->uiChat)
        UIIngameChat->uiChat->DeActivateUI();
}

// Null if the item bar is missing or has fewer keys than asked for; Tell then does nothing. Key 0
// is used for health and key 1 for mana potions.
Ref<UIItemHotBtn> UIInGame::HotKey(int32_t index) const {
    return UIUseItem && index < UIUseItem->ItemHotkeyBtns.Length() ? UIUseItem->ItemHotkeyBtns[index] : nullptr;
}

// A time of 0 means there is no wait, so the key is not told.
void UIInGame::CantUseHPPotion(float fTime) {
    if (fTime != 0)
        Tell(HotKey(0), &UIItemHotBtn::CantUsePotion, fTime);
}

void UIInGame::CantUseMPPotion(float fTime) {
    if (fTime != 0)
        Tell(HotKey(1), &UIItemHotBtn::CantUsePotion, fTime);
}

// The visible lock icon is itself the state, with no flag beside it. A missing key or icon reads
// as not locked.
bool UIInGame::IsDoNotUsePotionHP() const {
    const Ref<UIItemHotBtn> key = HotKey(0);
    return key && key->LockUsePotion && key->LockUsePotion->Active();
}

void UIInGame::SetLockUsePotionHP(bool isActive) {
    Tell(HotKey(0), &UIItemHotBtn::SetActiveLockUsePoionIcon, isActive);
}

void UIInGame::SetLockUsePotionHP2(bool isActive) {
    Tell(HotKey(0), &UIItemHotBtn::SetActiveLockUsePoionIcon2, isActive);
}

// The blocks of both kinds of skill and the emotions are renewed together, so that none of them
// still reflects the former animal.
void UIInGame::ServerSoulAnimalStateChanged() {
    Tell(UISkillBtns, &UIInGameSkill::ResetHotBtnBlocks);
    Tell(UICommonSKills, &UICommonSkill::ResetCommonSkillBlocks);
    CheckEmotionObjActivate();
}

void UIInGame::CheckEmotionObjActivate() {
    // The button is hidden while riding. The opened list is closed in either case, so it does not
    // stay behind without its button.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!UtilitySetting::IsRidingAnimal(), EmotionObj);
    if (UIIngameChat)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, UIIngameChat->EmotionRoot);
}

void UIInGame::SetLeftEventMenu() {
    constexpr int32_t TribeEvents = 720;
    if (!LeftEventMenu)
        return;
    const S01_GLOBAL_OBJECT& global = Global();
    // Server k has its event for the levels from scale 2k to scale 2k + 1.
    const CONTENTS_DATA& events = Contents().GET_CONTENTS_DATA(TribeEvents);
    const int32_t level = UtilitySetting::GET_CURRENT_AVATAR().mLevel;
    // With options 3 and 8 and scales 10, 40, 50, 90, server 8 has k = 1 and the levels 50 to 90:
    // level 60 sees the menu, level 45 does not. A server whose pair of scales is incomplete is
    // passed over, and a reward already given hides the menu too.
    bool shown = false;
    if (!UtilitySetting::IsBattleFieldZone() && !global.CheckTribeWarZone())
        for (size_t k = 0; k < events.mOptions.size() && 2 * k + 1 < events.mScales.size() && !shown; ++k)
            shown = events.mOptions[k] == global.SelectRealServerNumber && level >= events.mScales[2 * k] &&
                    level <= events.mScales[2 * k + 1] && !LeftEventMenu->IsGivedItem();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(shown, LeftEventMenu);
    // Set up only when shown, and after it has become active.
    if (shown)
        LeftEventMenu->Initialize();
}

void UIInGame::SetLeftEventMenu(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem) {
    Tell(LeftEventMenu, &UI_EVENT_MENU::SetEventInfo, tSort, killCount, enterCount, giveItem);
}

// False clears the screen for watching, and true brings the same objects back.
void UIInGame::BattleFieldWatchOffUI(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, UIMiniMap);
    // Only its two controls are switched; the object of MoveControl itself stays active.
    if (MoveControl) {
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, MoveControl->mUI_CONTROL_S_001);
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, MoveControl->mUI_CONTROL_S_002);
    }
    for (const Ref<SceneObject>& object : {skillBtnObj, gridSkillObj, ancTopLeftObj, rBtnRootObj})
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, object);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, UIUseItem);
}

void UIInGame::BTest() {
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    isChatOpen = !isChatOpen;
    // Set up with false here, while the entry into play passes true, and before the chat becomes
    // visible.
    if (isChatOpen)
        Tell(UIIngameChat, &UIInGameChat::Initialize, false);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isChatOpen, UIIngameChat);
    Tell(uiInGameMenuUIcontrol, &UIInGameMenuUIControl::BTest);
}

void UIInGame::Onclick_ChangeTarget() {
    Tell(InGameManager::Instance(), &InGameManager::SetMenuTarget);
}

void UIInGame::OnClickSkillPageL() {
    // The left button sends 1 and the right one 0.
    Tell(UISkillBtns, &UIInGameSkill::OnSkillChange, 1);
}

void UIInGame::OnClickSkillPageR() {
    Tell(UISkillBtns, &UIInGameSkill::OnSkillChange, 0);
}

void UIInGame::ActiveTopRightMenu(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, UIMiniMap);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, Grp_MenuIcons);
    // The icons in the grid may have come or gone, so their places are worked out again.
    Tell(bottomGrid, &Grid::Layout);
}

void UIInGame::IsShowSummonBtn() {
    // The part decides for itself whether its button shows; the grid is then laid out to match.
    Tell(BtnAnyItem, &UIAnyItemHotBtn::IsShowSummonBtn);
    Tell(bottomGrid, &Grid::Layout);
}

void UIInGame::CheckMailBoxRepeat() {
    Network().T_GET_MAILBOX_INFO(false); // refused while another answer is awaited
}

void UIInGame::OnOffNewMark() {
    // All marks get the same answer, wherever they sit on the screen.
    for (const Ref<SceneObject>& mark : ObjNewMark)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(UtilitySetting::IS_ON_MENU_NEWMARK(), mark);
}

void UIInGame::Refresh_MainMenuTwinkle() {
    const S01_GLOBAL_OBJECT& global = Global();
    // One of the two reasons is enough, so the twinkle ends only when both are gone.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(global.MainMenuTwinkle() || global.ActiveTimeEvent, twinkleObj);
}

// Runs at setup and again whenever the level changes.
void UIInGame::ShowEvents() {
    Tell(uiItemExpEvent, &UIItemExpEvent::SetEvent);
}
