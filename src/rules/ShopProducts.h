#pragma once

#include "engine/base/DateTime.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

struct SHOP_GOLD_FACTOR;
struct SHOP_SILVER_FACTOR;

/// What the shop sells behind its doors for silver, gold and events, and to whom: whether a product is offered is
/// decided here alone. Guilds and castles have shops of their own.
namespace UtilitySetting {

/// The items in one list of the silver shop, of what the server lists, for the current character.
std::vector<int32_t> SilverShopOffers(std::span<const SHOP_SILVER_FACTOR> listed, int32_t list);

// The gold shop and the event shop

bool IsEventProduct(int32_t shopType);
/// Whether the server lists it for the current character.
bool IsForCharacter(const SHOP_GOLD_FACTOR& product);
/// Of what is for him, what this server sells in one tab of the gold shop. Gold for real money gives more when it is
/// bought for the first time: until then another product takes its place.
std::vector<SHOP_GOLD_FACTOR> GoldShopOffers(std::span<const SHOP_GOLD_FACTOR> listed, int32_t tab);
std::vector<SHOP_GOLD_FACTOR> EventShopOffers(std::span<const SHOP_GOLD_FACTOR> listed);
/// The place of its flag among those of the account; -1 for what costs the same each time.
int32_t PlaceOfFirstPurchase(int32_t shopIndex);
/// Notes that such gold was bought; false for any other product.
bool TakeFirstPurchase(int32_t shopIndex);
/// Whether the gold shop has it, too.
bool IsSoldForGold(int32_t item);
/// What a piece costs in the gold shop where that is least; infinite for what it hasn't.
double LeastGoldFor(int32_t item);
/// What so many cost there; 0 for what silver buys, too.
int32_t GoldToReplace(int32_t item, int32_t amount);
/// Whether the shops leave the product out.
bool CheckProductAddSkip(int32_t shopIndex);

/// What is sold for real money.
struct MoneyProduct {
    /// The server names the first four so.
    enum Goods : int32_t { Gold = 1, DungeonTime, DungeonPass, DailyGold, SpecialOffer, SmallPackage, LargePackage };

    int32_t shopIndex;
    std::string_view id; // in the stores
    Goods goods;
    int32_t amount;              // of gold, minutes or days
    bool asksForChannel = false; // the player chooses how to pay for it
};
// Null for any other product
const MoneyProduct* FindMoneyProduct(int32_t shopIndex);
const MoneyProduct* FindMoneyProduct(std::string_view id);

/// Many products can be bought a few times only, until the limit begins anew.
struct LimitedPurchases {
    engine::TimeSpan wait; // until then
    int32_t count = 0;     // since it last began anew
    bool isKnown = false;  // false for what was never bought
};
/// What the current character has bought of a product.
LimitedPurchases PurchasesOf(int32_t shopIndex);

} // namespace UtilitySetting
