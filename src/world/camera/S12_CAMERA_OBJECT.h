#pragma once

#include "engine/Engine.h"

/// Looks at something from a distance, and follows it.
class S12_CAMERA_OBJECT : public Component {
public:
    Vec2 _angle{180, 0}; // yaw, pitch
};
