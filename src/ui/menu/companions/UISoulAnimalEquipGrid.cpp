/*
 * Lists the bag's soul animal gear for one tab and reports a tapped row. Admits filters by
 * CurTabType, Rank orders what passes, and CurSlotIndex carries the chosen row from Choose to the
 * callback and to the next focus. Initialize has to run first, since it hooks up the taps and
 * settles whether pieces or stones are listed.
 */
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "rules/RidingAnimals.h"
#include "ui/items/slots/UIInvenItem.h"

DESCRIBE(UISoulAnimalEquipGrid, BagInGroups);

ANIMAL_EQUIP_TYPE UISoulAnimalEquipGrid::GetEquipType(int32_t itemIndex) {
    constexpr int32_t helmets = 40;
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    // Kinds count from 40, so 41 becomes the enum value 1. The check comes first because another
    // kind would give a number that stands for no socket.
    return UtilitySetting::IsValidSoulAnimalEquipByType(kind) ? ANIMAL_EQUIP_TYPE(kind - helmets)
                                                              : ANIMAL_EQUIP_TYPE::None;
}

ANIMAL_EQUIP_TYPE UISoulAnimalEquipGrid::GetEquipTypeFromItemID(int32_t itemIndex) {
    return UtilitySetting::IsAnimalEquipStone(itemIndex) ? ANIMAL_EQUIP_TYPE::ENHANCE : ANIMAL_EQUIP_TYPE::None;
}

void UISoulAnimalEquipGrid::Initialize(OnSelectItemDelegate onSelectItem) {
    OnSelectItemEvent = std::move(onSelectItem);
    tapped = std::bind_front(&UISoulAnimalEquipGrid::OnSelectItem, this);
    if (ListView.E_UI_DetilType == E_UI_DETAIL_TYPE::E_SOUL_ANIMAL_EQUIP_ENHANCE)
        rows = ListView.E_UI_DetilType;
    BagInGroups::Initialize();
}

void UISoulAnimalEquipGrid::SetCurrSelectItemTypeSort(ANIMAL_EQUIP_TYPE tab) {
    if (std::exchange(CurTabType, tab) != tab)
        BeginAnew();
    Reset_ScrollView();
    ListView.SetFocusLeft(CurSlotIndex);
}

bool UISoulAnimalEquipGrid::Admits(const ITEM_FACTOR& item, INVEN_TYPE) const {
    const bool listsStones = rows == E_UI_DETAIL_TYPE::E_SOUL_ANIMAL_EQUIP_ENHANCE;
    const ANIMAL_EQUIP_TYPE type = listsStones ? GetEquipTypeFromItemID(item.mIndex) : GetEquipType(item.mIndex);
    // None is ruled out first, or a tab of None would admit unrelated items.
    return type != ANIMAL_EQUIP_TYPE::None && type == CurTabType;
}

std::array<int32_t, 3> UISoulAnimalEquipGrid::Rank(const TempItemData& row) const {
    const int32_t item = row.inventoryInfoItemIndex;
    // The bag slot comes last, so two of the same item in slots 3 and 9 still rank apart.
    return {ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(item), item, row.inventoryInfoIndex};
}

bool UISoulAnimalEquipGrid::Choose(int32_t invenIndex) {
    const int32_t row = RowOf(invenIndex);
    if (row == -1)
        return false;
    CurSlotIndex = row;
    SelectSlot(invenIndex);
    return true;
}

void UISoulAnimalEquipGrid::OnSelectItem(const UIInvenItem& row) {
    const int32_t slot = row.currItemInvenInfoIndex;
    // Choose runs before the callback is checked, so the row is marked even when nobody listens.
    // It also sets CurSlotIndex, which the lookup below needs.
    if (SelectDisable || !Choose(slot) || !OnSelectItemEvent)
        return;
    const int32_t item = SortItemList()[size_t(CurSlotIndex)].inventoryInfoItemIndex;
    OnSelectItemEvent(CurTabType, SLOT_TYPE::INVENTORY, item, slot, ItemTable().GetItemAtlas(item));
}

void UISoulAnimalEquipGrid::DeselectAllItems() {
    OnDeselectAll();
    CurSlotIndex = 0;
}
