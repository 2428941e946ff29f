/*
 * Plain data for the middle of one monster ground, with a reference back to its spawn zone.
 */
#pragma once

#include "engine/Engine.h"

#include <vector>

// Declared here, not included, as both headers name each other's class.
class EnemySpawnZone;

/// The middle of the ground on which monsters appear.
class EnemyCenterZone : public Component {
public:
    Ref<EnemySpawnZone> EnemySpawnzone;
    Color CubeColor{1, 0.2f, 0.2f}, SpawnRadiusColor{0.5f, 0.5f, 0.5f};
    Vec3 CubeSize{0.3f, 0.3f, 0.3f};
    float SpawnRadius = 1;
    int32_t TempSpawnCount = 0;
    Vec3 randTempValue{0, 0, 0}, randRadius{0, 0, 0};
    std::vector<Vec3> RandPos;

    static void Describe(Description& d);
};
