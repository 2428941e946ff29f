/*
 * Runs the window around the equipment, stats and skills tabs, and decides when the turning
 * character shows. Initialize finds the tabs and places him, and ends with no tab chosen;
 * ActivateUI then opens on the equipment. A press on a tab goes through ChooseTab, changeStep and
 * doActive, which recolours the buttons, resets the tab and asks for it alone to show. The shared
 * state is currActiveStep: choosing a slot or a socket does nothing while another tab shows. News
 * about the character is passed on to the tabs the layout has.
 */
#include "ui/character/panel/UICharacterPanel.h"

#include "actors/player/PlayerActor.h"
#include "character_select/models/CharacterCam.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/stats/UIStat.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/menu/hub/UITopMenu.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UICharacterPanel, UIObj, mainBtnBgSprite, CharModel, pos1, pos2, ui_BattleFieldRankOneCostume, currActiveStep,
         OnClickEquipMenu, OnClickStatMenu, OnClickSkillMenu, OnClick_BattleFieldRankOneCostume);

namespace {

constexpr int32_t Protectors = 200001, BattleRoyal = 602; // contents

// While this content is active he stands at pos2, otherwise at pos1. Initialize and
// ActiveCharModel both go by it, for the place switched on has to be the one the model hangs from.
bool HasPlaceForProtectors() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(Protectors);
}

} // namespace

Ref<UICharacterPanel> UICharacterPanel::Instance() {
    return UIController::Find<UICharacterPanel>(S15_GAME_DEF::UICharacter);
}

// Life

void UICharacterPanel::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    const auto contents = [&]<class Tab>(Ref<Tab>& tab, int32_t index) {
        // A tab that isn't found leaves its reference empty, which is why the later uses test it
        // first.
        if (const Ref<UIObjContents> found = FindCurrentActiveUIContents(index))
            tab = found->Object().Get<Tab>();
    };
    contents(equipMentContents, Equipment);
    contents(statContents, Stats);
    contents(skillContents, Skills);
    const bool second = HasPlaceForProtectors();
    SET_ACTIVE_GAMEOBJECT(!second, pos1);
    SET_ACTIVE_GAMEOBJECT(second, pos2);
    if (CharModel) {
        CharModel->Object().Attach(second ? pos2 : pos1);
        CharModel->Initialize1();
    }
    reset();
    UIObj::Initialize(depth);
}

void UICharacterPanel::reset() {
    // None is no tab, so slots and sockets cannot be chosen until changeStep has run.
    currActiveStep = None;
    ActiveCharModel(false);
    setactivate(false);
}

void UICharacterPanel::ActivateUI() {
    UIObj::ActivateUI();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveNameAndHUD(false);
    // It opens on the equipment whatever tab showed last. This skips ChooseTab, so the top menu's
    // bar is not told of a page here.
    changeStep(Equipment);
}

void UICharacterPanel::DeActivateUI() {
    // Hiding him also asks InGameManager for the own player, so it is left out once there is no
    // manager.
    if (InGameManager::Instance())
        ActiveCharModel(false);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveNameAndHUD(true);
    // Some of these screens hang beside the window in the scene, so hiding the window alone would
    // leave them standing.
    CloseOpened();
    UIObj::DeActivateUI();
}

// Tabs

void UICharacterPanel::ChooseTab(Step tab) {
    // The bar gets one of two names: the skills have their own, while equipment and stats both
    // count as the character's page.
    changeStep(tab);
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->NamePage(
            int32_t(tab == Skills ? eMainMenu_TYPE::EMenuType_3_eSkill : eMainMenu_TYPE::EMenuType_1_eCharacter));
}

void UICharacterPanel::changeStep(int32_t nextStep) {
    currActiveStep = nextStep;
    doActive(nextStep);
}

