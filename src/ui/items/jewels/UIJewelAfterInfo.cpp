/*
 * Fills the preview rows of an item with one more jewel, and picks the way to reckon them by the
 * jewel, not by the item.
 */
#include "ui/items/jewels/UIJewelAfterInfo.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "rules/UpgradeEligibility.h"
#include "ui/items/jewels/JewelAbilities.h"

DESCRIBE(UIJewelAfterInfo, Component, Lb_OptionName, Lb_OptionValue);

void UIJewelAfterInfo::Set_AfterJewelEquipInfo(const ITEM_FACTOR& item, int32_t jewelID,
                                               const Array<int32_t>& jewelSocketInfo) {
    Object().SetActive(true);
    // The socket array matters to pet jewels alone; the other branch does not read it, so it may
    // be empty there.
    ShowRows(UtilitySetting::Check_CanPetJewelEquipableItem(jewelID) ? AbilitiesOfPet(item, jewelID, jewelSocketInfo)
                                                                     : AbilitiesWithJewels(item, jewelID),
             Lb_OptionName, Lb_OptionValue);
}
