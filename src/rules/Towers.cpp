/*
 * Zones are turned into floor numbers by their distance from the first zone of their tower, and a
 * climb is priced by the floors between start and goal. The shorter CostOfClimb finds floor and
 * price itself, then calls the longer one.
 */
#include "rules/Towers.h"
#include "data/PlacesAndPeople.h"

#include <cstdlib>

namespace {

bool IsOfSecond(int32_t zone) {
    return zone >= SpecialZone::TowerOfBlades && zone <= SpecialZone::TopOfBlades;
}

} // namespace

int32_t UtilitySetting::FloorOfTower(int32_t zone) {
    constexpr int32_t topFloor = 15;
    if (SpecialZone::IsTown(zone) || zone == SpecialZone::DragonPlain || zone == SpecialZone::DragonShore)
        return 0;
    if (zone == SpecialZone::TopOfHollow)
        return topFloor;
    if (zone >= SpecialZone::LanternHollow && zone <= SpecialZone::LastHollowInRow)
        return zone - SpecialZone::LanternHollow + 1;
    return IsOfSecond(zone) ? zone - SpecialZone::TowerOfBlades + 1 : -1;
}

int32_t UtilitySetting::CostOfClimb(int32_t zone, int32_t floor, int32_t each) {
    // From a town, floor 0, to floor 5 at 100000 each makes 500000, doubled to 1000000. The way
    // down costs as much as the way up.
    const int32_t cost = std::abs(FloorOfTower(zone) - floor) * each;
    return SpecialZone::IsTown(zone) ? 2 * cost : cost;
}

int32_t UtilitySetting::CostOfClimb(int32_t zone, int32_t next) {
    const int32_t floor = FloorOfTower(next);
    // The truth value is the index: false takes the first tower's price, true the second's.
    return floor < 1 ? 0 : CostOfClimb(zone, floor, FloorCosts[IsOfSecond(next)]);
}
