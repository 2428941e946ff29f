/*
 * Lists the stacks of the bag that an improve table accepts and reports the one the player taps.
 * SetMaterialSlotUI rebuilds SortedList from the current bag, and the list view then draws its
 * rows from it through the callbacks set in Initialize. The choice is remembered by bag slot and
 * not by row, so it survives a rebuild that moves the rows.
 */
#include "ui/character/upgrade/UIEnhanceEquipMaterials.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/upgrade/BaseImproveTable.h"
#include "ui/character/upgrade/UIEnhanceEquipPopup.h"
#include "ui/framework/PressSound.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using UtilitySetting::GET_CURRENT_AVATAR;

DESCRIBE(UIEnhanceEquipMaterials, Component, ListView, SelectDisable);

void UIEnhanceEquipMaterials::Initialize(OnSelectItemDelegate onSelectItem, const BaseImproveTable& enhanceTable,
                                         const Ref<UIEnhanceEquipPopup>& enhanceEquipPopup) {
    OnSelectItemEvent = std::move(onSelectItem);
    uIEnhanceEquipPopup = enhanceEquipPopup;
    start.Remember(*this);
    ListView.OnUpdateItem = std::bind_front(&UIEnhanceEquipMaterials::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return int32_t(SortedList.size()); };
    ListView.Init(0);
    SetMaterialSlotUI(enhanceTable);
}

void UIEnhanceEquipMaterials::SetMaterialSlotUI(const BaseImproveTable& table) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    SortedList.clear();
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot)
        for (const int32_t amount : table.Offers(slot, own.mInventoryInfo[slot])) {
            // The table may offer a slot in several rows or in none. The row holds its own copy of
            // the stack, so setting the amount leaves the bag's record alone.
            SortedList.push_back({slot, own.mInventoryInfo[slot]});
            SortedList.back().info.mDuplication = amount;
        }
    // Descending in every part of the key. The slot comes last and settles ties: equal items in
    // slots 2 and 5 list slot 5 first.
    std::ranges::sort(SortedList, std::greater(), [](const MaterialData& row) {
        const ItemLookup& items = ItemTable();
        const int32_t item = row.info.mIndex;
        return std::tuple(items.GET_TYPE_INFO_1_WITH_ITEM_DATA(item), item, items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item),
                          row.inventoryIndex);
    });
    start.Return(*this);
    ListView.Refresh();
    // With no chosen slot in the list, the search stops at its end and the number of rows is
    // passed.
    ListView.SetFocusLeft(
        int32_t(std::ranges::find(SortedList, chosenSlot, &MaterialData::inventoryIndex) - SortedList.begin()));
}

void UIEnhanceEquipMaterials::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_ENHANCE_EQUIP_MATERIAL_LIST || !cell)
        return;
    const auto& [slot, item] = SortedList[size_t(index)];
    cell->tapped = [this](const UIInvenItem& row) { OnSelectItem(row.currentIndex, row.currItemInvenInfoIndex); };
    cell->SetItemData(index, item.mIndex, slot, item.mDuplication, ItemTable().GetItemAtlas(item.mIndex), false,
                      slot == chosenSlot);
}

void UIEnhanceEquipMaterials::DeselectAllItems() {
    // Slots count from 0, so -1 matches no row.
    chosenSlot = -1;
    SelectOnly(ListView, -1);
}

void UIEnhanceEquipMaterials::OnSelectItem(int32_t iconIndex, int32_t invenIndex) {
    const auto row = std::ranges::find(SortedList, invenIndex, &MaterialData::inventoryIndex);
    if (SelectDisable || !uIEnhanceEquipPopup || !uIEnhanceEquipPopup->TakesInput() || row == SortedList.end())
        return PressSilently();
    PlayPressSound();
    // Set before the event, because a rebuild during it marks and focuses the row by this slot.
    chosenSlot = invenIndex;
    SelectOnly(ListView, iconIndex);
    // Kept last: a rebuild clears SortedList, after which row no longer points to anything valid.
    OnSelectItemEvent(row->info.mIndex, invenIndex); // which may list the materials anew
}
