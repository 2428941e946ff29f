#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Lengthens the widget or the clipped region on its object while the picture is taller than wide. The upper edge
/// keeps its place. An object with neither moves down instead, as what stands below the others does.
class TallLength : public Component {
public:
    float by = 0;

    /// Happens by itself while the object runs; whoever measures it earlier asks for it.
    void Fit();

    static void Describe(Description& d);

private:
    void Created() override { Fit(); }
    void Frame() override { Fit(); }

    float grown = 0;
};

} // namespace engine
