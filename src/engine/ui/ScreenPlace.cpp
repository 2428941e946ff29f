/*
 * Puts the object at one of nine spots of the visible picture, with separate settings for wide and
 * tall pictures.
 */
#include "engine/ui/ScreenPlace.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"

namespace engine {

DESCRIBE_RECORD(ScreenPlace::Spot, edge, at, scale, most, across, fills);
DESCRIBE(ScreenPlace, Component, wide, tall);

void ScreenPlace::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    const Spot& spot = visible.y > visible.x ? tall : wide;
    const float shrinks = ScreenRoot::TallSize(spot.most);
    const int place = int(spot.edge); // three a line, from the top left
    // Place 5 is column 2 of row 1: half the width to the right, at middle height.
    const Vec2 corner(float(place % 3 - 1) * visible.x / 2, float(1 - place / 3) * visible.y / 2);
    const float scale = spot.fills.x > 0 ? visible.x / spot.fills.x : spot.scale * shrinks;
    // Lowers the middle by half the height, so the upper edge meets the spot.
    const Vec2 down(0, spot.fills.y * scale / 2);
    Object().SetPosition({corner + spot.at * shrinks - down, Object().Position().z});
    Object().SetScale({spot.across > 0 ? visible.x / spot.across : scale, scale, scale});
}

} // namespace engine
