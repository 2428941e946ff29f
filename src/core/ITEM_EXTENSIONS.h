#pragma once

#include <cstdint>

/// Rules of single items.
class ITEM_EXTENSIONS {
public:
    /// What the bosses of a field raid leave.
    static bool Check_FieldRaidRewardType(int32_t itemIndex) {
        return (itemIndex >= 2098 && itemIndex <= 2103) || (itemIndex >= 2189 && itemIndex <= 2194);
    }
};
