#pragma once

#include "engine/Engine.h"

/// Where a way out lies, and where it leads.
class PortalSpawnZone : public Component {
public:
    int32_t To_Zone_Index = 0, To_Zone_Portal_Index = 0, Limit_Lv = 0, Minimap_Icon = 0, Portal_Index = 0;
    Vec3 SpawnPos{0, 0, 0};
    float Angle = 0;
    Color CubeColor{1, 0.2f, 0.2f};
    Vec3 CubeSize{0.3f, 0.3f, 0.3f};
    float SpawnRadius = 1, DirectionLenth = 0.5f;

    static void Describe(Description& d);
};
