#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

namespace engine {

/// Lengthens the widget, the clipped region and the touch area on its object while the picture is taller than wide. The
/// upper edge keeps its place, or moves down, as what stands below others does. Lengths are those of a phone of 9 : 16
/// in a page that reaches from side to side (ScreenPlace::fills), and follow the room there is: less on tablets, more
/// on longer phones.
class TallLength : public Component {
public:
    /// How much a page of 540 units, which fills a wide picture, has room to grow.
    static constexpr float Most = 439;

    float by = 0, down = 0;
    float scale = 1; // of its object: what stands in longer rows can be larger

    /// Happens by itself while the object runs; whoever measures it earlier asks for it.
    void Fit();

    static void Describe(Description& d);

private:
    void Created() override { Fit(); }
    void Frame() override { Fit(); }
    void CopyState(const Component& from) override;

    int grown = 0;
    float moved = 0;
};

} // namespace engine
