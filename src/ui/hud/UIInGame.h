#pragma once

#include "ui/framework/UIObj.h"
#include "ui/hud/UIInGame/StatusIcons.h"

class MoveController;
class UIAnyItemHotBtn;
class UIAutoCombat;
class UIBattleFieldIngame;
class UIBottomQuick;
class UICommonSkill;
class UIGuide;
class UIInGameActorInfo;
class UIInGameBottomUIControl;
class UIInGameCharacterInfo;
class UIInGameChat;
class UIInGameExp;
class UIInGameInternetStatus;
class UIInGameMenuUIControl;
class UIInGameMiniMap;
class UIInGameSkill;
class UIInGameUseItem;
class UIItemExpEvent;
class UIItemHotBtn;
class UIMainMenu;
class UIPvp;
class UIRaidBase;
class UIRaidBossStausBar;
class UISiegeZoneEnterPopup;
class UI_EVENT_MENU;
class UITargetFilter;
class UI_LEFT_MENU;

/// The play scene's own screen, with everything that shows while the player plays. There is none outside it.
/// A part or object that its template lacks is missing here, and whatever concerns it is left out.
class UIInGame : public UIObj {
public:
    static constexpr const char* WarHorseStateSave = "WarHorseState";

    static Ref<UIInGame> Instance();

    Ref<UIInGameCharacterInfo> UICharacterInfo;
    Ref<UIInGameActorInfo> UIActorInfo;
    Ref<UIInGameChat> UIIngameChat;
    Ref<UIInGameExp> UIExp;
    Ref<UIInGameInternetStatus> UIInternetStatus;
    Ref<UIInGameBottomUIControl> uiInGameBottomUIcontrol;
    Ref<UIInGameMenuUIControl> uiInGameMenuUIcontrol;
    Ref<UIInGameMiniMap> UIMiniMap;
    Ref<UIInGameSkill> UISkillBtns;
    Ref<UIInGameUseItem> UIUseItem;
    Ref<UIItemExpEvent> uiItemExpEvent;
    Ref<UICommonSkill> UICommonSKills;
    Ref<UIAutoCombat> AutoCombat;
    Ref<UIAnyItemHotBtn> BtnAnyItem;
    Ref<UIItemHotBtn> BtnBulletItem;
    Ref<UI_LEFT_MENU> LeftTopMenu;
    Ref<UI_EVENT_MENU> LeftEventMenu;
    Ref<MoveController> MoveControl;
    Ref<UIRaidBossStausBar> UIRaidBossStatus;
    Ref<UIPvp> UIpvpInfo;
    Ref<UIGuide> Guide;
    Array<Ref<UIBottomQuick>> bottomQuicks;

    Ref<SceneObject> Grp_MenuIcons, twinkleObj, EmotionObj, Obj_CameraFixOff;
    Array<Ref<SceneObject>> ObjNewMark;
    Ref<SceneObject> skillBtnObj, gridSkillObj, ancTopLeftObj, rBtnRootObj; // hidden while watching a battle field
    Ref<SceneObject> AutoBtn;                                               // for automatic combat
    Ref<Grid> bottomGrid;
    Ref<Sprite> channelBg; // behind the list of channels

    StatusIcons icons;
    Ref<SceneObject> BtnWarp;
    Ref<Label> warpAmountLabel;
    Ref<Sprite> soulAnimalSprite;
    Ref<SceneObject> soulAnimalEmpySprite, soulAnimalHungrySprite;
    // In zones of the tribes' war
    Ref<SceneObject> Obj_LevelBattleMenu, TribeWarCharacterButton, Btn_CameraFix2, Obj_CameraFixOff_2;

    Ref<UIMainMenu> Mainmenu;
    Ref<UIRaidBase> UIRaid;                         // only in the sixth raid
    Ref<UIBattleFieldIngame> UIBattleFieldInGameUI; // only in a battle field

    int32_t tradePlayerIndex = -1; // the player's place in the play scene; -1: no trade
    bool isWarHorse = true;        // the player wants his animal as a war horse
    bool IsFirstLogin = true;      // the first zone since the game was installed
    bool isChatOpen = false;       // in a battle field

