#pragma once

#include "data/PlacesAndPeople.h"
#include "engine/Engine.h"

#include <span>

/// Raid zones and places in them.
namespace UtilitySetting {

constexpr int32_t RAID_MAX_PLAYER = 100;
constexpr float RAID_BOSS_BROTHER_SKILL_BOUNDS = 30;
inline const Vec3 RAID_BOSS_MAP_CENTER_POS{7.8f, 0, 263.8f};

bool IsRaidZone(int32_t zoneIndex);
bool IsBrotherHoodRaidZone(int32_t zoneIndex);
bool IsLowLevelRaidZone(int32_t zoneIndex);
bool IsMiddleLevelRaidZone(int32_t zoneIndex);
inline bool IsHighLevelRaidZone(int32_t zoneIndex) {
    return zoneIndex == SpecialZone::BrothersFortress;
}
inline bool Is6thRaidZone(int32_t zoneIndex) {
    return zoneIndex == SpecialZone::BloodHall;
}
inline bool IsFieldRaidBossZone(int32_t zoneIndex) {
    return zoneIndex == SpecialZone::DragonPlain || zoneIndex == SpecialZone::DragonShore;
}
bool IsEnterRaidZone(int32_t zoneIndex);
inline bool IsLowLevelRaidBoss(int32_t mobIndex) {
    return mobIndex == MonsterKind::ElderBrother || mobIndex == MonsterKind::YoungerBrother;
}
bool IsFieldRaidMonster(int32_t _nIndex);
inline bool IsXmasRaidMonster(int32_t _nIndex) {
    return _nIndex >= 716 && _nIndex <= 721;
}

// Tribes enter their raids in steps 0 to 3. -1 stands for no zone and no step.
int32_t GetZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep); // from which one enters
int32_t GetZoneIndexRaid(int32_t nTribe, int32_t nRaidstep);             // in which it takes place
bool IsZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep, int32_t nCurrentZone);
bool IsZoneIndexRaid(int32_t nTribe, int32_t nRaidstep, int32_t nRaidTribe, int32_t nCurrentZone);
int32_t GetRaidStep_PossibleEnter();
/// Whether the current character stands where it can enter its raid now.
bool IsPossibleRaidEnter_RaidState();
/// Where the button to the open raid leads, first to one that suits the current character, and whether it shows.
int32_t GetZoneIndexRaidEnterDungeonIcon();
bool IsGapRaidEnterIcon();
/// The damage that gives a right to bid for what the raid's boss leaves.
int32_t GetRaidAuctionProceedStandardDmg(int32_t raidStep);
/// From 0 for empty to 1 for full; 0 as long as nobody may enter.
float HowFullIsHighRaid();
int32_t GetRaidMinLevel(int32_t zoneIndex);
int32_t GetRaidMaxLevel(int32_t zoneIndex);
/// Whom a raid admits, by the zone of its entrance.
inline bool SuitsRaid(int32_t level, int32_t entrance) {
    return level >= GetRaidMinLevel(entrance) && level <= GetRaidMaxLevel(entrance);
}

// The area in which a boss stands; -1 for none
int32_t GetFieldRaidArea(Vec3 bossPosition);
int32_t GetFieldRaidArea(Vec3 bossPosition, std::span<const Vec3> points);
int32_t GetXmasRaidArea(Vec3 bossPosition);
bool IsInside(Vec2 target, std::span<const Vec2, 4> rectAngle);
/// Whether the target lies in front of the monster, so far ahead and so far to each side.
bool IsInsideMonsterRectangle(float fTargetX, float fTargetZ, float fMonsterX, float fMonsterZ, float fFront,
                              float mDirectionRadius, float mSideRadius);

} // namespace UtilitySetting
