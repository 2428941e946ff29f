#pragma once

#include "engine/Engine.h"

/// Looks at something from a distance, and follows it.
class S12_CAMERA_OBJECT : public Component {
public:
    Vec2 _angle{180, 0}; // yaw, pitch

    /// One frame of it; the play scene calls it once everybody has moved.
    void UPDATE_FOR_LOGIC();
    /// Follows something else from now on, from this distance and angle at once.
    void SetTarget(const Ref<SceneObject>& newTarget, float tCAMERA_DISTANCE, float tCAMERA_ANGLE_X,
                   float tCAMERA_ANGLE_Y);
    void SetTarget(const Ref<SceneObject>& newTarget);
    void Reset() { _angle = {180, 0}; } // sees it from the front

    static void Describe(Description& d);
};
