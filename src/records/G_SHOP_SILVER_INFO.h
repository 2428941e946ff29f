/*
 * Wraps the silver shop's products, an array sized 300, as one record that a visitor can walk.
 */
#pragma once

#include "records/SHOP_SILVER_FACTOR.h"

/// All products of the silver shop.
struct G_SHOP_SILVER_INFO : WireRecord<G_SHOP_SILVER_INFO> {
    engine::Array<SHOP_SILVER_FACTOR> mShopSilverInfo;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mShopSilverInfo..., Size(300));
    }
};
