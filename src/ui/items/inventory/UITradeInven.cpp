#include "ui/items/inventory/UITradeInven.h"

#include "engine/base/Log.h"

int32_t UITradeInven::GetCurrInvenItemCnt() const {
    NOT_BUILT();
}

const tempInvenItemFactor* UITradeInven::GetItemData(int32_t) const {
    NOT_BUILT();
}
