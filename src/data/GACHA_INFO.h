#pragma once

#include "data/GACHA_ITEM_INFO.h"

/// A box, and all that it may hold.
struct GACHA_INFO {
    int32_t mIndex = 0;
    std::vector<int32_t> mSequence; // numbers under which the rewards stand
    std::vector<GACHA_ITEM_INFO> mRewardItems;

    std::vector<GACHA_ITEM_INFO> RewardsFor(int32_t tribe) const {
        std::vector<GACHA_ITEM_INFO> rewards = mRewardItems;
        std::erase_if(rewards, [&](const auto& reward) { return reward.mTribe != 0 && reward.mTribe != tribe; });
        return rewards;
    }
};
