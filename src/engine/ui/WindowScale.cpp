/*
 * Sets the object's scale from the visible picture and the widget's width.
 */
#include "engine/ui/WindowScale.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Widget.h"

namespace engine {

REGISTER_COMPONENT(WindowScale);

void WindowScale::Fit() {
    constexpr float Margin = 30;
    const Ref<Widget> window = Object().Get<Widget>();
    if (!window)
        return;
    const Vec2 visible = ScreenRoot::VisibleSize();
    const float grown = visible.y / ScreenRoot::Design.y;
    const float room = (visible.x - 2 * Margin) / float(std::max(window->Width(), 1));
    // The outer max comes last, so a window too wide for the room still keeps scale 1.
    Object().SetScale(std::max(std::min(grown, room * ScreenRoot::TallSize()), 1.f));
}

} // namespace engine
