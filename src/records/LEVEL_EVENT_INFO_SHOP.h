#pragma once

#include "records/Wire.h"

/// How often the player has bought one product of the level-event shop.
struct LEVEL_EVENT_INFO_SHOP : WireRecord<LEVEL_EVENT_INFO_SHOP> {
    int32_t mSeqNo = 0;
    int32_t mShopIndex = 0;
    int32_t mBuyCount = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mShopIndex...);
        visit(self.mBuyCount...);
    }

    void Initialize() { *this = {}; }
};
