/*
 * Finds and counts items in the current character's bag, and picks the slots where new ones would
 * go. Most functions look only at the open slots, the leading part of the slot array whose length
 * the avatar record gives, while a few such as Check_HaveItem and Get_Item look at the whole
 * array. An item in a locked slot is therefore found by the second group and missed by the first.
 * The public functions combine a view of the slots with a small test for the slot wanted. Nothing
 * is cached or changed here, so a slot number holds only until the bag changes.
 */
#include "rules/InventorySearch.h"

#include "core/SELECT_ITEM_DATA.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/SinItems.h"

#include <algorithm>

namespace {

// A view without ownership: it is good only while the avatar's slot array stays in place.
std::span<const ITEM_FACTOR> AllSlots() {
    const auto& slots = UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfo;
    return {slots.begin(), slots.end()};
}

/// The lowest of these slots that the test finds good; -1 when there is none.
template <class Test> int32_t FindSlot(std::span<const ITEM_FACTOR> slots, Test&& good) {
    const auto found = std::ranges::find_if(slots, good);
    return found == slots.end() ? -1 : int32_t(found - slots.begin());
}

// The index is captured by value, so the test can outlive this call. Index 0 matches empty slots,
// which GetEmptyInventoryIndex relies on.
auto Holds(int32_t itemIndex) {
    return [=](const ITEM_FACTOR& slot) { return slot.mIndex == itemIndex; };
}

/// Whether so many more of the item fit on a stack.
auto Stacks(int32_t itemIndex, int32_t amount) {
    return [=](const ITEM_FACTOR& slot) {
        // The sum is taken in 64 bits so that a large amount cannot overflow. A stack of 990 takes
        // 9 more, which makes 999, but not 10.
        return slot.mIndex == itemIndex &&
               int64_t(slot.mDuplication) + amount <= UtilitySetting::LIMIT_ITEM_MAX_DUPLICATION_AMOUNT;
    };
}

template <class Test> int32_t Amount(std::span<const ITEM_FACTOR> slots, Test&& counts) {
    int32_t amount = 0;
    // Empty slots are left out before the test runs, so a test that would accept index 0 adds
    // nothing.
    for (const ITEM_FACTOR& slot : slots)
        if (slot.mIndex > 0 && counts(slot))
            amount += slot.mDuplication;
    return amount;
}

std::span<const ITEM_FACTOR> OpenInventory() {
    const std::span<const ITEM_FACTOR> slots = AllSlots();
    // The clamp keeps first() within the array: a negative size gives an empty view, and one
    // beyond the array gives all of it.
    return slots.first(
        size_t(std::clamp(UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfoSize, 0, int32_t(slots.size()))));
}

} // namespace

int32_t UtilitySetting::Get_InventoryInfoSlotIndex(int32_t itemIndex) {
    return FindSlot(OpenInventory(), Holds(itemIndex));
}

int32_t UtilitySetting::Get_InventoryInfoSlotIndex(std::span<const int32_t> serchItemsIndex) {
    const ItemLookup& data = ItemTable();
    // The first listed item with a lock value above 1 is tried alone. If the open slots hold none
    // of it, the search goes on with the items listed before it.
    const auto preferred =
        std::ranges::find_if(serchItemsIndex, [&](int32_t item) { return data.GET_ITEM_CHECK_LOCK(item) > 1; });
    if (preferred != serchItemsIndex.end())
        if (const int32_t slot = Get_InventoryInfoSlotIndex(*preferred); slot != -1)
            return slot;

    // What stands behind the preferred item is never taken.
    const auto end = std::find(serchItemsIndex.begin(), preferred, 0);
    const std::span<const ITEM_FACTOR> slots = OpenInventory();
    // Starting at 1000 lets a full stack of 999 qualify. The strict comparison below keeps the
    // lowest slot among equal stacks. A 0 in the list ends it, so empty slots are not taken for a
    // match.
    int32_t best = -1, smallest = LIMIT_ITEM_MAX_DUPLICATION_AMOUNT + 1;
    for (int32_t slot = 0; slot < int32_t(slots.size()); ++slot) {
        const ITEM_FACTOR& item = slots[size_t(slot)];
        if (item.mDuplication < smallest && std::count(serchItemsIndex.begin(), end, item.mIndex) > 0) {
            best = slot;
            smallest = item.mDuplication;
        }
    }
    return best;
}

bool UtilitySetting::Check_HaveItem(int32_t ItemIndex) {
    return FindSlot(AllSlots(), Holds(ItemIndex)) != -1;
}

