/*
 * Shows one group of the bag as ranked rows and keeps them in step when a single slot changes.
 * ShowGroup rebuilds sortItemList from the current avatar's bag, Update_ScrollView patches one row
 * of it, and OnUpdateItem fills a row object from it when the list asks. The list takes its length
 * from currSkillItemMaxCnt and not from the vector, so the two have to be changed together unless
 * blank rows are wanted. Derived lists decide through Admits, Rank and FillMore what gets in, in
 * which order, and what a cell shows besides.
 */
#include "ui/items/lists/BagInGroups.h"

#include "core/Debug.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Wearing.h"
#include "ui/items/slots/UIInvenItem.h"

using Group = BagInGroups::INVEN_TYPE;
using UtilitySetting::GET_CURRENT_AVATAR;

DESCRIBE(BagInGroups, Component, ListView);

BagInGroups::TempInvenItemData::TempInvenItemData(int32_t slot, const ITEM_FACTOR& item)
    : inventoryInfoIndex(slot), inventoryInfoItemIndex(item.mIndex),
      equipType(ItemTable().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex)), itemInfo(item) {}

void BagInGroups::Initialize() {
    sortItemList.clear();
    // ShowGroup puts the list back to what is stored here, so this has to be read before anything
    // scrolls.
    start.Remember(*this);
    ListView.OnUpdateItem = std::bind_front(&BagInGroups::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return currSkillItemMaxCnt; };
    ListView.Init(0);
}

// Groups

Group BagInGroups::Find(std::span<const Range> ranges, int32_t value) {
    // Both ends count and the first match wins: {53, 58, PROTECTOR} takes 53 and 58, but not 59.
    for (const Range& range : ranges)
        if (value >= range.first && value <= range.last)
            return range.group;
    return Group::NONE;
}

Group BagInGroups::GroupByWear(int32_t item) {
    using enum WornAs;
    switch (UtilitySetting::HowWorn(item)) {
    case Weapon:
        return Group::WEAPON;
    case Cloak:
    case Clothes:
    case Gloves:
    case Boots:
        return Group::ARMOR;
    case Necklace:
    case Ring:
    case SoulAnimal:
    case Pet:
    case Cap:
    case Ornament:
    case Mask:
    case EventCostume:
    case Costume:
    case WeaponCostume:
    case Bracelet:
        return Group::JEWELRY;
    default:
        return Group::NONE;
    }
}

bool BagInGroups::Belongs(int32_t item, INVEN_TYPE group, std::span<const Range> kinds) {
    // An item can belong to two groups: one worn as a Ring is in JEWELRY, and in ARMOR too if its
    // kind lies in an ARMOR range.
    const bool isWorn = group == Group::WEAPON || group == Group::ARMOR || group == Group::JEWELRY;
    if (isWorn && GroupByWear(item) == group)
        return true;
    // For weapons only the way of wearing counts; a WEAPON range in kinds would have no effect.
    if (group == Group::WEAPON)
        return false;
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
    const Group byKind = Find(kinds, kind);
    // Worn items get here too when another group is asked for, so this can be logged for a weapon
    // while ETC is being listed.
    if (byKind == Group::NONE)
        Debug::LogFormat("No item type:{0}", kind);
    return byKind == group;
}

std::array<int32_t, 3> BagInGroups::Rank(const TempInvenItemData& row) const {
    const ItemLookup& items = ItemTable();
    const int32_t item = row.inventoryInfoItemIndex;
    // Compared from left to right, so the first number decides before the second. The third is not
    // given and is therefore 0. In ETC, items of one kind and equal first number tie even if their
    // item numbers differ, and keep the order of the bag.
    return {items.GET_TYPE_INFO_1_WITH_ITEM_DATA(item),
            currInvenType == Group::ETC ? items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item) : item};
}

