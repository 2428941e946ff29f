/*
 * Plain data for one monster spawn: which monster, where, how many, how soon again and around
 * which centre.
 */
#pragma once

#include "engine/Engine.h"

class EnemyCenterZone;

/// Where monsters appear.
class EnemySpawnZone : public Component {
public:
    int32_t MonsterIndex = 0;
    Vec3 SpawnPos{0, 0, 0};
    int32_t SpawnCount = 0;
    float ReSpawnTime = 0;
    Ref<EnemyCenterZone> EnemySpawnCenter;
    float SpawnRadius = 0;

    static void Describe(Description& d);
};
