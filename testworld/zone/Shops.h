#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace testworld {

struct Topic;
struct Zone;

struct ShopState {
    std::map<int32_t, int32_t> sold; // pieces of each stock
    int32_t sale = 0;                // the number of the limited-time sale; 0 before the first
    double saleBegins = 0, saleLasts = 0;
    std::map<int32_t, int32_t> boughtInSale;
    std::map<int32_t, int32_t> takenForPoints; // of reached levels
};

/// The shops for silver and gold, what there is for a while only, and a limited-time sale.
extern const Topic Selling;

constexpr int32_t SilverForGold = 100; // what it is worth between players

/// What the shops for silver and gold ask for a piece, wherever it is cheaper; infinity for what they don't have.
double GoldForPiece(int32_t item);

/// Whether the character has bought a limited product as often as he may, for now.
bool IsUsedUp(Zone& zone, int32_t product, int32_t allowed);
void CountPurchase(Zone& zone, int32_t product);

/// Hands over what the limited-time sale sells for real money, by the payment service's name for it. False for anything
/// else.
bool DeliverFromSale(Zone& zone, const std::string& product);

} // namespace testworld
