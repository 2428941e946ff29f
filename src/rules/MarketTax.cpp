#include "rules/MarketTax.h"

#include "data/Items.h"

#include <cmath>

int64_t UtilitySetting::MarketTax(int32_t itemIndex, int32_t price) {
    constexpr int64_t parts = 1000000; // rates are decimal numbers: as they are kept, 3 % of 100 would be less than 3
    return price * std::llround(ItemTable().GET_ITEM_TAX_RATE(itemIndex) * double(parts)) / parts;
}
