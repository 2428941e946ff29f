/*
 * Shows the details of one jewel from the bag and asks the manager to fit it into the chosen
 * socket. OnSelect_Jewel remembers the kind of the jewel and its bag slot, and the texts, the
 * blocks and the button follow from these two. OnClick_Action checks that the slot still holds
 * that kind before it hands over to set_JewelInstall. Closing also hides the manager's preview, so
 * the two go away together.
 */
#include "ui/items/jewels/UIJewelInfo.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/Refusals.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/jewels/UIJewelManager.h"
#include "ui/items/slots/ItemInfoSlot.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIJewelInfo, Component, jewelManager, itemIconSpr, itemGradeSpr, itemNameLb, itemTypeLb, itemGrade, itemTribe,
         itemNeedLevel, itemOptionLb, actionBtn, actionLb, jewelSkillSpr, ItemDataListRoot, ItemDataPreset,
         OnClick_Close, OnClick_Action);

namespace {

std::string TribeOf(int32_t item) {
    constexpr int32_t names[] = {100053_text, 100055_text, 100057_text, 12192_text}; // from the first tribe on
    // A table value of 2 picks the first name and 5 the fourth; 1 or 6 fall outside the array and
    // give 100165_text.
    const int32_t tribe = ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(item) - 2;
    return VDStringTable::Get(tribe >= 0 && tribe < std::ssize(names) ? names[tribe] : 100165_text);
}

bool HasBlock(int32_t kind, int32_t jewel) {
    return kind == ItemInfoSlot::C0_BASIC_ABILITY ? Check_Jewel(jewel) || Check_CanPetJewelEquipableItem(jewel)
                                                  : kind == ItemInfoSlot::C7_ITEM_DESCRIPTION;
}

} // namespace

void UIJewelInfo::Initialize() {
    constexpr int32_t kinds = 8;
    // The blocks are made once; a later call finds them and keeps them.
    if (activeAbilities.Length() == 0)
        activeAbilities = MakeAbilityBlocks(ItemDataPreset, ItemDataListRoot, kinds);
    SET_LABEL_FIXCOLOR(actionLb, VDStringTable::Get(10762));
}

void UIJewelInfo::OnClick_Close() {
    if (jewelManager)
        jewelManager->Set_CloseJewelInfo();
    Object().SetActive(false);
}

void UIJewelInfo::OnSelect_Jewel(int32_t tableIndex, int32_t invenSlotIndex) {
    constexpr int32_t lastLine = 10;
    if (!jewelManager || jewelManager->Get_SelectedJewelSlot() == -1)
        return OnClick_Close();
    // CanBeFitted and reOrganizeItemPreset read these two fields, so they must be set before
    // either is called.
    selectItemTableIndex = tableIndex;
    selectJewelInvenSlotIndex = invenSlotIndex;
    ShowItemIcon(itemIconSpr, tableIndex);
    SET_SPRITE(itemGradeSpr, GetItemGradeBGName(tableIndex));
    SET_LABEL_FIXCOLOR(itemNameLb, ItemTable().GET_NAME_WITH_ITEM_DATA(tableIndex));
    SET_LABEL_FIXCOLOR(itemGrade, GetItemGradeLocalMessage(tableIndex) + " " + VDStringTable::Get(100304));
    SET_LABEL_FIXCOLOR(itemTypeLb, GetItemTypeLocalMessage(tableIndex));
    SET_LABEL_FIXCOLOR(itemTribe, TribeOf(tableIndex));
    SET_LABEL_FIXCOLOR(itemNeedLevel, GET_ITEM_REQUIRE_LEVEL(tableIndex));
    SET_ACTIVE_GAMEOBJECT(ItemTable().GET_LEVEL_WITH_ITEM_DATA(tableIndex) > 0, itemNeedLevel);
    SET_LABEL_FIXCOLOR(itemOptionLb, ItemTable().GET_DESCRIPTION_WITH_ITEM_DATA(tableIndex, lastLine));
    SET_ACTIVE_GAMEOBJECT(CanBeFitted(), actionBtn);
    ShowJewelSkill(jewelSkillSpr, tableIndex);
    Object().SetActive(true);
    reOrganizeItemPreset();
    ScrollAbilitiesToStart(ItemDataListRoot);
}

bool UIJewelInfo::CanBeFitted() const {
    // A pet jewel gets the button even when the socket is filled, because set_JewelInstall lets it
    // replace the one inside. Another jewel needs a step other than 0 and a free socket. The
    // manager is used untested, as OnSelect_Jewel has already returned when there is none.
    return Check_CanPetJewelEquipableItem(selectItemTableIndex) ||
           (ItemTable().GET_STEP_WITH_ITEM_DATA(selectItemTableIndex) != 0 && jewelManager->IsSocketFree());
}

void UIJewelInfo::reOrganizeItemPreset() {
    constexpr int32_t ungrown = -1;
    // Options come from the bag entry of a PetJewel; slot -1 has no entry to read, so the array
    // stays empty then.
    const bool hasOptions = selectItemTableIndex == S15_GAME_DEF::PetJewel && selectJewelInvenSlotIndex != -1;
    const Array<int32_t> options =
        hasOptions ? GET_SELECT_ITEM_FACTOR(selectJewelInvenSlotIndex, false).mSocketInfo : Array<int32_t>();
    StackAbilityBlocks(activeAbilities, ItemDataListRoot, [&](int32_t kind, ItemInfoSlot& block) {
        if (!HasBlock(kind, selectItemTableIndex))
            return false;
        block.ResetData(kind, selectItemTableIndex, 0, 0, 0, 0, 0, 0, ungrown, true, options);
        return true;
    });
}

void UIJewelInfo::OnClick_Action() {
    if (GET_SELECT_ITEM_FACTOR(selectJewelInvenSlotIndex, false).mIndex != selectItemTableIndex) { // another one by now
        Refuse(990800_text);
        return OnClick_Close();
    }
    // When the manager turns the jewel down, the panel is not closed here.
    if (jewelManager && jewelManager->Get_SelectedJewelSlot() != -1 &&
        jewelManager->set_JewelInstall(jewelManager->Get_SelectedJewelSlot(), selectJewelInvenSlotIndex))
        OnClick_Close();
}
