#include "engine/ui/ScreenPlace.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"

#include <algorithm>

namespace engine {

DESCRIBE_RECORD(ScreenPlace::Spot, edge, at, scale, across);
DESCRIBE(ScreenPlace, Component, wide, tall);

namespace {

// Tall places are laid out for a phone of 9 : 16.
constexpr float TallDesign = ScreenRoot::Design.x * 16 / 9;

} // namespace

void ScreenPlace::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    const bool isTall = visible.y > visible.x;
    const Spot& spot = isTall ? tall : wide;
    const float shrinks = isTall ? std::min(1.f, visible.y / TallDesign) : 1;
    const int place = int(spot.edge); // three a line, from the top left
    const Vec2 corner(float(place % 3 - 1) * visible.x / 2, float(1 - place / 3) * visible.y / 2);
    Object().SetPosition({corner + spot.at * shrinks, Object().Position().z});
    const float scale = spot.scale * shrinks;
    Object().SetScale({spot.across > 0 ? visible.x / spot.across : scale, scale, scale});
}

} // namespace engine
