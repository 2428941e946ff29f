/*
 * Reads one enhancement from its row: first the plain numbers, then two cells of items, which end
 * up in one table and differ only by their isProteced flag.
 */
#include "data/ITEM_ENHANCED_INFO.h"

#include "engine/base/Failure.h"
#include "engine/base/Text.h"

using namespace engine;

void ITEM_ENHANCED_INFO::Read(TableReader& cell) {
    cell.Lenient(mEnhanceType, mEnchantItemIndex);
    cell.Skip(2);
    cell.Lenient(mSpendSilverMoney);
    // The plain items come in the column before the protecting ones, so these two calls cannot be
    // swapped.
    GetEnhancedResourceItem(cell, false);
    GetEnhancedResourceItem(cell, true);
}

/// A cell of items and their amounts: 7001^3|7002^1.
void ITEM_ENHANCED_INFO::GetEnhancedResourceItem(TableReader& cell, bool isProteced) {
    std::string list;
    cell(list);
    // An empty cell is allowed and adds nothing.
    if (list.empty())
        return;
    for (const std::string& part : Split(list, '|')) {
        const std::vector<std::string> numbers = Split(part, '^');
        if (numbers.size() < 2)
            cell.Fail("lacks an amount");
        try {
            const int32_t item = ParseInt(numbers[0]);
            dicResourceItemInfo.Add(item, {isProteced, item, ParseInt(numbers[1])});
        } catch (const Failure&) {
            cell.Fail("is no list of items and amounts");
        }
    }
}
