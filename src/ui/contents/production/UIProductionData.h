#pragma once

#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"

#include <vector>

/// Something that can be produced, what it takes, and what may come of it.
struct UIProductionData {
    ITEM_PRODUCT_INFO m_itemProductInfo;
    std::vector<ITEM_PRODUCT_INFO_RATE> m_itemInfoRate;
    std::vector<ITEM_PRODUCT_INFO_RES> m_itemInfoRes;
};
