#pragma once

#include "records/Wire.h"

/// One product of a limited-time sale.
struct SHOP_GUERILLA_ITEM_INFO : WireRecord<SHOP_GUERILLA_ITEM_INFO> {
    int32_t mSHOP_GUERILLA_PRODUCT_INFO_INDEX = 0; // key of the product table; 0: none in this place
    int32_t mBuyCount = 0;                         // how many one player may buy; 50000 and more: any number

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSHOP_GUERILLA_PRODUCT_INFO_INDEX...);
        visit(self.mBuyCount...);
    }

    void Initialize() { *this = {}; }

    /// How many more the player may buy in that sale; negative when he has bought too many.
    int GetLeftAmount(int32_t tSeqNo) const;
};
