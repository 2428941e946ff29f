#include "engine/ui/TallView.h"

#include "engine/scene/Description.h"
#include "engine/space/Camera.h"
#include "engine/ui/ScreenRoot.h"

namespace engine {

DESCRIBE(TallView, Component, viewport);

void TallView::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    if (const Ref<Camera> camera = Object().Get<Camera>())
        camera->viewport = visible.y > visible.x ? viewport : Vec4(0, 0, 1, 1);
}

} // namespace engine
