/*
 * Holds one silver-shop product as three numbers, 12 bytes in a message.
 */
#pragma once

#include "records/Wire.h"

/// One product of the silver shop.
struct SHOP_SILVER_FACTOR : WireRecord<SHOP_SILVER_FACTOR> {
    int32_t mShopIndex = 0;
    int32_t mShopType = 0; // shop tab
    int32_t mItemIndex = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mShopIndex...);
        visit(self.mShopType...);
        visit(self.mItemIndex...);
    }

    // Tab and item keep their old values; mShopIndex alone is put back.
    void Initialize() { mShopIndex = 0; }
};