bool UtilitySetting::Check_HaveItemInInventory(int32_t itemIndex) {
    return Get_InventoryInfoSlotIndex(itemIndex) != -1;
}

std::optional<ITEM_FACTOR> UtilitySetting::Get_Item(int32_t itemIndexs) {
    const int32_t slot = FindSlot(AllSlots(), Holds(itemIndexs));
    if (slot == -1)
        return {};
    return AllSlots()[size_t(slot)];
}

std::vector<SELECT_ITEM_DATA> UtilitySetting::Get_SelectItemDataList(std::span<const int32_t> itemIndexArray) {
    std::vector<SELECT_ITEM_DATA> list;
    const std::span<const ITEM_FACTOR> slots = AllSlots();
    // The result follows slot order, not the order of the list. An item listed twice has each of
    // its slots entered twice.
    for (int32_t slot = 0; slot < int32_t(slots.size()); ++slot)
        list.insert(list.end(), size_t(std::ranges::count(itemIndexArray, slots[size_t(slot)].mIndex)),
                    SELECT_ITEM_DATA(slot, false));
    return list;
}

ITEM_FACTOR UtilitySetting::GET_SELECT_ITEM_FACTOR(int32_t slotIndex, bool isEquip) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The valid range depends on the source: both groups of equipment slots together, or the
    // length of the bag, locked slots included.
    const int32_t slots = isEquip ? S15_GAME_DEF::SlotCount + S15_GAME_DEF::Slot2Count : own.mInventoryInfo.Length();
    if (slotIndex < 0 || slotIndex >= slots)
        return Fresh<ITEM_FACTOR>();
    if (!isEquip)
        return own.mInventoryInfo[slotIndex];
    // The sub weapon is kept in a field of its own, apart from the other equipment.
    return slotIndex == S15_GAME_DEF::EQUIP_SLOT_12_SUB_WEAPON ? own.mWeaponInfo : GetEquipItemFactor(own, slotIndex);
}

ITEM_FACTOR UtilitySetting::GET_SELECT_ITEM_FACTOR(const SELECT_ITEM_DATA& itemData) {
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(itemData.itemSlotIndex, itemData.isEquip);
    // Socket -1 asks for the item itself; any other value asks for the jewel in that socket,
    // returned as a record of its own.
    if (itemData.socket == -1)
        return item;
    auto fitted = Fresh<ITEM_FACTOR>();
    if (itemData.socket >= 0 && itemData.socket < item.mSocketInfo.Length())
        fitted.mIndex = item.mSocketInfo[itemData.socket];
    // A filled socket counts as one piece, an empty one as none.
    fitted.mDuplication = fitted.mIndex > 0 ? 1 : 0;
    return fitted;
}

std::vector<int32_t> UtilitySetting::SlotsGiving(int32_t itemIndex, int32_t amount) {
    const std::span<const ITEM_FACTOR> bag = OpenInventory();
    std::vector<int32_t> stacks;
    for (int32_t slot = 0; slot < int32_t(bag.size()); ++slot)
        if (bag[size_t(slot)].mIndex == itemIndex)
            stacks.push_back(slot);
    // Small stacks are used up first, which frees slots. The sort is stable, so equal stacks stay
    // in slot order.
    std::ranges::stable_sort(stacks, {}, [&](int32_t slot) { return bag[size_t(slot)].mDuplication; });
    std::vector<int32_t> pieces;
    // Each slot is repeated once for each piece taken from it. With 5 in slot 2 and 3 in slot 7,
    // an amount of 6 gives 7, 7, 7, 2, 2, 2. The amount must not be negative, because clamp needs
    // an upper bound of at least 0.
    for (const int32_t slot : stacks)
        pieces.insert(pieces.end(),
                      size_t(std::clamp(bag[size_t(slot)].mDuplication, 0, amount - int32_t(pieces.size()))), slot);
    return int32_t(pieces.size()) == amount ? pieces : std::vector<int32_t>();
}

int32_t UtilitySetting::Get_inventoryItemTotalAmount(int32_t itemIndex) {
    return Amount(OpenInventory(), Holds(itemIndex));
}

int32_t UtilitySetting::Get_inventoryItemTotalAmount(std::span<const int32_t> itemIndexs) {
    // A slot is counted once even if its item is listed several times.
    return Amount(OpenInventory(),
                  [&](const ITEM_FACTOR& slot) { return std::ranges::count(itemIndexs, slot.mIndex) > 0; });
}

