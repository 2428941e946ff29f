#pragma once

#include "ui/items/lists/BagInGroups.h"

/// The bag for the market, without what cannot be sold there.
class UIMarketInvenScrollview : public BagInGroups {
public:
    UIMarketInvenScrollview();

    void SetCurrSelectItemTypeSort(INVEN_TYPE invenType) { ShowGroup(invenType); }

    static void Describe(Description& d);

private:
    bool Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const override;
};
