/*
 * Sizes a widget in each frame to cover the visible screen.
 */
#include "engine/ui/Backdrop.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Widget.h"

#include <cmath>

namespace engine {

void Backdrop::Started() {
    widget = Object().Get<Widget>();
    // Taken once from the first size, so rounding up in Frame cannot build up. The object needs a
    // widget with a height.
    proportion = float(widget->Width()) / float(widget->Height());
}

void Backdrop::Frame() {
    const Vec2 screen = ScreenRoot::VisibleSize();
    // On a screen of 1000 by 800, a proportion of 1.5 gives 1200 by 800.
    const float width = std::max(screen.x, screen.y * proportion);
    widget->SetSize(int(std::ceil(width)), int(std::ceil(width / proportion)));
}

REGISTER_COMPONENT(Backdrop);

} // namespace engine
