/*
 * Shows the details of one costume from the bag and passes the choice of place on to the combine
 * screen. UICostumeCombine opens it through SetActive, and its two buttons call back into that
 * screen, which is looked up at each press. The popup does not close itself on such a press: the
 * screen calls Reset once the costume is registered, so after a refusal it stays open.
 */
#include "ui/character/upgrade/UICostumeInfoPopup.h"

#include "core/VDStringTable.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/Colours.h"
#include "ui/character/upgrade/UICostumeCombine.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UICostumeInfoPopup, Component, _itemData, _itemAmountLabel, _warningDescLabel, BtnLabels,
         OnClickRegisterCostumeMainSlot, OnClickRegisterCostumeMaterialSlot, OnClickExit);

void UICostumeInfoPopup::initialize() {
    constexpr int32_t buttons[] = {100580_text, 100581_text};
    if (_itemData)
        _itemData->Initialize(-1);
    SET_LABEL(_itemAmountLabel, "1");
    SET_LABEL(_warningDescLabel, VDStringTable::Get(100579), Colours::Red);
    // Stops at the shorter of the two, so a layout may have fewer labels than there are texts.
    for (int32_t i = 0; i < std::min(BtnLabels.Length(), int32_t(std::size(buttons))); ++i)
        SET_LABEL_FIXCOLOR(BtnLabels[i], VDStringTable::Get(buttons[i]));
    setActivate(false);
}

void UICostumeInfoPopup::SetActive(bool isActive, int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex,
                                   const Ref<Atlas>& currSelectAtlas, bool) {
    // Without an atlas nothing changes, not even when asked to hide. Reset hides the popup without
    // needing one.
    if (!currSelectAtlas)
        return;
    if (_itemData)
        _itemData->SetActivateForCostumeInfo(isActive, type, slotIndex, itemInvenSlotIndex, currSelectAtlas);
    setActivate(isActive);
}

void UICostumeInfoPopup::setActivate(bool isActive) {
    // The object is switched on or off before the ability list is refreshed.
    Object().SetActive(isActive);
    if (_itemData)
        _itemData->refresh_AbilityScrollView();
}

void UICostumeInfoPopup::Reset() {
    if (_itemData)
        _itemData->Reset(-1);
    setActivate(false);
}

void UICostumeInfoPopup::OnClickRegisterCostumeMainSlot() {
    if (const auto screen = UIController::Find<UICostumeCombine>(S15_GAME_DEF::UICostumeCombine()))
        screen->SetRegisterMainCostumeItemData();
}

void UICostumeInfoPopup::OnClickRegisterCostumeMaterialSlot() {
    if (const auto screen = UIController::Find<UICostumeCombine>(S15_GAME_DEF::UICostumeCombine()))
        screen->SetRegisterMaterialCostumeItemData();
}
