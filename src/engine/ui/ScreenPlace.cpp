#include "engine/ui/ScreenPlace.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"

namespace engine {

DESCRIBE_RECORD(ScreenPlace::Spot, edge, at, scale);
DESCRIBE(ScreenPlace, Component, wide, tall);

void ScreenPlace::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    const Spot& spot = visible.y > visible.x ? tall : wide;
    const int place = int(spot.edge); // three a line, from the top left
    const Vec2 corner(float(place % 3 - 1) * visible.x / 2, float(1 - place / 3) * visible.y / 2);
    Object().SetPosition({corner + spot.at, Object().Position().z});
    Object().SetScale(spot.scale);
}

} // namespace engine
