#pragma once

#include "engine/Engine.h"

/// The middle of the ground on which a boss appears.
class BossCenterZone : public Component {
public:
    Color CubeColor{1, 0.2f, 0.2f}, SpawnRadiusColor{0.5f, 0.5f, 0.5f};
    Vec3 CubeSize{0.3f, 0.3f, 0.3f};
    float SpawnRadius = 1;

    static void Describe(Description& d);
};