void BagInGroups::ShowGroup(INVEN_TYPE group) {
    // The exchange has to stand first. After the ||, a change of group would skip it, begins would
    // stay set, and the next refresh of the same group would jump to the top.
    if (std::exchange(begins, false) || group != currInvenType)
        start.Return(*this);
    sortItemList.clear();
    currInvenType = group;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot)
        if (const ITEM_FACTOR& item = own.mInventoryInfo[slot]; item.mDuplication != 0 && Admits(item, group))
            sortItemList.emplace_back(slot, item);
    std::ranges::stable_sort(sortItemList, std::greater(), std::bind_front(&BagInGroups::Rank, this));
    currSkillItemMaxCnt = int32_t(sortItemList.size());
    ListView.Refresh();
}

void BagInGroups::Reset() {
    begins = true;
    // currSkillItemMaxCnt keeps its value, so the refresh still asks for as many rows as before,
    // and OnUpdateItem blanks those that have no data.
    sortItemList.clear();
    ClearMarks(ListView);
    ListView.Refresh();
}

// One slot

int32_t BagInGroups::RowOf(int32_t slot) const {
    const auto row = std::ranges::find(sortItemList, slot, &TempInvenItemData::inventoryInfoIndex);
    return row == sortItemList.end() ? -1 : int32_t(row - sortItemList.begin());
}

void BagInGroups::Update_ScrollView(const ITEM_FACTOR& item, int32_t invenIndex) {
    const int32_t listed = RowOf(invenIndex);
    const bool isListed = listed != -1;
    // An unlisted slot gets the place one past the end, where emplace_back will put it. So
    // RefreshFrom serves both cases: with five rows, removing row 2 refills from 2, and adding one
    // refills from 5.
    const int32_t index = isListed ? listed : int32_t(sortItemList.size());
    const bool belongs = item.mDuplication != 0 && Admits(item, currInvenType);
    if (isListed && belongs) {
        TempInvenItemData now(invenIndex, item), &row = sortItemList[index];
        // A new amount of the same item keeps the marks; another item in the slot starts without
        // them.
        if (row.inventoryInfoItemIndex == item.mIndex) {
            now.isSelectItem = row.isSelectItem;
            now.isSelectSellItem = row.isSelectSellItem;
        }
        // The row keeps its place even if the new item ranks differently, as only ShowGroup sorts.
        row = now;
        return ListView.RefreshRow(index);
    }
    if (isListed)
        sortItemList.erase(sortItemList.begin() + index);
    else if (belongs)
        sortItemList.emplace_back(invenIndex, item);
    else
        return;
    currSkillItemMaxCnt = int32_t(sortItemList.size());
    ListView.RefreshFrom(index);
}

void BagInGroups::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != rows || !cell)
        return;
    cell->tapped = tapped;
    cell->isForTrade = isForTrade;
    if (index >= int32_t(sortItemList.size()))
        return cell->SetItemData(index, -1, -1, -1, nullptr);
    const TempInvenItemData& data = sortItemList[index];
    // The amount comes from the bag at this moment, not from the copy in the row.
    const ITEM_FACTOR& held = GET_CURRENT_AVATAR().mInventoryInfo[data.inventoryInfoIndex];
    cell->SetItemData(index, data.inventoryInfoItemIndex, data.inventoryInfoIndex, held.mDuplication,
                      ItemTable().GetItemAtlas(data.inventoryInfoItemIndex), false, data.isSelectItem,
                      data.isSelectSellItem);
    FillMore(*cell, held);
}

// Marks

void BagInGroups::SelectSlot(int32_t slot) {
    // An unlisted slot gives -1, which matches no row, so the marks go out; OnDeselectAll relies
    // on this.
    SelectOnly(ListView, RowOf(slot));
    for (TempInvenItemData& row : sortItemList)
        row.isSelectItem = row.inventoryInfoIndex == slot;
}

void BagInGroups::OnCurrCheckerItem(int32_t index, bool isActive) {
    if (index < 0 || index >= int32_t(sortItemList.size()))
        return;
    // Stored in the data as well, because Tick does nothing for a row without an object.
    // OnUpdateItem restores the tick when the row is filled.
    sortItemList[index].isSelectSellItem = isActive;
    Tick(ListView, index, isActive);
}
