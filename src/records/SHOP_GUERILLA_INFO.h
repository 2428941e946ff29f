#pragma once

#include "records/SHOP_GUERILLA_ITEM_INFO.h"

/// One limited-time sale. It is open from its first second through its last.
struct SHOP_GUERILLA_INFO : WireRecord<SHOP_GUERILLA_INFO> {
    int32_t mSeqNo = 0;        // 0: no sale in this place
    int32_t mStartTimeSec = 0; // UTC
    int32_t mEndTimeSec = 0;
    int32_t mLimitBuyCost = 0; // what one player may spend
    engine::Array<SHOP_GUERILLA_ITEM_INFO> mSHOP_GUERILLA_ITEM_INFO_LIST;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mStartTimeSec...);
        visit(self.mEndTimeSec...);
        visit(self.mLimitBuyCost...);
        visit(self.mSHOP_GUERILLA_ITEM_INFO_LIST..., Size(36).Kept());
    }

    void Initialize() {
        WireRecord::Initialize();
        mSeqNo = mStartTimeSec = mEndTimeSec = mLimitBuyCost = 0;
    }

    bool CheckShopTimeActive() const;
    /// What the player may still spend; negative when he has spent too much.
    int GetLimitBuyCost() const;
    /// Whether what is left to spend suffices for one more.
    bool CheckCanMoreBuy(int32_t wantProductID) const;
    /// Whether it sells anything that counts against the limit.
    bool CheckActiveLimitBuyLb() const;
    /// How many of a product the player may still buy.
    int GetLeftAmount(int32_t tProductID) const;
};
