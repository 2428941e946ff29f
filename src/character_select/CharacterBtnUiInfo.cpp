/*
 * Fills one slot of the character list from a name, level and tribe, and passes presses on it to
 * the select screen. Initialize leads to reset, which settles labels, sprites and buttons in an
 * order where later steps read what earlier ones have set. An empty name makes the slot an empty
 * one; isActivate keeps that for later refreshes and for the press handlers. On the rename step
 * the handlers find no screen and do nothing.
 */
#include "character_select/CharacterBtnUiInfo.h"

#include "character_select/CHARRENAMEPanelUI.h"
#include "character_select/CHARSELECTPanelUI.h"
#include "character_select/creation/TribeInfo.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/Tween.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(CharacterBtnUiInfo, Component, CharacterNameLabel, CharacterLvLabel, CharacterSelectSpr, CharacterBgSpr,
         CharacterTribeIcon, CharacterCreateIcon, SPTribeLight, TRTribeLight, IMG_Limit_LockIcon, eventSelectBtnObj,
         selectedLeaderObj, serverTransferObj, leaving, OnClickCharacterCreate, OnClickCharacterSelect,
         OnClick_LeaderCharacterSelect, OnClick_ServerTransfer);

namespace {

/// The select screen, while the slots may be pressed: they stand still on the screen that changes names.
Ref<CHARSELECTPanelUI> Pressed() {
    return CharacterBtnUiInfo::isCheckRenameStep() ? nullptr : UIController::Find<CHARSELECTPanelUI>("CHARSELECT");
}

const G_AVATAR_INFO& Character(int32_t slot) {
    return Global().mG_AVATAR_INFO[slot];
}

/// Will be deleted soon.
bool Leaves(int32_t slot) {
    return Character(slot).mDeleteTime != 0;
}

} // namespace

bool CharacterBtnUiInfo::isCheckRenameStep() {
    return CHARRENAMEPanelUI::isCheckRenameStep();
}

void CharacterBtnUiInfo::Initialize(const std::string& charName, int32_t charLv, int32_t charTribe, int32_t slotIndex) {
    // Must come first: reset and the methods it calls look up the account's record by
    // currSlotIndex.
    currSlotIndex = slotIndex;
    reset(charName, charLv, charTribe);
}

void CharacterBtnUiInfo::reset(const std::string& charName, int32_t charLv, int32_t charTribe) {
    UtilitySetting::SET_LABEL_FIXCOLOR(CharacterNameLabel, engine::AsWritten(charName));
    // The number is the level passed in, while the description comes from the level in the slot's
    // record. The list passes level 0 for an empty slot, and that hides the label.
    UtilitySetting::SET_LABEL_FIXCOLOR(
        CharacterLvLabel,
        Format("{0} {1}", charLv, UtilitySetting::GetAvatarLevelDesc(Character(currSlotIndex).mLevel)));
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(charLv > 0, CharacterLvLabel);
    setCharTribeIcon(charTribe);
    // Each refill leaves the slot unmarked, so a caller that wants it marked has to do that after
    // Initialize.
    setCharSelectSprIcon(false);
    // Has to be set before the steps below: the deletion cover, the transfer button and the
    // leader's button all depend on the slot being filled.
    isActivate = !charName.empty();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActivate && Leaves(currSlotIndex), leaving);
    setServerTransferBtn(); // the leader's button gives way to it
    setCharLeaderBtn(isActivate);
}

