/*
 * Decides which products of the silver, gold and event shops the current character is offered, and
 * keeps the tables of what is sold for real money. Silver lists are built by running rules over
 * the server's list. For gold and events, IsForCharacter judges a single product, while
 * GoldShopOffers and EventShopOffers select by server and do not call it, so their input should
 * have passed it before. Gold for real money also depends on the account's flags in mFirstBuyGold,
 * which TakeFirstPurchase sets and GoldShopOffers reads through OfferedGold.
 */
#include "rules/ShopProducts.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/PotionKind.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/SHOP_GOLD_FACTOR.h"
#include "records/SHOP_SILVER_FACTOR.h"
#include "rules/CurrentCharacter.h"
#include "rules/ShopPrices.h"
#include "rules/SiegeFlags.h"
#include "rules/Times.h"
#include "rules/Wearing.h"

#include <cmath>

using namespace UtilitySetting;

namespace {

using enum MoneyProduct::Goods;

// Shop numbers and store ids must both stay unique, because Find returns the first match.
// CanBePaid refuses a product for real money that has no row here.
constexpr MoneyProduct ForMoney[] = {
    {10101, "vardelm_1000", Gold, 100},         {10102, "vardelm_1001", Gold, 550},
    {10103, "vardelm_1002", Gold, 1400},        {10105, "vardelm_1003", Gold, 2200},
    {10106, "vardelm_1004", Gold, 4500},        {10107, "vardelm_1005", Gold, 5500},
    {10014, "vardelm_1006", Gold, 200},         {10016, "vardelm_1007", Gold, 1100},
    {10018, "vardelm_1008", Gold, 2800},        {10015, "vardelm_1009", Gold, 4400},
    {10017, "vardelm_1010", Gold, 9000},        {10020, "vardelm_1011", Gold, 11000},
    {10108, "vardelm_1012", Gold, 18000, true}, {10109, "vardelm_1013", Gold, 36500, true},
    {10021, "vardelm_1014", Gold, 36000, true}, {10022, "vardelm_1015", Gold, 73000, true},
    {10012, "vardelm_2000", DailyGold, 20},     {10013, "vardelm_2001", SpecialOffer, 1},
    {12017, "vardelm_2002", SmallPackage, 5},   {12016, "vardelm_2003", LargePackage, 50},
    {10009, "vardelm_5000", DungeonPass, 10},   {10010, "vardelm_5001", DungeonPass, 20},
    {10011, "vardelm_5002", DungeonPass, 30},   {10006, "vardelm_5003", DungeonTime, 100},
    {10007, "vardelm_5004", DungeonTime, 200},  {10008, "vardelm_5005", DungeonTime, 300},
};

/// In the order of the flags that tell which were bought.
struct FirstPurchase {
    int32_t product, first;
};
// The place in this table is the index into mFirstBuyGold, so reordering it would mix up the
// flags. By ForMoney, each first purchase gives twice the gold of its regular product, such as 200
// for 10014 against 100 for 10101.
constexpr FirstPurchase FirstPurchases[] = {{10101, 10014}, {10102, 10016}, {10103, 10018}, {10105, 10015},
                                            {10106, 10017}, {10107, 10020}, {10108, 10021}, {10109, 10022}};

// The field to compare is a parameter, so one search serves both shop numbers and ids. The pointer
// leads into a constant table and stays valid.
template <class Key> const MoneyProduct* Find(Key MoneyProduct::*field, Key key) {
    const auto* found = std::ranges::find(ForMoney, key, field);
    return found == std::end(ForMoney) ? nullptr : found;
}

/// Some sets of the event shop belong to a tribe.
bool IsSetOfOwnTribe(int32_t shopIndex) {
    constexpr int32_t first = 30018, tribes[] = {1, 2, 3, 1, 1, 2, 2, 3, 3};
    const int32_t place = shopIndex - first;
    // Products outside the nine numbers are open to everyone. 30023 is at place 5 and belongs to
    // tribe 2; a character whose tribe is none of 1 to 3 gets none of the nine.
    return place < 0 || place >= int32_t(std::size(tribes)) || tribes[place] == GET_CURRENT_AVATAR().mTribe[0];
}

/// One that the table does not know is sold everywhere.
bool IsSoldOnThisServer(int32_t shopIndex) {
    const GOLD_SHOP_DATA* product = std::as_const(Data().mGOLDSHOP_DATA).Find(shopIndex);
    return !product || std::ranges::count(product->mServerInfo, Global().SelectRealServerNumber) > 0;
}

constexpr int32_t RealMoney = 1;

bool IsGoldForMoney(const SHOP_GOLD_FACTOR& product) {
    constexpr int32_t goldCoins = 3;
    return product.mShopType == 0 && product.mPointType == RealMoney && product.mItemIndex == goldCoins;
}

/// No store takes money for what it does not know.
bool CanBePaid(const SHOP_GOLD_FACTOR& product) {
    return product.mPointType != RealMoney || FindMoneyProduct(product.mShopIndex);
}

/// Null for gold that is not offered that way, and when the server does not list the other.
const SHOP_GOLD_FACTOR* OfferedGold(int32_t listed, std::span<const SHOP_GOLD_FACTOR> products) {
    const auto known = std::ranges::find(FirstPurchases, listed, &FirstPurchase::product);
    if (known == std::end(FirstPurchases))
        return nullptr;
    // 10102 is at place 1: while flag 1 is 0, the product 10016 is looked up instead, and
    // afterwards 10102 itself. A first purchase that is listed under its own number is not found
    // above and gives null, so it does not show up a second time.
    const bool isBought = Global().mFirstBuyGold[int(known - FirstPurchases)] != 0;
    // The result points into the given list and is good only as long as that list is.
    const auto offered = std::ranges::find(products, isBought ? listed : known->first, &SHOP_GOLD_FACTOR::mShopIndex);
    return offered == products.end() ? nullptr : &*offered;
}

/// A product without an item ends the list.
std::span<const SHOP_GOLD_FACTOR> UpToEnd(std::span<const SHOP_GOLD_FACTOR> listed) {
    return {listed.begin(), std::ranges::find(listed, 0, &SHOP_GOLD_FACTOR::mItemIndex)};
}

// What each list of the silver shop admits. Some go through all things several times, so that one kind follows another.

using Rule = bool (*)(const SHOP_SILVER_FACTOR& product);

// The parameter is a column of the table, and the tribe chooses the row. A tribe other than 2 and
// 3 is treated as 1, which keeps the index within the table.
template <int kind> bool IsOwnWeapon(const SHOP_SILVER_FACTOR& product) {
    constexpr int32_t kinds[][3] = {{13, 14, 15}, {17, 16, 18}, {19, 20, 21}}; // by tribe
    const int32_t own = GET_CURRENT_AVATAR().mTribe[0], tribe = own == 2 || own == 3 ? own : 1;
    return HowWorn(product.mItemIndex) == WornAs::Weapon &&
           ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(product.mItemIndex) == kinds[tribe - 1][kind];
}
template <WornAs how> bool IsOwnArmour(const SHOP_SILVER_FACTOR& product) {
    // The item table numbers the wearers one higher than the tribes, so tribe 3 looks for 4. A
    // tribe outside 1 to 4 falls back to 2, the wearer for tribe 1.
    const int32_t own = GET_CURRENT_AVATAR().mTribe[0], wearer = own >= 1 && own <= 4 ? own + 1 : 2;
    return HowWorn(product.mItemIndex) == how &&
           ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(product.mItemIndex) == wearer;
}
template <int32_t first, int32_t last> bool IsPotion(const SHOP_SILVER_FACTOR& product) {
    const int32_t kind = ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(product.mItemIndex);
    // Both ends of the range belong to it. The item must also be one that is not worn, so
    // equipment cannot pass by its potion type alone.
    return HowWorn(product.mItemIndex) == WornAs::NotWorn && kind >= first && kind <= last;
}
constexpr Rule GivesLife = IsPotion<PotionKind::SmallLife, PotionKind::Life>;
constexpr Rule GivesMana = IsPotion<PotionKind::SmallMana, PotionKind::Mana>;
constexpr Rule GivesMuchLife = IsPotion<PotionKind::GreatLife, PotionKind::GreatLife>;
bool IsOther(const SHOP_SILVER_FACTOR& product) {
    return product.mShopType == 6;
}
bool IsRecipe(const SHOP_SILVER_FACTOR& product) {
    return Data().mRECIPE_INFO.Has(product.mItemIndex);
}

// The row is the number of the list, so the empty row for gold has to stay, or recipes would move
// to another list. Places that are not filled are null.
constexpr Rule SilverLists[][3] = {{IsOwnWeapon<0>},
                                   {IsOwnWeapon<1>},
                                   {IsOwnWeapon<2>},
                                   {IsOwnArmour<WornAs::Clothes>},
                                   {IsOwnArmour<WornAs::Gloves>},
                                   {IsOwnArmour<WornAs::Boots>},
                                   {GivesLife, GivesMana},
                                   {GivesMana},
                                   {GivesMuchLife},
                                   {GivesLife, GivesMana, IsOther},
                                   {}, // gold, which the shop does not sell
                                   {IsRecipe}};

} // namespace

