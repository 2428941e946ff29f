#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"
#include "engine/ui/Widget.h"

namespace engine {

/// Keeps its object at an edge, a corner or the middle of the picture, whatever the window's shape. Pictures that
/// are taller than wide can have a place and a size of their own, which shrink on tablets. The object hangs below a
/// screen's root, in its middle.
class ScreenPlace : public Component {
public:
    /// Happens by itself while the object runs; whoever measures it earlier asks for it.
    void Fit();

    static void Describe(Description& d);

private:
    struct Spot {
        Pivot edge = Pivot::Center;
        Vec2 at{0}; // from there
        float scale = 1;
        float most = 1;   // how much larger place and size become on phones longer than 9 : 16
        float across = 0; // a width that shall reach from side to side, whatever the scale
        Vec2 fills{0};    // a size that grows until it reaches from side to side; its upper edge lies at the spot
        static void Describe(Description& d);
    };

    void Created() override { Fit(); }
    void Frame() override { Fit(); }

    Spot wide, tall;
};

} // namespace engine
