#pragma once

#include <cstdint>
#include <string>

/// An item as an endless list keeps it.
struct ITEMDATA {
    int32_t Index = 0;
    std::string ItemSprName;
};
