#pragma once

#include "ui/items/lists/BagInGroups.h"

/// What the blacksmith can take to the next tier, or, with a stone, beyond its own.
class UISinItemUpgradeScrollView : public BagInGroups {
public:
    UISinItemUpgradeScrollView() : BagInGroups(E_UI_DETAIL_TYPE::E_INVEN_SIN_UPGRADE) {}
    void FindCanUpgradeItem() { FindCanTranscendenceItem(0); }
    void FindCanTranscendenceItem(int32_t stoneIndex);
    /// Of what the own character wears, the first that he could; empty when there is none. The list has only the bag.
    ITEM_FACTOR FindWorn() const;

    static void Describe(Description& d);

private:
    bool Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const override;
    std::array<int32_t, 3> Rank(const TempInvenItemData& row) const override;

    int32_t stone = 0; // 0 for upgrades
};
