#pragma once

#include "records/Wire.h"

/// What the player has bought of one product in a limited-time sale.
struct SHOP_GUERILLA_BUY : WireRecord<SHOP_GUERILLA_BUY> {
    int32_t mSeqNo = 0;
    std::string mID;
    int32_t mSHOP_GUERILLA_SEQNO = 0; // the sale
    int32_t mSHOP_GUERILLA_PRODUCT_INFO_INDEX = 0;
    int32_t mBuyCount = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mID..., Text(101));
        visit(self.mSHOP_GUERILLA_SEQNO...);
        visit(self.mSHOP_GUERILLA_PRODUCT_INFO_INDEX...);
        visit(self.mBuyCount...);
    }

    void Initialize() { *this = {}; }
};
