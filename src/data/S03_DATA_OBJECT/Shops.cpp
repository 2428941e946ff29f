/*
 * Loads the shop tables, each with its own CSV description, and looks up their rows. Gold and
 * castle shop rows are found by their index, guild shop rows by the item they sell. It also
 * decides whether a store's product ID belongs to a guerilla shop row on the device's platform.
 */
#include "data/GOLD_SHOP_DATA.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/PACKAGE_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "data/SHOP_PRODUCT_DATA.h"
#include "engine/device/Device.h"

// In both messages {0} stands for the index.
void S03_DATA_OBJECT::LOAD_SHOP_GUERILLA_INFO_CSV() {
    Load(mSHOP_GUERILLA_DATA, {.name = "SHOP_GUERILLA_PRODUCT_INFO",
                               .width = 15,
                               .loader = "LOAD_SHOP_EVENT_INFO_CSV",
                               .optional = true,
                               .common = true,
                               .tooLow = "{1} Invalid index({0})!!",
                               .taken = "{1} Index({0}) is already exist!!"});
}

void S03_DATA_OBJECT::LOAD_GOLDSHOP_INFO_FROM_CSV() {
    Load(mGOLDSHOP_DATA, {.name = "SHOP_GOLD_INFO", .width = 15, .loader = "LOAD_GOLDSHOP_INFO_FROM_CSV"});
}

void S03_DATA_OBJECT::LOAD_PACKAGE_INFO_FROM_CSV() {
    Load(mPACKAGE_DATA, {.name = "PACKAGE_INFO", .width = 22, .loader = "LOAD_PACKAGE_INFO_FROM_CSV"});
}

void S03_DATA_OBJECT::LOAD_GUILDSHOP_INFO_FROM_CSV() {
    Load(mGUILDSHOP_DATA, {.name = "SHOP_GUILD_INFO", .width = 11});
}

void S03_DATA_OBJECT::LOAD_SHOP_CASTLE_INFO_FROM_CSV() {
    Load(mSHOP_CASTLE_DATA,
         {.name = "SHOP_CASTLE_INFO", .width = 14, .loader = "LOAD_SHOP_CASTLE_INFO_FROM_CSV", .repeatFails = true});
}

void S03_DATA_OBJECT::LOAD_SHOP_PRODUCT_INFO_CSV() {
    Load(mSHOP_PRODUCT_DATA, {.name = "SHOP_PRODUCT_INFO",
                              .width = 5,
                              .optional = true,
                              .tooLow = "{1} Invalid index({0})!!",
                              .taken = "{1} Index({0}) is already exist!!"});
}

const GOLD_SHOP_DATA& S03_DATA_OBJECT::GET_GOLD_SHOP_DATA(int32_t shopItemIndex) const {
    return mGOLDSHOP_DATA.Get(shopItemIndex);
}

// A negative index gives -1 without touching the table, while 0 is looked up like any other.
// Callers have to test for -1 before they treat the result as a price.
int32_t S03_DATA_OBJECT::GET_COST_FROM_GOLDSHOP_INFO(int32_t shopItemIndex) const {
    return shopItemIndex < 0 ? -1 : mGOLDSHOP_DATA.Get(shopItemIndex).mBuyCost;
}

// Follows the same rule as the cost: -1 for a negative index.
int32_t S03_DATA_OBJECT::GET_NEWSYMBOL_FROM_GOLDSHOP_INFO(int32_t shopItemIndex) const {
    return shopItemIndex < 0 ? -1 : mGOLDSHOP_DATA.Get(shopItemIndex).mNewSymbol;
}

const GUILD_SHOP_DATA& S03_DATA_OBJECT::GET_GUILD_SHOP_DATA(int32_t itemIndex) const {
    const auto found = std::ranges::find(mGUILDSHOP_DATA, itemIndex, &GUILD_SHOP_DATA::mItemIndex);
    return found == mGUILDSHOP_DATA.end() ? Table<GUILD_SHOP_DATA>::Missing() : *found;
}

const SHOP_CASTLE_DATA& S03_DATA_OBJECT::GET_SHOP_CASTLE_DATA(int32_t index) const {
    return mSHOP_CASTLE_DATA.Get(index);
}

// A row carries one product ID for each store, and only that of the running platform counts. On
// other platforms nothing matches.
bool SHOP_GUERILLA_DATA::CheckisProductID(std::string_view productID) const {
    switch (engine::DevicePlatform()) {
    case engine::Platform::Iphone:
        return productID == AppStrore_ProductID;
    case engine::Platform::Android:
        return productID == MyCard_ProductID;
    default:
        return false;
    }
}
