#pragma once

#include "ui/items/lists/BagInGroups.h"

/// The bag for trades, without what is locked.
class UITradeScrollView_New : public BagInGroups {
public:
    UITradeScrollView_New();

    /// The group of a place where things are worn. Tabs give 5, 2, 8, 15 for all else, and 16.
    void SetCurrSelectItemTypeSort(int32_t currSlotIndex);
    void OnDeactive_AllCheckerItem() { OnDeselectAll(); }

    static void Describe(Description& d);

private:
    bool Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const override;
};
