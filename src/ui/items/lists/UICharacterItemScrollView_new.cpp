#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include "core/Debug.h"
#include "core/N_Equip.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/items/slots/UIInvenItem.h"

using Group = UICharacterItemScrollView_new::INVEN_TYPE;
using UtilitySetting::GET_CURRENT_AVATAR;

DESCRIBE(UICharacterItemScrollView_new, Component, ListView);

namespace {

struct Range {
    int32_t first, last;
    Group group;
};
/// By how items are worn.
constexpr Range ByWear[] = {{9, 9, Group::WEAPON},    {3, 5, Group::ARMOR},     {7, 7, Group::ARMOR},
                            {2, 2, Group::JEWELRY},   {6, 6, Group::JEWELRY},   {8, 8, Group::JEWELRY},
                            {10, 15, Group::JEWELRY}, {26, 26, Group::JEWELRY}, {38, 38, Group::JEWELRY}};
constexpr Range ByKind[] = {{2, 5, Group::ETC},       {23, 26, Group::ETC},      {30, 39, Group::ETC},
                            {46, 46, Group::ETC},     {48, 48, Group::ETC},      {62, 62, Group::ETC},
                            {100, 100, Group::ETC},   {40, 42, Group::ARMOR},    {45, 45, Group::JEWELRY},
                            {52, 52, Group::JEWELRY}, {53, 58, Group::PROTECTOR}};

template <size_t count> Group Find(const Range (&ranges)[count], int32_t value) {
    for (const Range& range : ranges)
        if (value >= range.first && value <= range.last)
            return range.group;
    return Group::NONE;
}

Group GroupByKind(int32_t item) {
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
    const Group group = Find(ByKind, kind);
    if (group == Group::NONE)
        Debug::LogFormat("No item type:{0}", kind);
    return group;
}

bool Belongs(int32_t item, Group group) {
    const bool worn = group == Group::WEAPON || group == Group::ARMOR || group == Group::JEWELRY;
    if (worn && Find(ByWear, ItemTable().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item)) == group)
        return true;
    return group != Group::WEAPON && GroupByKind(item) == group;
}

} // namespace

void UICharacterItemScrollView_new::Initialize() {
    sortItemList.clear();
    start.Remember(*this);
    ListView.OnUpdateItem = std::bind_front(&UICharacterItemScrollView_new::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return currSkillItemMaxCnt; };
    ListView.Init(0);
}

void UICharacterItemScrollView_new::SetInvenScrollView(int32_t selectEquipSlotIndex) {
    SetInvenScrollView(INVEN_TYPE(N_Equip::Utility::GetInvenType_SlotIndex(selectEquipSlotIndex)));
}

void UICharacterItemScrollView_new::SetInvenScrollView(INVEN_TYPE invenType) {
    start.Return(*this);
    sortItemList.clear();
    currInvenType = invenType;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const ItemLookup& items = ItemTable();
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot)
        if (const ITEM_FACTOR& item = own.mInventoryInfo[slot];
            item.mDuplication != 0 && Belongs(item.mIndex, invenType))
            sortItemList.emplace_back(slot, items.GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex), item);
    std::ranges::stable_sort(sortItemList, std::greater(), [&](const TempInvenItemData& row) {
        const int32_t item = row.inventoryInfoItemIndex;
        return std::pair(items.GET_TYPE_INFO_1_WITH_ITEM_DATA(item),
                         invenType == INVEN_TYPE::ETC ? items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item) : item);
    });
    Refresh();
}

void UICharacterItemScrollView_new::Refresh() {
    currSkillItemMaxCnt = int32_t(sortItemList.size());
    ListView.Refresh();
}

void UICharacterItemScrollView_new::Reset() {
    sortItemList.clear();
    ClearMarks(ListView);
    ListView.Refresh();
}

void UICharacterItemScrollView_new::Update_ScrollView(const ITEM_FACTOR& item, int32_t invenIndex) {
    const auto row = std::ranges::find(sortItemList, invenIndex, &TempInvenItemData::inventoryInfoIndex);
    const bool known = row != sortItemList.end();
    const bool listed = item.mDuplication != 0 && Belongs(item.mIndex, currInvenType);
    TempInvenItemData now(invenIndex, ItemTable().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex), item);
    if (known && row->inventoryInfoItemIndex == item.mIndex) {
        now.isSelectItem = row->isSelectItem;
        now.isSelectSellItem = row->isSelectSellItem;
    }
    if (known && listed)
        *row = now;
    else if (known)
        sortItemList.erase(row);
    else if (listed)
        sortItemList.push_back(now);
    Refresh();
}

void UICharacterItemScrollView_new::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT || !cell)
        return;
    if (index >= int32_t(sortItemList.size()))
        return cell->SetItemData(index, 0, -1, -1, -1, nullptr, false, false, false, {});
    const TempInvenItemData& data = sortItemList[index];
    const int32_t item = data.inventoryInfoItemIndex, slot = data.inventoryInfoIndex;
    cell->SetItemData(index, 0, item, slot, GET_CURRENT_AVATAR().mInventoryInfo[slot].mDuplication,
                      ItemTable().GetItemAtlas(item), false, data.isSelectItem, data.isSelectSellItem, {});
    cell->SetBetter(IsStronger(GET_CURRENT_AVATAR().mInventoryInfo[slot]));
}

// Marks

void UICharacterItemScrollView_new::OnCurrSelectItem(int32_t index, int32_t invenIndex) {
    SelectOnly(ListView, index);
    if (std::ranges::count(sortItemList, invenIndex, &TempInvenItemData::inventoryInfoIndex) == 0)
        return;
    for (TempInvenItemData& row : sortItemList)
        row.isSelectItem = row.inventoryInfoIndex == invenIndex;
}

void UICharacterItemScrollView_new::OnDeselectAll() {
    SelectOnly(ListView, -1);
}

void UICharacterItemScrollView_new::OnCurrCheckerItem(int32_t index, bool isActive) {
    if (index < 0 || index >= int32_t(sortItemList.size()))
        return;
    sortItemList[index].isSelectSellItem = isActive;
    Tick(ListView, index, isActive);
}

bool UICharacterItemScrollView_new::OnCurrSwitchCheckerItem(int32_t index) const {
    return IsTicked(ListView, index);
}
