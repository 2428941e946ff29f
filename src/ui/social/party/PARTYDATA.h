#pragma once

#include <cstdint>

/// A row of the list of parties.
struct PARTYDATA {
    int32_t Index = 0;
};