    /// At every zone entry.
    void Initialize();
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void ResetInGameMainUI();
    void SetOpenInGameMainUI() { setactivate(true); }
    void CloseAllMinimapMenu();
    void CloseChatPopupUI();
    /// For so many seconds; 0 changes nothing.
    void CantUseHPPotion(float fTime);
    void CantUseMPPotion(float fTime);
    bool IsDoNotUsePotionHP() const;
    void SetLockUsePotionHP(bool isActive);
    void SetLockUsePotionHP2(bool isActive);
    void ServerSoulAnimalStateChanged();
    void CheckEmotionObjActivate();
    /// Shown where this server has an event for the character's level that it has not had yet.
    void SetLeftEventMenu();
    void SetLeftEventMenu(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem);
    void BattleFieldWatchOffUI(bool isActive);
    void BTest(); // opens and closes the chat in a battle field
    void Onclick_ChangeTarget();
    void OnClickSkillPageL();
    void OnClickSkillPageR();
    void ActiveTopRightMenu(bool isActive);

    // Icons and buttons of the zone and its contests (Icons.cpp)

    void OnClickLevelCombatIcon();
    void OnclickRaidButton();
    void OnClickSummonVehicle(); // or sends it away
    void SetIsWarHorse(bool wanted);
    void OnClickCamFixRotBtn2();
    void CheckBattleIcon();
    void Check_Premium();
    void Check_SuperImproveEvent();
    void IsShowWarpBtnActive();
    void CheckStartLevelBattle(); // in which the own character takes part
    void IsShowSummonBtn();
    void RefreshButtonItemAmount(int32_t _nIndex);
    void refresh_SoulAnimal();
    void ServerGMStateChanged();
    void Init_BottomQuick();
    void OnClickCamFixRotBtn();
    void CheckActiveMiniMap();

    Ref<UITargetFilter> uiTargetFilter; // while it is open
    void ShowTargetFilterUI();

    // Menus (Menus.cpp)

    void OpenMainMenu(); // or closes it
    void OpenMenuOnly(); // the map
    void OpenQuestList();
    void OpenSkillMenu();
    void OpenInvenPanel();
    void OnClickShortCutCharacterMenu();
    void OnClickShortCutInvenMenu();
    void OnClickShortCutSkillMenu();
    void OnClickShortCutShopMenu();
    void OnClickPartyMatching();
    void SetActiveTradeInfo(int32_t tObjectServerIndex, int32_t tObjectUniqueNumber);
    void CloseTradeInfo();
    void OnClick_L_MENU_OPEN();
    void OnClick_L_EVENT_MENU_OPEN();
    void OnClickGuide();
    void SiegeUIOpen(int32_t npc); // 1 when an NPC opens it
    void OnClick_SiegeBtn() { SiegeUIOpen(0); }
    void VagabondPopupUIOpen();
    void VagabondQuestPopupUIOpen();
    void onClickSelectChnnel(); // makes room for the channels
    void OnClickCharacterChange();
    void OnClickLogOut();

    // Automatic combat and outlaws (AutoCombat.cpp)

    /// Switches it; the first time, it asks whether to explain it first.
    void OnClickAutoCombat();
    void AutoCombatTutorialOK();
    void AutoCombatTutorialCancel();
    /// Asks whether to become an outlaw, or none any more.
    void OnClickOutlaw();
    void onCallbackConfirm();
    void onCallbackCancel();
    /// The own character is one now, or not. Automatic combat ends.
    void SetActivateOutLawBtn(int32_t outlawState);
    void ActiveAutoButton(bool isActive);

    // What the action buttons order (ActionButtons.cpp)

    void OnClickNormalATTACK();
    void OnClickLJump();
    void OnClickSJump();
    void OnClickDICE();
    void OnClickItemPickUp();
    void OnClickEmotionGreet();
    void OnClickEmotionChargeSign();
    void OnClickEmotionCheer();
    void OnClickEmotionSitDown();
    void OnClickEmotionDrink();
    void OnClickBuffSkill();
    void OnClick_HighclassBuffSkill();
    void OnClickChargingSKill();

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Started() override;
    void Hidden() override;
    void Destroyed() override;

    void initializeInGameMainUI();
    void Load6thRaidUI();
    void LoadBattleFieldUI();
    void SetActiveButtons();
    void MainMenuLoad();
    void openMainMenu(); // makes it where it is missing
    void OpenPage(void (UIMainMenu::*open)());
    template <class Screen> Ref<Screen> Popup(Ref<Screen>& popup, const std::string& name);
    void ChangeCharacter();
    Ref<UIItemHotBtn> HotKey(int32_t index) const;
    void CheckMailBoxRepeat();
    void OnOffNewMark();
    void Refresh_MainMenuTwinkle();
    void ShowEvents();

    Ref<UISiegeZoneEnterPopup> siegeEnterPopup;
    Ref<UIObj> VagabondDeclarePopup, VagabondFirstDeclarePopup;
};
