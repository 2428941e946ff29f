#pragma once

#include <cstdint>

/// What the shops sell, and to whom.
namespace UtilitySetting {

/// A product that the table does not know is sold everywhere.
bool IsSoldOnThisServer(int32_t shopIndex);

/// Many products can be bought a few times only, until the limit begins anew.
struct LimitedPurchases {
    int32_t resets = 0; // when, in seconds since 1970
    int32_t count = 0;
    bool isKnown = false; // false for what was never bought
};
/// What the current character has bought of a product.
LimitedPurchases PurchasesOf(int32_t shopIndex);

} // namespace UtilitySetting
