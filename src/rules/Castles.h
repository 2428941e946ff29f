#pragma once

#include <cstdint>

/// What a castle is built of, and who guards it: monsters, by their numbers in the table.
struct Castle {
    int32_t gate; // several of one kind
    int32_t firstDoor;
    int32_t wall;
    int32_t swordGuard, bowGuard;

    static constexpr int32_t Doors = 4;
};

namespace UtilitySetting {

constexpr int32_t FirstCastle = 65, LastCastle = 68; // their zones

/// Null for the zone of no castle.
const Castle* CastleAt(int32_t zone);

bool IsCastleGate(int32_t monster);
bool IsCastleDoor(int32_t monster);
/// Which of its castle's doors it is, from 0 on; -1 for none.
int32_t CastleDoorNumber(int32_t monster);
bool IsCastleWall(int32_t monster);
bool IsSwordGuard(int32_t monster);
bool IsBowGuard(int32_t monster);
/// Whatever a castle's defenders would not strike.
bool IsOfCastle(int32_t monster);

} // namespace UtilitySetting
