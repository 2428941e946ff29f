#pragma once

#include <cstdint>

/// An item set that a character wears.
struct G_AVATAR_SET_INFO {
    int32_t mSetKey = 0;
    int32_t mSetAmount = 0; // pieces worn
    int32_t mSetEffect = 0; // the special option that they give
};
