#pragma once

#include "engine/Engine.h"

/// Where a guide appears.
class GuideSpawnZone : public Component {
public:
    Color GizmoColor{0, 1, 1};

    static void Describe(Description& d);
};
