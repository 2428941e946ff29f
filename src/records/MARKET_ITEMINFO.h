#pragma once

#include "records/ITEM_FACTOR.h"

/// One offer of the player market.
struct MARKET_ITEMINFO : WireRecord<MARKET_ITEMINFO> {
    int32_t mMarketInfoIndex = 0; // the number of the offer
    int32_t mState = 0;
    std::string mSeller;
    ITEM_FACTOR mItemFactor;
    int32_t mGoldMoney = 0;
    int32_t mSilverMoney = 0;
    int32_t mPeriod = 0; // until then it is offered, in seconds since 1970
    std::string mBuyer;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mMarketInfoIndex...);
        visit(self.mState...);
        visit(self.mSeller..., Text(21));
        visit(self.mItemFactor...);
        visit(self.mGoldMoney...);
        visit(self.mSilverMoney...);
        visit(self.mPeriod...);
        visit(self.mBuyer..., Text(21));
    }

    /// Unlike other records, both offers then share the item's sockets.
    void Assign(const MARKET_ITEMINFO& other) { *this = other; }
};