std::vector<int32_t> UtilitySetting::SilverShopOffers(std::span<const SHOP_SILVER_FACTOR> listed, int32_t list) {
    std::vector<int32_t> items;
    // A list number outside the table gives an empty result.
    if (list >= 0 && list < int32_t(std::size(SilverLists)))
        for (const Rule admits : SilverLists[list])
            for (const SHOP_SILVER_FACTOR& product : listed)
                if (admits && admits(product))
                    items.push_back(product.mItemIndex);
    return items;
}

bool UtilitySetting::IsEventProduct(int32_t shopType) {
    return shopType == 3 || shopType == 4;
}

bool UtilitySetting::IsForCharacter(const SHOP_GOLD_FACTOR& product) {
    // Event products are checked for their tribe, all others for the siege flags; the tests before
    // that apply to both.
    return product.mItemIndex != 0 && CanBePaid(product) && !CheckProductAddSkip(product.mShopIndex) &&
           (IsEventProduct(product.mShopType) ? IsSetOfOwnTribe(product.mShopIndex)
                                              : CheckGuildSiegeFlagItem(product.mItemIndex));
}

std::vector<SHOP_GOLD_FACTOR> UtilitySetting::GoldShopOffers(std::span<const SHOP_GOLD_FACTOR> listed, int32_t tab) {
    std::vector<SHOP_GOLD_FACTOR> offers;
    for (const SHOP_GOLD_FACTOR& product : UpToEnd(listed)) {
        const SHOP_GOLD_FACTOR* offer = IsGoldForMoney(product) ? OfferedGold(product.mShopIndex, listed) : &product;
        // The tab is compared with the listed product, the server with the offer that may have
        // taken its place. Without an offer the product is left out.
        if (product.mShopType == tab && offer && IsSoldOnThisServer(offer->mShopIndex))
            offers.push_back(*offer);
    }
    return offers;
}

