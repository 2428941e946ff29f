/*
 * Places the object by shares of the visible height, on both axes: at a height of 720, 0.5 means
 * 360 units.
 */
#include "engine/ui/ScreenOffset.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"

namespace engine {

DESCRIBE(ScreenOffset, Component, at, tallScale);

void ScreenOffset::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    Object().SetPosition(Vec3(at * visible.y, 0));
    Object().SetScale(visible.y > visible.x ? tallScale : 1);
}

} // namespace engine