void UICharacterPanel::doActive(int32_t activeStep) {
    PlayPressSound();
    // A step outside the three tabs leaves the buttons and the figure alone, but still hides the
    // sockets and is still passed on below.
    if (activeStep >= Equipment && activeStep <= Skills) {
        for (int32_t i = 0; i < mainBtnBgSprite.Length(); ++i)
            SET_SPRITE(mainBtnBgSprite[i], i == activeStep ? "UI_BTN_DEAD_RED" : "UI_BTN_DEAD_NOMAL_GRAY");
        ActiveCharModel(activeStep == Equipment);
        if (const Ref<UIObjContents> tab = FindCurrentActiveUIContents(activeStep))
            tab->Reset(0);
    }
    // The sockets hang from the window and not from a tab, so a change of tab would otherwise
    // leave them lying in front.
    SET_ACTIVE_GAMEOBJECT(false, jewelManager);
    ActiveUIObjContentsOnlyOne(activeStep);
}

void UICharacterPanel::UpdateCharacterData() {
    if (statContents)
        statContents->UpDataStatData();
    if (equipMentContents)
        equipMentContents->RefreshBottomStatUpdate();
}

void UICharacterPanel::UpdateEquipmentInfo() {
    // The figure comes back only while the equipment is in view; the tab's data are refreshed in
    // any case.
    if (currActiveStep == Equipment && Object().Active() && InGameManager::Instance())
        ActiveCharModel(true);
    if (equipMentContents)
        equipMentContents->UpdateEquipmentData();
}

void UICharacterPanel::SetSelectEquipSlot(int32_t equipSlot) {
    if (currActiveStep == Equipment && equipMentContents)
        equipMentContents->OnSelectSlotItem(equipSlot);
}

void UICharacterPanel::OnSelectSocket(int32_t equipSlot, int32_t socket) {
    if (currActiveStep == Equipment && equipMentContents)
        equipMentContents->OnSelectSocket(equipSlot, socket);
}

void UICharacterPanel::OnExit_ItemInfoPopup() {
    if (equipMentContents)
        equipMentContents->OnExit_ItemInfoPopup();
}

// The turning character

void UICharacterPanel::ActiveCharModel(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, HasPlaceForProtectors() ? pos2 : pos1);
    if (CharModel)
        CharModel->SetActiveCharacterCamera1(isActive);
    SetBattleFieldRankOneCostumeButton(isActive);
}

void UICharacterPanel::ShowFigure(bool isActive) {
    // Without this test a caller could switch on the figure and its camera while the window is
    // hidden.
    if (!Object().Active())
        return;
    ActiveCharModel(isActive);
    if (equipMentContents)
        equipMentContents->SetActiveSuperBuff(isActive);
}

void UICharacterPanel::SetBattleFieldRankOneCostumeButton(bool nowActive) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Being first decides whether the button shows at all; its picture tells whether the costume
    // is on. For tribe 2 that is UI_IMG_BATTLE_COSTUME_02.
    const bool isFirst = Contents().GET_CONTENTS_ACTIVE_DATA(BattleRoyal) && Global().MyResultBattleFieldRanking == 1;
    SET_ACTIVE_GAMEOBJECT(nowActive && isFirst, ui_BattleFieldRankOneCostume);
    const bool shows = own && AVATAR_EXTENSIONS::CheckShowBattleFieldTopRankCostume(own->AvatarInfo);
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look();
    SET_SPRITE(ui_BattleFieldRankOneCostume,
               shows ? Format("UI_IMG_BATTLE_COSTUME_{0:D2}", tribe) : "UI_IMG_BATTLE_COSTUME_DISABLED");
}

void UICharacterPanel::UpdateBattleFieldRankOneCostume() {
    SetBattleFieldRankOneCostumeButton(true);
    if (CharModel)
        CharModel->UpdateCharModel();
}

void UICharacterPanel::OnClick_BattleFieldRankOneCostume() {
    // Asks for the opposite of the present state: 0 while the costume shows, 1 while it does not.
    // Nothing is redrawn here; UpdateBattleFieldRankOneCostume does that for button and model.
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        Network().T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(
            AVATAR_EXTENSIONS::CheckShowBattleFieldTopRankCostume(own->AvatarInfo) ? 0 : 1, false);
}

void UICharacterPanel::OnButtonSetActive(const Ref<SceneObject>& obj, bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, obj);
    if (const Ref<TweenPosition> movement = obj ? obj->Get<TweenPosition>() : nullptr) {
        movement->SetEnabled(isActive);
        movement->Reset();
    }
}
