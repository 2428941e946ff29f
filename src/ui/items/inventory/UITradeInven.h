#pragma once

#include "engine/Engine.h"
#include "ui/items/inventory/tempInvenItemFactor.h"

/// The items of the bag that may be traded.
class UITradeInven : public Component {
public:
    int32_t GetCurrInvenItemCnt() const;
    /// Null for an index outside the list.
    const tempInvenItemFactor* GetItemData(int32_t index) const;
};
