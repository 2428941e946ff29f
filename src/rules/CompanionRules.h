#pragma once

#include <cstdint>

/// What kind of companion an item is.
class CompanionRules {
public:
    static bool Check_PhoenixPet(int32_t itemIndex);
};
