#pragma once

#include <cstdint>

struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_MONSTER;

/// The target filter, summoned monsters.
namespace UtilitySetting {

// Whom automatic fights may choose, one bit a tribe

constexpr int32_t TargetFilter_JeonPa = 1;
constexpr int32_t TargetFilter_SaPa = 2;
constexpr int32_t TargetFilter_MagyoPa = 4;
constexpr int32_t TargetFilter_Vagabond = 8;
constexpr int32_t TargetFilter_ALL = 0x7FFFFFFF;

/// The tribes that may be chosen as targets, one bit each; kept for each character of each server.
int32_t TargetFilter();
/// Switches these tribes on or off; TargetFilter_ALL switches all on. The last one cannot be switched off.
void SetTargetFilter(int32_t value);
bool HasTargetTribe(int32_t editedFlagValue);
bool Check_TargetTribeFilter(int32_t targetFlag);
bool Check_CanTargetTribe(const G_OBJECT_FOR_AVATAR& avatar);

/// Whether the own character may attack a monster that somebody summoned. Tells the player why not.
bool CheckAttackTypeInSummonMonster(const G_OBJECT_FOR_MONSTER& monster);
inline bool Check_NotShowEnemyPoint(int32_t enemyIndex) {
    return enemyIndex >= 624 && enemyIndex <= 627;
}

} // namespace UtilitySetting