std::vector<SHOP_GOLD_FACTOR> UtilitySetting::EventShopOffers(std::span<const SHOP_GOLD_FACTOR> listed) {
    std::vector<SHOP_GOLD_FACTOR> offers;
    // Neither the shop type nor the first purchase is looked at here: whatever stands before the
    // end of the list and is sold on this server is taken, in its order.
    std::ranges::copy_if(UpToEnd(listed), std::back_inserter(offers), IsSoldOnThisServer,
                         &SHOP_GOLD_FACTOR::mShopIndex);
    return offers;
}

int32_t UtilitySetting::PlaceOfFirstPurchase(int32_t shopIndex) {
    // Searches the numbers of the first purchases, not the regular ones: 10016 gives 1, while
    // 10102 gives -1.
    const auto* first = std::ranges::find(FirstPurchases, shopIndex, &FirstPurchase::first);
    return first == std::end(FirstPurchases) ? -1 : int32_t(first - FirstPurchases);
}

bool UtilitySetting::TakeFirstPurchase(int32_t shopIndex) {
    const int32_t place = PlaceOfFirstPurchase(shopIndex);
    // The test also keeps -1 from being used as an index. Once the flag is set, OfferedGold turns
    // to the regular product.
    if (place != -1)
        Global().mFirstBuyGold[place] = 1;
    return place != -1;
}

