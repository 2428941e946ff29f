/*
 * Wraps the gold shop's products, an array sized 300, as one record that a visitor can walk.
 */
#pragma once

#include "records/SHOP_GOLD_FACTOR.h"

/// All products of the gold shop.
struct G_SHOP_GOLD_INFO : WireRecord<G_SHOP_GOLD_INFO> {
    engine::Array<SHOP_GOLD_FACTOR> mShopGoldInfo;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mShopGoldInfo..., Size(300));
    }
};
