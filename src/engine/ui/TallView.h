#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

namespace engine {

/// Keeps the camera on its object to a part of the picture while that is taller than wide, and leaves the rest to
/// the screens. The camera can see more upright then, as it sees less across.
class TallView : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override { Fit(); }
    void Fit();

    Vec4 viewport{0, 0, 1, 1}; // as a camera's
    float fieldOfView = 0;     // 0 for the same as in wide pictures
    Vec4 wideViewport{0, 0, 1, 1};
    float wideFieldOfView = 0;
};

} // namespace engine
