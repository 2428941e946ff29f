#include "ui/menu/companions/UISoulAnimalEquipGrid.h"

#include "core/BroadCastMessenger.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "rules/RidingAnimals.h"

DESCRIBE(UISoulAnimalEquipGrid, BagInGroups);

ANIMAL_EQUIP_TYPE UISoulAnimalEquipGrid::GetEquipType(int32_t itemIndex) {
    constexpr int32_t helmets = 40;
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    return UtilitySetting::IsValidSoulAnimalEquipByType(kind) ? ANIMAL_EQUIP_TYPE(kind - helmets)
                                                              : ANIMAL_EQUIP_TYPE::None;
}

ANIMAL_EQUIP_TYPE UISoulAnimalEquipGrid::GetEquipTypeFromItemID(int32_t itemIndex) {
    return UtilitySetting::IsAnimalEquipStone(itemIndex) ? ANIMAL_EQUIP_TYPE::ENHANCE : ANIMAL_EQUIP_TYPE::None;
}

void UISoulAnimalEquipGrid::Initialize(OnSelectItemDelegate onSelectItem) {
    OnSelectItemEvent = std::move(onSelectItem);
    if (ListView.E_UI_DetilType == E_UI_DETAIL_TYPE::E_SOUL_ANIMAL_EQUIP_ENHANCE)
        rows = ListView.E_UI_DetilType;
    BagInGroups::Initialize();
}

void UISoulAnimalEquipGrid::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_SOUL_ANIMAL_EQUIP_SELECT, this, &UISoulAnimalEquipGrid::OnSelectItem);
}

void UISoulAnimalEquipGrid::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UISoulAnimalEquipGrid::SetCurrSelectItemTypeSort(ANIMAL_EQUIP_TYPE tab) {
    CurTabType = tab;
    Reset_ScrollView();
    ListView.SetFocusLeft(CurSlotIndex);
}

bool UISoulAnimalEquipGrid::Admits(const ITEM_FACTOR& item, INVEN_TYPE) const {
    const bool listsStones = rows == E_UI_DETAIL_TYPE::E_SOUL_ANIMAL_EQUIP_ENHANCE;
    const ANIMAL_EQUIP_TYPE type = listsStones ? GetEquipTypeFromItemID(item.mIndex) : GetEquipType(item.mIndex);
    return type != ANIMAL_EQUIP_TYPE::None && type == CurTabType;
}

std::array<int32_t, 3> UISoulAnimalEquipGrid::Rank(const TempItemData& row) const {
    const int32_t item = row.inventoryInfoItemIndex;
    return {ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(item), item, row.inventoryInfoIndex};
}

bool UISoulAnimalEquipGrid::Choose(int32_t invenIndex) {
    const auto row = std::ranges::find(SortItemList(), invenIndex, &TempItemData::inventoryInfoIndex);
    if (row == SortItemList().end())
        return false;
    CurSlotIndex = int32_t(row - SortItemList().begin());
    OnCurrSelectItem(CurSlotIndex, invenIndex);
    return true;
}

/// All lists of this kind hear of a tap; one counts it when it holds that slot.
void UISoulAnimalEquipGrid::OnSelectItem(int32_t, int32_t invenIndex) {
    if (SelectDisable || !Choose(invenIndex) || !OnSelectItemEvent)
        return;
    const int32_t item = SortItemList()[size_t(CurSlotIndex)].inventoryInfoItemIndex;
    OnSelectItemEvent(CurTabType, SLOT_TYPE::INVENTORY, item, invenIndex, ItemTable().GetItemAtlas(item));
}

void UISoulAnimalEquipGrid::DeselectAllItems() {
    OnDeselectAll();
    CurSlotIndex = 0;
}
