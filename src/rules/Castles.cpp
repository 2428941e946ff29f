/*
 * Maps zones to castles and monster numbers to the parts of a castle, all from one constant table.
 */
#include "rules/Castles.h"

#include "engine/base/Maths.h"

#include <algorithm>

using engine::Between;

namespace {

// Each row gives gate, first door, wall, sword guard and bow guard, and the rows follow the zones
// from 65 on, as CastleAt relies on.
constexpr Castle Castles[] = {
    {373, 382, 397, 376, 377}, {374, 387, 398, 378, 379}, {375, 392, 399, 380, 381}, {413, 414, 419, 400, 401}};

} // namespace

const Castle* UtilitySetting::CastleAt(int32_t zone) {
    return Between(zone, FirstCastle, LastCastle) ? &Castles[zone - FirstCastle] : nullptr;
}

bool UtilitySetting::IsCastleGate(int32_t monster) {
    return std::ranges::count(Castles, monster, &Castle::gate) > 0;
}

bool UtilitySetting::IsCastleDoor(int32_t monster) {
    constexpr int32_t spare = 1; // each castle has a number left for another door
    // For the first castle this accepts 382 to 386, the spare number included.
    return std::ranges::any_of(Castles, [&](const Castle& castle) {
        return Between(monster, castle.firstDoor, castle.firstDoor + Castle::Doors - 1 + spare);
    });
}

// Leaves out the spare number: 385 is door 3, but 386 gives -1 although IsCastleDoor accepts it.
int32_t UtilitySetting::CastleDoorNumber(int32_t monster) {
    for (const Castle& castle : Castles)
        if (Between(monster, castle.firstDoor, castle.firstDoor + Castle::Doors - 1))
            return monster - castle.firstDoor;
    return -1;
}

bool UtilitySetting::IsCastleWall(int32_t monster) {
    return std::ranges::count(Castles, monster, &Castle::wall) > 0;
}

bool UtilitySetting::IsSwordGuard(int32_t monster) {
    return std::ranges::count(Castles, monster, &Castle::swordGuard) > 0;
}

bool UtilitySetting::IsBowGuard(int32_t monster) {
    return std::ranges::count(Castles, monster, &Castle::bowGuard) > 0;
}

// Works by ranges, not by the table, so it also takes numbers that no row names, such as 402.
bool UtilitySetting::IsOfCastle(int32_t monster) {
    return Between(monster, 373, 402) || Between(monster, 413, 419); // those of the fourth were added later
}
