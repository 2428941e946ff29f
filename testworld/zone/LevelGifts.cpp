/*
 * Keeps the account leader's points: they come with levels and go for offers from the level event
 * table. Each change during play runs through SetPoints, which stores and reports the new total
 * together, while BecomeLeader only sets the character's fields.
 */
#include "testworld/zone/LevelGifts.h"

#include "data/LEVEL_EVENT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t PointsPerLevel = 5;

void SetPoints(Zone& zone, int32_t points) {
    zone.Tell(LevelPointsAre, zone.character.mLevelEventPoint = points);
}

void TellTaken(Zone& zone, const Request&) {
    constexpr int rows = 128;
    engine::Array<LEVEL_EVENT_INFO_SHOP> taken(rows);
    // Rows are filled from the front and numbered from 1, in the order of the container.
    for (int32_t place = 0; const auto& [offer, times] : zone.shops.takenForPoints) {
        taken[place].mSeqNo = place + 1;
        taken[place].mShopIndex = offer;
        taken[place++].mBuyCount = times;
    }
    zone.Tell(LevelGiftsTaken, int32_t(0), taken);
}

void SetPointsByScript(Zone& zone, const app::Arguments& with) {
    SetPoints(zone, int32_t(with.Number(0)));
}

} // namespace

const Topic GivingForLevels{
    .answers = {{132, TellTaken}},
    .commands = {{"level-points N", SetPointsByScript, "the points that new levels have brought"}}};

void BecomeLeader(G_AVATAR_INFO& character) {
    character.mLevelEventState = 1;
    // A character of level 30 starts with 150 points, whatever it had before.
    character.mLevelEventPoint = character.mLevel * PointsPerLevel;
}

void GainLevelPoints(Zone& zone) {
    // Characters in any other state gain nothing.
    if (zone.character.mLevelEventState == 1)
        SetPoints(zone, zone.character.mLevelEventPoint + PointsPerLevel);
}

bool SellForPoints(Zone& zone, int32_t number) {
    const LEVEL_EVENT_DATA* offer = std::as_const(Data().mLEVEL_EVENT_INFO).Find(number);
    const int32_t points = zone.character.mLevelEventPoint;
    // The limit counts purchases, not pieces: one purchase brings mBuyCount of them.
    if (!offer || points < offer->mBuyCost || zone.character.mLevel < offer->mLevel ||
        zone.shops.takenForPoints[number] >= offer->mBuyLimit)
        return false;
    ITEM_FACTOR item = Item(offer->mItemIndex, offer->mBuyCount);
    item.mImprove = offer->mItemImprove;
    // Comes before counting and paying, so a full bag costs neither points nor one of the allowed
    // purchases.
    if (!PutIntoBag(zone, item, Bought))
        return false;
    ++zone.shops.takenForPoints[number];
    SetPoints(zone, points - offer->mBuyCost);
    return true;
}

} // namespace testworld
