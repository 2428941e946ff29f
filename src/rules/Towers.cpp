#include "rules/Towers.h"

#include <algorithm>
#include <cstdlib>
#include <initializer_list>

namespace {

bool IsOneOf(std::initializer_list<int32_t> zones, int32_t zone) {
    return std::ranges::find(zones, zone) != zones.end();
}
bool IsOfSecond(int32_t zone) {
    return zone >= 165 && zone <= 172;
}

} // namespace

int32_t UtilitySetting::FloorOfTower(int32_t zone) {
    constexpr int32_t topFloor = 15, topZone = 41; // of the first tower, out of its row
    if (IsOneOf({1, 2, 3, 22, 44, 100}, zone))
        return 0;
    if (zone == topZone)
        return topFloor;
    if (zone >= 86 && zone <= 99)
        return zone - 85;
    return IsOfSecond(zone) ? zone - 164 : -1;
}

int32_t UtilitySetting::CostOfClimb(int32_t zone, int32_t floor, int32_t each) {
    const int32_t cost = std::abs(FloorOfTower(zone) - floor) * each;
    return IsOneOf({1, 2, 3, 100}, zone) ? 2 * cost : cost;
}

int32_t UtilitySetting::CostOfClimb(int32_t zone, int32_t next) {
    const int32_t floor = FloorOfTower(next);
    return floor < 1 ? 0 : CostOfClimb(zone, floor, FloorCosts[IsOfSecond(next)]);
}
