/*
 * Items are translated between tribes through rows that hold one item number for each tribe.
 * SameItemOf does the lookup; ItemForTribe uses it for single items from tables, and JoinTribe for
 * all that a character holds.
 */
#include "rules/TribeChange.h"

#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"

#include <algorithm>

namespace {

constexpr int32_t Known = 3; // tribes with things of their own

}

int32_t UtilitySetting::SameItemOf(int32_t tribe, int32_t item, int32_t from,
                                   const std::vector<ITEM_EXCHANGE_INFO>& sameThings) {
    // The tribe picks the column, so a number outside 1 to 3 must not reach the lookup.
    if (from < 1 || from > Known)
        return item;
    const auto same = std::ranges::find(sameThings, item,
                                        [&](const ITEM_EXCHANGE_INFO& row) { return row.mItemIndex[from - 1]; });
    return same == sameThings.end() ? item : same->mItemIndex[tribe - 1];
}

int32_t UtilitySetting::ItemForTribe(const G_AVATAR_INFO& character, int32_t item) {
    constexpr int32_t first = 1;
    return SameItemOf(character.mTribe[0], item, first, Data().LOAD_ITEM_EXCHANGE_CSV());
}

void UtilitySetting::JoinTribe(G_AVATAR_INFO& character, int32_t tribe,
                               const std::vector<ITEM_EXCHANGE_INFO>& sameThings) {
    constexpr int32_t vagabond = 4;
    // Kept before mTribe[0] is overwritten, because the things held are still those of the old
    // tribe and are looked up in its column.
    const int32_t from = character.mTribe[0];
    // Joining one of the first three tribes clears the vagabond mark again.
    character.mTribe[1] = tribe == vagabond ? 1 : 0;
    if (tribe == vagabond)
        return;
    character.mTribe[0] = tribe;
    const auto exchange = [&](ITEM_FACTOR& item) { item.mIndex = SameItemOf(tribe, item.mIndex, from, sameThings); };
    exchange(character.mWeaponInfo);
    for (engine::Array<ITEM_FACTOR>* const held :
         {&character.mEquipInfo, &character.mInventoryInfo, &character.mTradeInfo})
        std::ranges::for_each(*held, exchange);
}
