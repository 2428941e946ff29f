#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

struct ITEM_FACTOR;
struct SELECT_ITEM_DATA;

/// Free slots, and looking up items.
namespace UtilitySetting {

// Amounts

constexpr int32_t LIMIT_SILVER_AMOUNT = 2000000000;
constexpr int32_t LIMIT_ITEM_MAX_DUPLICATION_AMOUNT = 999;
constexpr int32_t LIMIT_ITEM_MINIMUM_DUPLICATION_AMOUNT = 1;
constexpr int32_t LIMIT_MAX_STAT_POTIONITEM_VALUE = 100;
constexpr int32_t PLUS_STAT_LIMIT_POINT = 5;

/// Whether any slot holds one of the items, locked slots included.
bool Check_HaveItem(std::span<const int32_t> itemIndexs);

// Of the current character. Only open slots count, unless it says otherwise; slots are -1 when there is none.

int32_t Get_InventoryInfoSlotIndex(int32_t itemIndex);
/// For items that serve the same purpose: one that belongs to a quest first, else the smallest stack.
int32_t Get_InventoryInfoSlotIndex(std::span<const int32_t> serchItemsIndex);
bool Check_HaveItem(int32_t ItemIndex); // in any slot, as the next two
std::optional<ITEM_FACTOR> Get_Item(int32_t itemIndexs);
std::vector<SELECT_ITEM_DATA> Get_SelectItemDataList(std::span<const int32_t> itemIndexArray);
/// An empty record for a slot that does not exist.
ITEM_FACTOR GET_SELECT_ITEM_FACTOR(int32_t slotIndex, bool isEquip);
ITEM_FACTOR GET_SELECT_ITEM_FACTOR(const SELECT_ITEM_DATA& itemData);

/// The slots that give so many of an item, one for each piece, from the smallest stacks first. Empty when the bag has
/// too few.
std::vector<int32_t> SlotsGiving(int32_t itemIndex, int32_t amount);

int32_t Get_inventoryItemTotalAmount(int32_t itemIndex);
int32_t Get_inventoryItemTotalAmount(std::span<const int32_t> itemIndexs);
/// Those improved and smelted at least so far; materials must have empty sockets.
int32_t Get_inventoryItemTotalAmount(int32_t itemIndex, int32_t nImporve, int32_t melt, bool bIsMaterial);
int32_t GetCurrInventoryCount();
bool Check_HaveSilverCoin(int32_t cost);
bool Check_HaveCash(int32_t cost);
bool HasRoomForSilver(int64_t amount); // in the purse

/// Whether several of it share a slot.
bool isDuplication(int32_t itemIndex);
int32_t GetEmptyInventoryIndex();
int32_t GetEmptyInventoryIndex_StackItem(int32_t itemIndex, int32_t amount);
/// Where so many new ones would go.
int32_t Get_InventoryEmptySlotIndex(int32_t ItemIndex, int32_t BuyItemAmount);
bool CanStackItemInventory(int32_t itemIndex);
bool CheckEmptyInventorySlot(int32_t needCount);
int32_t FindEmptyInventorySlotIndex(int32_t startIndex); // locked slots included
/// The one nearest to a slot, which does not count itself.
int32_t FindNearestInventorySlotIndex(int32_t point, int32_t target);

/// Whether a slot that is open holds it.
bool Check_HaveItemInInventory(int32_t itemIndex);

} // namespace UtilitySetting
