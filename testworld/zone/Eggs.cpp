/*
 * Hatches eggs in the nests of a character. A nest is a row of mEggInfo: first the egg, 0 when the
 * nest is empty, then the time at which it is ready, 0 once it has hatched. In play every change
 * goes through SetNest, which writes the row and tells the client. LayEgg fills a row and has
 * Hatch set a timer that clears the time; OpenEgg empties the row again. Greet sets such a timer
 * for each nest whose time is not yet 0.
 */
#include "testworld/zone/Eggs.h"

#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "rules/Eggs.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Using.h"
#include "testworld/zone/Zone.h"

using namespace UtilitySetting;

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1, Hour = 3600;
// Indexed by the egg's number less that of the first egg, so the kinds need successive numbers.
// The second takes 12 * 3600 = 43200 seconds.
constexpr int32_t HoursToHatch[SOUL_ANIMAL_EGG_KINDS] = {4, 12, 24};

void SetNest(Zone& zone, int32_t nest, int32_t egg, int32_t time) {
    G_AVATAR_INFO& own = zone.character;
    own.mEggInfo(nest, 0) = egg;
    own.mEggInfo(nest, 1) = time;
    zone.Tell(NestHolds, own.mEggInfoSize, nest, egg, time);
}

/// The world's time may run ahead of the player's clock: then the egg is ready all the same.
void Hatch(Zone& zone, int32_t nest) {
    const int32_t seconds = HatchingTimeIn(zone.character, nest) - Now();
    // The egg is looked up again when the timer fires, since the nest may be empty by then.
    zone.In(std::max(seconds, 0), [nest](Zone& zone) {
        if (const int32_t egg = EggIn(zone.character, nest); egg != 0)
            SetNest(zone, nest, egg, 0);
    });
}

// UseEgg has made sure that the slot holds an egg. All checks come before anything is taken, so a
// refusal costs nothing.
bool LayEgg(Zone& zone, int32_t slot, int32_t nest) {
    const int32_t egg = zone.character.mInventoryInfo[slot].mIndex;
    if (!HasNest(zone.character, nest) || EggIn(zone.character, nest) != 0 ||
        zone.character.mGoldMoney < SOUL_ANIMAL_HATCHING_COST)
        return false;
    TakeFrom(zone, slot);
    AddGold(zone, -SOUL_ANIMAL_HATCHING_COST);
    SetNest(zone, nest, egg, Now() + HoursToHatch[egg - FIRST_SOUL_ANIMAL_EGG] * Hour);
    Hatch(zone, nest);
    return true;
}

/// Whoever or whatever was in it brings something to eat.
bool OpenEgg(Zone& zone, int32_t nest) {
    constexpr int32_t oats = 1145;
    const int32_t egg = EggIn(zone.character, nest);
    // OpenBox comes last, so it is not tried on an empty nest or an egg that needs more time. When
    // it fails, the egg stays.
    if (egg == 0 || HatchingTimeIn(zone.character, nest) > Now() || !OpenBox(zone, ItemTable().GET_ITEM_DATA(egg)))
        return false;
    Give(zone, Item(oats, 2), WithAnimal);
    SetNest(zone, nest, 0, 0);
    return true;
}

void BuyNest(Zone& zone, const Request&) {
    G_AVATAR_INFO& own = zone.character;
    const bool allowed =
        own.mEggInfoSize < SOUL_ANIMAL_MAX_HATCHING_SLOTS && own.mGoldMoney >= SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST;
    if (allowed) {
        AddGold(zone, -SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST);
        // The old size is the index of the new nest. It has grown before SetNest runs: with two
        // nests, row 2 is written and a size of 3 told.
        SetNest(zone, own.mEggInfoSize++, 0, 0);
    }
    zone.Tell(NestBought, allowed ? Done : Refused);
}

/// Faster than to let all the hours pass.
void HatchByScript(Zone& zone, const app::Arguments&) {
    for (int32_t nest = 0; nest < zone.character.mEggInfoSize; ++nest)
        if (const int32_t egg = EggIn(zone.character, nest); egg != 0)
            SetNest(zone, nest, egg, 0);
}

void Greet(Zone& zone) {
    for (int32_t nest = 0; nest < zone.character.mEggInfoSize; ++nest)
        if (HatchingTimeIn(zone.character, nest) != 0)
            Hatch(zone, nest);
}

} // namespace

const Topic Hatching{
    .answers = {{89, BuyNest}}, .commands = {{"hatch", HatchByScript, "all eggs are ready"}}, .greet = Greet};

std::optional<bool> UseEgg(Zone& zone, int32_t slot, int32_t nest) {
    constexpr int32_t hatched = -3; // in place of a slot
    // Must come before the bag is asked, where -3 is no slot.
    if (slot == hatched)
        return OpenEgg(zone, nest);
    if (AmountIn(zone, slot) == 0 || !IsSoulAnimalEgg(zone.character.mInventoryInfo[slot].mIndex))
        return {};
    return LayEgg(zone, slot, nest);
}

void FillNests(G_AVATAR_INFO& character) {
    // The last pair is an empty nest. Nothing is told here; Greet sets the timers for the two eggs
    // with a time.
    const std::pair<int32_t, int32_t> eggs[] = {{2501, 0}, {2501, Now() + 3 * Hour}, {2502, Now() + 11 * Hour}, {}};
    character.mEggInfoSize = int32_t(std::size(eggs));
    for (int32_t nest = 0; const auto& [egg, time] : eggs) {
        character.mEggInfo(nest, 0) = egg;
        character.mEggInfo(nest++, 1) = time;
    }
}

} // namespace testworld
