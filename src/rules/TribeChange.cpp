#include "rules/TribeChange.h"

#include "records/G_AVATAR_INFO.h"

#include <algorithm>

void UtilitySetting::JoinTribe(G_AVATAR_INFO& character, int32_t tribe,
                               const std::vector<ITEM_EXCHANGE_INFO>& sameThings) {
    constexpr int32_t vagabond = 4, known = 3;
    const int32_t from = character.mTribe[0] - 1;
    character.mTribe[1] = tribe == vagabond ? 1 : 0;
    if (tribe == vagabond)
        return;
    character.mTribe[0] = tribe;
    if (from < 0 || from >= known)
        return;
    const auto exchange = [&](ITEM_FACTOR& item) {
        const auto same = std::ranges::find(sameThings, item.mIndex,
                                            [&](const ITEM_EXCHANGE_INFO& row) { return row.mItemIndex[from]; });
        if (same != sameThings.end())
            item.mIndex = same->mItemIndex[tribe - 1];
    };
    exchange(character.mWeaponInfo);
    for (engine::Array<ITEM_FACTOR>* const held :
         {&character.mEquipInfo, &character.mInventoryInfo, &character.mTradeInfo})
        std::ranges::for_each(*held, exchange);
}
