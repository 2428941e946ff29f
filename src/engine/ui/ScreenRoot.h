#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

namespace engine {

/// Where a scene's screens stand. Below it lengths are those of a picture of 1280 × 720 with the
/// origin in its middle and y up, scaled to fill the view of the flat camera that is 2 world units
/// high. On a narrower picture the width fits, and more shows above and below.
class ScreenRoot : public Component {
public:
    static constexpr Vec2 Design{1280, 720};
    /// What the picture shows, in lengths of the design.
    static Vec2 VisibleSize();
    /// How large things stand in a tall picture, next to those of a phone of 9 : 16: 1 there, less on tablets, and up
    /// to `most` on longer phones.
    static float TallSize(float most = 1);

private:
    void Created() override { Fit(); }
    void Frame() override { Fit(); }
    void Fit();
};

} // namespace engine
