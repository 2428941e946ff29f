#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

namespace engine {

/// Keeps its object beside the one above it: so far to the right and up in parts of the picture's height, whatever
/// the window's shape. Pictures that are taller than wide can show it larger.
class ScreenOffset : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override { Fit(); }
    void Frame() override { Fit(); }
    void Fit();

    Vec2 at{0};
    float tallScale = 1;
};

} // namespace engine
