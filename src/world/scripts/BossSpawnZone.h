/*
 * Plain data for one boss spawn: which boss, where, how many, how soon again and around which
 * centre.
 */
#pragma once

#include "engine/Engine.h"
#include "world/scripts/BossCenterZone.h"

/// Where a boss appears.
class BossSpawnZone : public Component {
public:
    int32_t BossIndex = 0;
    Vec3 SpawnPos{0, 0, 0};
    int32_t SpawnCount = 0;
    float ReSpawnTime = 0;
    Ref<BossCenterZone> BossSpawnCenter;
    float SpawnRadius = 0;

    static void Describe(Description& d);
};
