/*
 * Works out how much of the design's space the window shows, and scales the root to match.
 */
#include "engine/ui/ScreenRoot.h"

#include "engine/scene/Description.h"
#include "engine/ui/Input.h"

#include <algorithm>

namespace engine {

Vec2 ScreenRoot::VisibleSize() {
    const Vec2 screen = ScreenSize();
    if (screen.x <= 0 || screen.y <= 0)
        return Design;
    const float shape = screen.x / screen.y;
    // At 4 : 3, 960 is less than 1280, so 1280 × 960 shows.
    return shape * Design.y >= Design.x ? Vec2(Design.y * shape, Design.y) : Vec2(Design.x, Design.x / shape);
}

float ScreenRoot::TallSize(float most) {
    constexpr float Phone = Design.x * 16 / 9;
    const Vec2 visible = VisibleSize();
    // A 3 : 4 tablet gets about 1707 / 2276 = 0.75.
    return visible.y > visible.x ? std::min(most, visible.y / Phone) : 1;
}

void ScreenRoot::Fit() {
    Object().SetScale(2 / VisibleSize().y);
}

REGISTER_COMPONENT(ScreenRoot);

} // namespace engine
