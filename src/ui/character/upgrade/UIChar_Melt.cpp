/*
 * Smelts an item with one stack from the bag, as a page of the upgrade panel. The panel asks the
 * overrides here for the list, the material's slot, the cost and any refusal, then has Ask send
 * the request. The material is tied to the row that was tapped, so its slot is checked again
 * against the copy made when it was chosen.
 */
#include "ui/character/upgrade/UIChar_Melt.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/UpgradeCosts.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_EffectEnhance.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"

using namespace UtilitySetting;

DESCRIBE(UIChar_Melt, UpgradePanel, MaterialNeedLevel, ShopIcon_Material, OnClickEnchanceBtn);

void UIChar_Melt::Shown() {
    UpgradePanel::Shown();
    BroadCastMessenger::AddListener(BCMsgID::UI_MELT_ITEM, this, &UIChar_Melt::OnServer_EnhanceResult);
}

void UIChar_Melt::CloseReseut() {
    UpgradePanel::CloseReseut();
    // Renews the rows once the result is put away, as the attempt may have changed the bag.
    if (ScrollView_Material)
        ScrollView_Material->ListView.Reset_Test();
}

// What it takes. Each stack of the bag has a row of its own, and just that one is used.

void UIChar_Melt::ListMaterials() {
    constexpr int32_t materials = 2;
    if (ScrollView_Material)
        ScrollView_Material->Reset(materials, selectItem.BagSlot(), false);
}

std::vector<int32_t> UIChar_Melt::MaterialSlots() const {
    const SELECT_ITEM_DATA chosen(AvatarInfo_Inven_Material_Index, false);
    // Empty when the stack has moved or changed since it was chosen, or when it is the very item
    // to be smelted: with both in slot 7 there is no material.
    return IsStillThere(chosen, chosenMaterial) && chosen.itemSlotIndex != selectItem.BagSlot()
               ? std::vector{chosen.itemSlotIndex}
               : std::vector<int32_t>();
}

bool UIChar_Melt::StaysChosen() const {
    return Check_MeltStoneType(currMaterialIndex);
}

int32_t UIChar_Melt::Cost() const {
    // Depends only on the smelting reached so far, not on which item or material it is.
    return CostToSmelt(tempEquipInfo.mMelt);
}

void UIChar_Melt::ShowMaterial() {
    constexpr int32_t fromShop = 3;
    const bool chosen = currMaterialIndex > 0;
    UpgradePanel::ShowMaterial();
    SET_LABEL_FIXCOLOR(MaterialNeedLevel, chosen ? NeededLevel(currMaterialIndex) : "");
    SET_ACTIVE_GAMEOBJECT(chosen, MaterialNeedLevel);
    // The choice is tested first, so the item table is not asked about an index that names no
    // item.
    SET_ACTIVE_GAMEOBJECT(chosen && ItemTable().GET_MONSTER_DROP_WITH_ITEM_DATA(currMaterialIndex) == fromShop,
                          ShopIcon_Material);
}

// Asking

int32_t UIChar_Melt::Refusal() const {
    constexpr int32_t highest = 24;
    // The fixed ceiling holds whatever the item's own limit: at 24 it is refused at once, while at
    // 23 IsPossibleMelt decides.
    if (tempEquipInfo.mMelt >= highest || !IsPossibleMelt(tempEquipInfo.mIndex, tempEquipInfo.mMelt))
        return 10431_text;
    return Check_HaveSilverCoin(Cost()) ? 0 : 10432_text;
}

int32_t UIChar_Melt::Ask(std::vector<int32_t> material) {
    // Reads just one entry, as MaterialSlots gives one at most; the list must not be empty here.
    return Network().T_ITEM_MELT(selectItem.EquipSlot(), selectItem.BagSlot(), material[0]);
}

void UIChar_Melt::FillCard(bool isSuccess) {
    EnhanceResult->SetInfo_Melt(isSuccess, tempEquipInfo, selectItem);
}
