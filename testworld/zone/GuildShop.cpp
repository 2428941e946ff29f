/*
 * Decides whether the player's guild sells him an item, and settles the bargain if it does.
 * BuyFromGuild weighs the conditions, puts the item into his bag, then has Take charge the purse
 * that PurseFor picks. A purchase with a limit is counted last, so a refused one uses up nothing
 * of it.
 */
#include "testworld/zone/GuildShop.h"

#include "data/GUILD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Tiers.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Cost : int32_t { GuildPoints = 3, Gold = 4 }; // all else costs the player's own points

/// What it is paid from.
int32_t& PurseFor(Zone& zone, G_GUILD_INFO& guild, int32_t cost) {
    return cost == GuildPoints ? guild.mScore[1]
           : cost == Gold      ? zone.character.mGoldMoney
                               : zone.character.mContributionPoint;
}

void Take(Zone& zone, G_GUILD_INFO& guild, const GUILD_SHOP_DATA& sold) {
    if (sold.mBuyCostType == Gold)
        return AddGold(zone, -sold.mBuyCost);
    PurseFor(zone, guild, sold.mBuyCostType) -= sold.mBuyCost;
    TellWhatItOwns(zone, guild);
    zone.Tell(ContributionIs, zone.character.mContributionPoint);
}

} // namespace

bool BuyFromGuild(Zone& zone, int32_t item) {
    const GUILD_SHOP_DATA& sold = Data().GET_GUILD_SHOP_DATA(item);
    G_GUILD_INFO* guild = OwnGuild(zone);
    const bool isLimited = sold.mBuyDateType != 0;
    // The order matters: the guild is tested before it is read, and PutIntoBag comes last because
    // it changes the bag. When it fails, nothing has been paid yet.
    if (!guild || sold.mItemIndex == 0 || sold.mShopType != guild->mShopStep ||
        (sold.mBuyCostType == GuildPoints && guild->mMaster != zone.own.mAvatarName) ||
        (isLimited && IsUsedUp(zone, sold.mShopIndex, sold.mBuyDateCount)) ||
        PurseFor(zone, *guild, sold.mBuyCostType) < sold.mBuyCost ||
        !PutIntoBag(zone, NewItem(zone, item, sold.mBuyCount), Bought))
        return false;
    Take(zone, *guild, sold);
    if (isLimited)
        CountPurchase(zone, sold.mShopIndex);
    return true;
}

} // namespace testworld
