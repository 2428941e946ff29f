/*
 * Plain data for one guard spawn: which guard, where, how many, how soon again and around which
 * zone.
 */
#pragma once

#include "engine/Engine.h"

class GuardEnterZone;

/// Where guards appear.
class GuardSpawnZone : public Component {
public:
    int32_t Guard_Index = 0;
    Vec3 SpawnPos{0, 0, 0};
    int32_t SpawnCount = 0;
    float SpawnRadius = 1;
    Ref<GuardEnterZone> GuardSpawnCenter;
    float ReSpawnTime = 0;

    static void Describe(Description& d);
};