void CharacterBtnUiInfo::setCharTribeIcon(int32_t charTribe) {
    struct Look {
        const char *light, *background, *icon;
    };
    static constexpr Look looks[] = {{"UI_IMG_INFLUENCE01_L", "UI_IMG_CHA_SELECT_BG", "UI_IMG_INFLUENCE01"},
                                     {"UI_IMG_INFLUENCE02_L", "UI_IMG_CHA_SELECT_BG02", "UI_IMG_INFLUENCE02"},
                                     {"UI_IMG_INFLUENCE03_L", "UI_IMG_CHA_SELECT_BG03", "UI_IMG_INFLUENCE03"},
                                     {"UI_IMG_INFLUENCE04_L", "UI_IMG_CHA_SELECT_BG04", "UI_IMG_INFLUENCE04"}};
    // Tribes 0 to 3 index the table, so 2 takes the third row and the icon UI_IMG_INFLUENCE03. A
    // negative tribe, or EmptySlot and above, counts as empty: the icon is cleared, while the
    // lights and the background keep their last sprites. The table needs a row for each number
    // below EmptySlot.
    const bool empty = charTribe < 0 || charTribe >= EmptySlot;
    UtilitySetting::SET_SPRITE_COLOR(CharacterSelectSpr,
                                     charTribe == TribeInfo::Vagabond ? Color(0, 0, 0, 1) : Color());
    if (!empty) {
        for (const Ref<Sprite>& light : SPTribeLight)
            UtilitySetting::SET_SPRITE(light, looks[charTribe].light);
        UtilitySetting::SET_SPRITE(CharacterSelectSpr, looks[charTribe].background);
    }
    UtilitySetting::SET_SPRITE(CharacterTribeIcon, empty ? "" : looks[charTribe].icon);
    // A slot without a create icon leaves its lock icon as it was, too.
    if (!CharacterCreateIcon)
        return;
    CharacterCreateIcon->Object().SetActive(empty);
    // The lock lies only over an empty slot, and only while no character of any tribe can be made.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(empty && CharacterScreen::CreationClosed(), IMG_Limit_LockIcon);
}

void CharacterBtnUiInfo::setCharSelectSprIcon(bool isSelected) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isSelected, CharacterSelectSpr);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!isSelected, CharacterBgSpr);
    constexpr int32_t overOthers = 25;
    // Only an unmarked slot on the rename step has its background raised; the depth then stays
    // until something else sets it.
    if (!isSelected && CharacterBgSpr && isCheckRenameStep())
        CharacterBgSpr->SetDepth(overOthers);
}

// The account's leader in the event of level achievements

void CharacterBtnUiInfo::setCharLeaderBtn(bool isActive) {
    // Without the choosing button the leader's mark is left untouched as well.
    if (!eventSelectBtnObj)
        return;
    if (isActive) {
        Refresh_SelectLeaderBtn();
        Refresh_LeaderBtn();
        return;
    }
    eventSelectBtnObj->SetActive(false);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, selectedLeaderObj);
}

void CharacterBtnUiInfo::Refresh_SelectLeaderBtn() {
    // Reads the transfer button's present state, so setServerTransferBtn must have run for this
    // slot before. One account leader is enough: as soon as there is one, no slot offers the
    // choice.
    const bool offersTransfer = serverTransferObj && serverTransferObj->Active();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(CHARSELECTPanelUI::LeaderChoiceOpen() && isActivate && !offersTransfer &&
                                              !Leaves(currSlotIndex) && !Global().CHECK_HAVE_LEADER(),
                                          eventSelectBtnObj);
}

void CharacterBtnUiInfo::Refresh_LeaderBtn() {
    Set_IsLeader(Character(currSlotIndex).mLevelEventState == 1);
}

void CharacterBtnUiInfo::Set_IsLeader(bool isLeader) {
    // The mark also needs the level event to apply, so passing true can still leave it hidden.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isLeader && CHARSELECTPanelUI::LevelEventApplies(), selectedLeaderObj);
}

void CharacterBtnUiInfo::setServerTransferBtn() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(
        CHARSELECTPanelUI::TransferTarget() != 0 && isActivate && !Leaves(currSlotIndex), serverTransferObj);
}

// Presses

void CharacterBtnUiInfo::OnClickCharacterCreate() {
    // isActivate splits the work with OnClickCharacterSelect: only an empty slot creates, only a
    // filled one selects.
    if (const Ref<CHARSELECTPanelUI> screen = Pressed(); screen && !isActivate)
        screen->OnClickCharacterCreate();
}

void CharacterBtnUiInfo::OnClickCharacterSelect() {
    if (const Ref<CHARSELECTPanelUI> screen = Pressed(); screen && isActivate)
        screen->OnClickCharacterChange(currSlotIndex);
}

void CharacterBtnUiInfo::OnClick_LeaderCharacterSelect() {
    if (const Ref<CHARSELECTPanelUI> screen = Pressed(); screen && isActivate)
        screen->OnClick_SelectLeaderCharacter(currSlotIndex);
}

void CharacterBtnUiInfo::OnClick_ServerTransfer() {
    if (const Ref<CHARSELECTPanelUI> screen = Pressed(); screen && isActivate)
        screen->OnClick_ServerTransfer(currSlotIndex);
}
