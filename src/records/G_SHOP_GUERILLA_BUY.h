#pragma once

#include "records/SHOP_GUERILLA_BUY.h"

/// What the player has bought in limited-time sales.
struct G_SHOP_GUERILLA_BUY : WireRecord<G_SHOP_GUERILLA_BUY> {
    engine::Array<SHOP_GUERILLA_BUY> mSHOP_GUERILLA_BUY_LIST;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSHOP_GUERILLA_BUY_LIST..., Size(24).Kept());
    }

    /// What he has spent of a sale's limit.
    int GetCurrentTotalBuy(int32_t tSeqNo) const;
};
