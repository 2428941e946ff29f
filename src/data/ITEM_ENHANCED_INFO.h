#pragma once

#include "data/ITEM_ENHANCED_RESOURCE_ITEM_INFO.h"
#include "data/Table.h"

/// How an item is enhanced, and with what.
struct ITEM_ENHANCED_INFO {
    int32_t mEnhanceType = 0;
    int32_t mEnchantItemIndex = 0; // the item
    int32_t mSpendSilverMoney = 0;
    Table<ITEM_ENHANCED_RESOURCE_ITEM_INFO> dicResourceItemInfo; // by item number

    void Read(TableReader& cell);

private:
    void GetEnhancedResourceItem(TableReader& cell, bool isProteced);
};
