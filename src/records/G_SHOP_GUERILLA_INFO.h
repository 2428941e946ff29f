#pragma once

#include "records/SHOP_GUERILLA_INFO.h"

/// The limited-time sales that the server has announced.
struct G_SHOP_GUERILLA_INFO : WireRecord<G_SHOP_GUERILLA_INFO> {
    engine::Array<SHOP_GUERILLA_INFO> mSHOP_GUERILLA_INFO_LIST;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSHOP_GUERILLA_INFO_LIST..., Size(24).Kept());
    }

    /// Unlike other records, both then share the sales' product lists.
    void Assign(const G_SHOP_GUERILLA_INFO& other);

    /// The place of the sale that is open, the first of several; -1 when none is.
    int GetActiveIndexNo() const;
};
