#pragma once

#include <cstdint>
#include <string>

enum class SHOP_ITEM_TYPE : int32_t;
struct SHOP_GOLD_FACTOR;

/// Prices and discounts of shops.
namespace UtilitySetting {

// What the player pays. A cost type of 1 is real money, which nothing makes cheaper.
int32_t GetDisCountGoldShopItemPrice(int32_t shoptype, int32_t price, int32_t costType, int32_t discountRate);
int32_t GetDisCountGoldShopItemPrice(const SHOP_GOLD_FACTOR& shopfactor);
int32_t GetDisCountGuerillaItemPrice(int32_t price, int32_t costType, int32_t discountRate);
// How such a price is written. It is not reduced again.
std::string GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, SHOP_ITEM_TYPE type);
std::string GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, int32_t costType);
std::string GetDisCountGuerillaItemPriceName(int32_t price, int32_t type, int32_t discountRate);
/// The gold in a row of the silver page's former list; -1 for a row that it did not have.
int32_t GoldOfRow(int32_t row);
/// The text that stands at prices in real money.
int32_t GetCostType();

} // namespace UtilitySetting