int32_t UtilitySetting::Get_inventoryItemTotalAmount(int32_t itemIndex, int32_t nImporve, int32_t melt,
                                                     bool bIsMaterial) {
    return Amount(OpenInventory(), [&](const ITEM_FACTOR& slot) {
        return slot.mIndex == itemIndex && slot.mImprove >= nImporve && slot.mMelt >= melt &&
               !(bIsMaterial && ITEM_EXTENSIONS::HaveSocketItem(slot));
    });
}

int32_t UtilitySetting::GetCurrInventoryCount() {
    return int32_t(std::ranges::count_if(OpenInventory(), [](const ITEM_FACTOR& slot) { return slot.mIndex > 0; }));
}

bool UtilitySetting::Check_HaveSilverCoin(int32_t cost) {
    return GET_CURRENT_AVATAR().mInventorySilverMoney >= cost;
}

bool UtilitySetting::HasRoomForSilver(int64_t amount) {
    // The 64-bit amount makes the sum 64 bits wide, so it cannot wrap near the limit. Reaching the
    // limit exactly is still allowed.
    return GET_CURRENT_AVATAR().mInventorySilverMoney + amount <= LIMIT_SILVER_AMOUNT;
}

bool UtilitySetting::Check_HaveCash(int32_t cost) {
    return GET_CURRENT_AVATAR().mGoldMoney >= cost;
}

bool UtilitySetting::isDuplication(int32_t itemIndex) {
    // Each pair is an inclusive range of type numbers: 2 and 3 pass, 4 does not, 5 passes alone.
    // Weapon costumes stack whatever their type.
    static constexpr int32_t stackable[][2] = {{2, 3}, {5, 5}, {30, 42}, {46, 46}, {48, 51}, {53, 59}, {62, 62}};
    const int32_t type = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    return std::ranges::any_of(stackable, [&](const auto& types) { return type >= types[0] && type <= types[1]; }) ||
           IsWeaponCostumeEquipment(itemIndex);
}

int32_t UtilitySetting::GetEmptyInventoryIndex() {
    return Get_InventoryInfoSlotIndex(0);
}

int32_t UtilitySetting::GetEmptyInventoryIndex_StackItem(int32_t itemIndex, int32_t amount) {
    // One stack must take the whole amount; it is never split. With stacks of 995 and 992, adding
    // 10 goes to an empty slot.
    const int32_t stack = FindSlot(OpenInventory(), Stacks(itemIndex, amount));
    return stack == -1 ? GetEmptyInventoryIndex() : stack;
}

int32_t UtilitySetting::Get_InventoryEmptySlotIndex(int32_t ItemIndex, int32_t BuyItemAmount) {
    return isDuplication(ItemIndex) ? GetEmptyInventoryIndex_StackItem(ItemIndex, BuyItemAmount)
                                    : GetEmptyInventoryIndex();
}

bool UtilitySetting::CanStackItemInventory(int32_t itemIndex) {
    return FindSlot(OpenInventory(), Stacks(itemIndex, 1)) != -1;
}

bool UtilitySetting::CheckEmptyInventorySlot(int32_t needCount) {
    return int32_t(OpenInventory().size()) - GetCurrInventoryCount() >= needCount;
}

int32_t UtilitySetting::FindEmptyInventorySlotIndex(int32_t startIndex) {
    const auto& slots = GET_CURRENT_AVATAR().mInventoryInfo;
    // The start is used as an index unchecked, so it must not be negative. A start past the end
    // gives -1.
    for (int32_t slot = startIndex; slot < slots.Length(); ++slot)
        if (slots[slot].mIndex == 0)
            return slot;
    return -1;
}

int32_t UtilitySetting::FindNearestInventorySlotIndex(int32_t point, int32_t target) {
    if (point < 0)
        return -1;
    const std::span<const ITEM_FACTOR> slots = OpenInventory();
    int32_t nearest = -1;
    // On a tie the lower slot wins: from point 5, matches in 3 and 7 give 3. A target of 0 finds
    // the nearest empty slot.
    for (int32_t slot = 0; slot < int32_t(slots.size()); ++slot)
        if (slot != point && slots[size_t(slot)].mIndex == target &&
            (nearest == -1 || std::abs(slot - point) < std::abs(nearest - point)))
            nearest = slot;
    return nearest;
}

bool UtilitySetting::Check_HaveItem(std::span<const int32_t> itemIndexs) {
    return std::ranges::any_of(itemIndexs, [](int32_t item) { return Check_HaveItem(item); });
}
