#pragma once

#include "data/MARKET_CLASS_TYPE.h"
#include "records/ITEM_FACTOR.h"

/// An item with its price.
struct MARKET_ITEMFACTOR {
    ITEM_FACTOR mItemFactor;
    int32_t mRemainTime = 0;
    int32_t mGoldMoney = 0, mSilverMoney = 0;

    void Initialize() { mItemFactor.mIndex = 0; }
    /// Only the item's number and amount, and what it costs.
    void Assign(const MARKET_ITEMFACTOR& other) {
        mItemFactor.mIndex = other.mItemFactor.mIndex;
        mItemFactor.mDuplication = other.mItemFactor.mDuplication;
        mRemainTime = other.mRemainTime;
        mGoldMoney = other.mGoldMoney;
        mSilverMoney = other.mSilverMoney;
    }
};

/// The same with what the market is searched by.
struct MarketItemInfo {
    int32_t SlotIndex = 0;
    int32_t TribeType = 0, GradeType = 0;
    MARKET_CLASS_TYPE InvenType = MARKET_CLASS_TYPE::ETC;
    int32_t SubClassType = 0;
    int32_t Level = 0;
    MARKET_ITEMFACTOR marketItemFactor;
};