bool UtilitySetting::IsSoldForGold(int32_t item) {
    return std::ranges::any_of(std::as_const(Data().mGOLDSHOP_DATA), [&](const auto& product) {
        return product.second.mItemIndex == item && product.second.mPointType != RealMoney;
    });
}

double UtilitySetting::LeastGoldFor(int32_t item) {
    // Starts at infinity, so the first match replaces it, and an item without a match keeps it.
    double least = HUGE_VAL;
    // Goes through the whole product table, not the server's list, so neither tab nor character
    // matters. A count of 0 is skipped because the price is divided by it.
    for (const auto& [number, product] : std::as_const(Data().mGOLDSHOP_DATA))
        if (product.mItemIndex == item && product.mPointType != RealMoney && product.mBuyCount > 0) {
            const int32_t price =
                GetDisCountGuerillaItemPrice(product.mBuyCost, product.mPointType, product.mDiscountRate);
            // Compares prices per piece, as products hold different amounts: 300 gold less 20
            // percent for 10 pieces is 240 / 10, so 24 each. Dividing as double keeps fractions of
            // a gold coin.
            least = std::min(least, double(price) / product.mBuyCount);
        }
    return least;
}

int32_t UtilitySetting::GoldToReplace(int32_t item, int32_t amount) {
    const double gold = LeastGoldFor(item);
    const bool needsGold = ItemTable().GET_BUY_COST_WITH_ITEM_DATA(item) <= 0 && std::isfinite(gold);
    // An infinite price has been ruled out before this conversion, as no integer can hold it. The
    // fraction is dropped after multiplying: 3 pieces at 2.5 come to 7.
    return needsGold ? int32_t(gold * amount) : 0;
}

bool UtilitySetting::CheckProductAddSkip(int32_t shopIndex) {
    // The numbers to leave out stand in the scales of contents entry 100001, so the table decides
    // and not the code.
    return std::ranges::count(Contents().GET_CONTENTS_DATA(100001).mScales, shopIndex) > 0;
}

const MoneyProduct* UtilitySetting::FindMoneyProduct(int32_t shopIndex) {
    return Find(&MoneyProduct::shopIndex, shopIndex);
}

const MoneyProduct* UtilitySetting::FindMoneyProduct(std::string_view id) {
    return Find(&MoneyProduct::id, id);
}

LimitedPurchases UtilitySetting::PurchasesOf(int32_t shopIndex) {
    const engine::Array<int32_t>& rows = GET_CURRENT_AVATAR().mBuyCashItemInfo;
    // Each row holds the shop number, the time from which the wait is worked out, and the count.
    // The first row with the number is used.
    for (int row = 0; row < rows.Length(0); ++row)
        if (rows(row, 0) == shopIndex) {
            const TimeSpan wait = SetRemainTime(rows(row, 1));
            // When the wait is over, the stored count no longer applies and is given as 0, while
            // isKnown stays true because the product was bought before.
            return {.wait = wait, .count = wait > TimeSpan() ? rows(row, 2) : 0, .isKnown = true};
        }
    return {};
}
