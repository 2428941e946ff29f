#pragma once

#include <array>
#include <cstdint>
#include <string>

/// Tribe zones, stone wars, tests of progress.
namespace UtilitySetting {

int32_t GetMyTribe(); // created in
/// The zone in which the character finds monsters of his level until the story is over; 0 when the tables name none.
int32_t HuntingGround();
bool CheckInEnemyTribeLowLevelZone(int32_t zoneNum);
bool CheckInEnemyTribeLowLevelDungeon(int32_t zoneNum);
// The names come in the tribe's colour when haveBaseColor is set.
std::string GetTribeName(int32_t tribeNum, bool haveBaseColor);
std::string GetTransferMonsterStoneZoneName(int32_t tribeNum, bool haveBaseColor);
std::string GetTransferWarStoneZoneName(int32_t tribeNum, bool haveBaseColor);
// How long the wars' rewards still run, in seconds
int32_t GetMonsterStoneBuffRemainTime();
int32_t GetWarStoneBuffRemainTime();
inline int32_t GetGMTByCountry() {
    return 8;
}
/// What the stones take off the prices of shops: -0.05 for 5 of 100.
float GetStoneBuffDisCountPer();
bool IsStoneWarZone();
// Whether a fallen character may have itself revived by an expert
bool CheckExpertReviveInMonsterStoneWar();
bool CheckExpertReviveInTribeStoneWar();
bool IsEnemyLowLevelZoneInTribeStoneWar();
bool IsEnemyHighLevelZoneInMonsterStoneWar();
inline bool IsStoneWarAvailableAfter10Seconds() {
    return true;
}
int32_t GetWarDamagePoint();

/// Which tribe holds each tribe's stone. The fourth is not there on normal servers.
std::array<int32_t, 4> TribeStones();
/// Whether that is the vagabonds' tribe, and the current character none of them.
bool CanViewVegabond(int32_t tribe);
/// The layers that stop the own character: where vagabonds live, other tribes' gates too.
int32_t GetMoveOrJumpLayer();

} // namespace UtilitySetting
