/*
 * Looks for an item index in the current avatar's inventory.
 */
#include "core/UtilitySetting.h"

#include "net/records/G_AVATAR_INFO.h"

#include <algorithm>

bool UtilitySetting::Check_HaveItemInInventory(int32_t itemIndex) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const auto* first = own.mInventoryInfo.begin();
    // The smaller of recorded size and array length ends the search inside the array.
    return std::ranges::count(first, first + std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()), itemIndex,
                              &ITEM_FACTOR::mIndex) > 0;
}
