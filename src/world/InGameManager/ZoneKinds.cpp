/*
 * Answers yes-or-no questions about zone numbers and picks the zone that goes with a tribe. Most
 * kinds are tables of number ranges searched by Holds; the others compare with SpecialZone values.
 * The functions keep no state, so they need no order of calls, and a zone can be of several kinds
 * at once: 50 is in LowLevel, PremiumDungeons and FirstTribe.
 */
#include "data/PlacesAndPeople.h"
#include "engine/Engine.h"
#include "world/InGameManager.h"

#include <span>

namespace {

/// Both ends included.
struct Zones {
    int32_t first, last;
};

// The ranges need no sorting and may overlap, since the search goes on until one fits.
bool Holds(std::span<const Zones> list, int32_t zone) {
    return std::ranges::any_of(list, [&](const Zones& zones) { return zone >= zones.first && zone <= zones.last; });
}

constexpr Zones OneChannel[] = {{1, 3}, {22, 22}, {41, 41}, {45, 45}, {86, 99}};
constexpr Zones LowLevel[] = {{1, 21}, {50, 51}, {55, 56}, {60, 61}, {80, 82}, {100, 103}, {200, 204}};
constexpr Zones PremiumDungeons[] = {{50, 64}, {110, 112}, {203, 204}};
constexpr Zones Raids[] = {{70, 78}, {113, 114}};

constexpr Zones AllTribes[] = {{22, 22}, {41, 41}, {45, 45}, {76, 76}, {80, 99}};
constexpr Zones FirstTribe[] = {{1, 1}, {4, 6}, {13, 15}, {23, 28}, {50, 54}, {70, 70}, {73, 73}};
constexpr Zones SecondTribe[] = {{2, 2}, {7, 9}, {16, 18}, {29, 34}, {55, 59}, {71, 71}, {74, 74}};
constexpr Zones ThirdTribe[] = {{3, 3}, {10, 12}, {19, 21}, {35, 40}, {60, 64}, {72, 72}, {75, 75}};

} // namespace

bool InGameManager::CHECK_ONE_CHANNEL_ZONE(int32_t tZoneNumber) {
    return Holds(OneChannel, tZoneNumber);
}

bool InGameManager::CHECK_LOW_LEVEL_ZONE(int32_t tZoneNumber) {
    return Holds(LowLevel, tZoneNumber);
}

bool InGameManager::CHECK_PREMIUM_DUNGEON_ZONE(int32_t tZoneNumber) {
    return Holds(PremiumDungeons, tZoneNumber);
}

bool InGameManager::CHECK_ZONE_165_TYPE(int32_t tZoneNumber) {
    return tZoneNumber >= SpecialZone::TowerOfBlades && tZoneNumber <= SpecialZone::TopOfBlades;
}

bool InGameManager::CHECK_ZONE_086_TYPE(int32_t tZoneNumber) {
    return tZoneNumber == SpecialZone::TopOfHollow ||
           (tZoneNumber >= SpecialZone::LanternHollow && tZoneNumber <= SpecialZone::LastHollowInRow);
}

bool InGameManager::CHECK_RAID_ZONE(int32_t tZoneNumber) {
    return Holds(Raids, tZoneNumber);
}

bool InGameManager::CHECK_ZONE_045_TYPE(int32_t tZoneNumber) {
    return SpecialZone::IsSoulAnimalForest(tZoneNumber) || SpecialZone::IsWinterIsle(tZoneNumber);
}

bool InGameManager::CHECK_TRIBE_ZONE(int32_t tTribe_1, int32_t tTribe_2, int32_t tZoneNumber) {
    const std::span<const Zones> ofTribes[] = {FirstTribe, SecondTribe, ThirdTribe};
    // Guards the index below: tribe 2 reads ofTribes[1], which holds zone 8 in its range 7 to 9.
    // Tribe 0 or 4, or a tTribe_2 other than 0, leaves only AllTribes.
    const bool hasZones = tTribe_2 == 0 && tTribe_1 >= 1 && tTribe_1 <= 3;
    return Holds(AllTribes, tZoneNumber) || (hasZones && Holds(ofTribes[tTribe_1 - 1], tZoneNumber));
}

int32_t InGameManager::GET_TRIBE_ZONE(const Array<int32_t>& nTribe) {
    // The second entry wins over the first. Otherwise tribes 1 to 3 get the zone of their own
    // number, and -1 means that there is none.
    return nTribe[1] == 1 ? SpecialZone::VagabondTown : nTribe[0] >= 1 && nTribe[0] <= 3 ? nTribe[0] : -1;
}
