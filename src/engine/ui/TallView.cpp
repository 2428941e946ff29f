/*
 * Switches a camera between the viewport and field of view it had at creation and those for tall
 * pictures. The choice is made anew each frame, so it follows a turned screen and overwrites other
 * changes to the viewport.
 */
#include "engine/ui/TallView.h"

#include "engine/scene/Description.h"
#include "engine/space/Camera.h"
#include "engine/ui/ScreenRoot.h"

namespace engine {

DESCRIBE(TallView, Component, viewport, fieldOfView);

void TallView::Created() {
    if (const Ref<Camera> camera = Object().Get<Camera>()) {
        // Must be read before the first Fit, which may overwrite them.
        wideViewport = camera->viewport;
        wideFieldOfView = camera->fieldOfView;
    }
    Fit();
}

void TallView::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    const bool tall = visible.y > visible.x;
    const Ref<Camera> camera = Object().Get<Camera>();
    if (!camera)
        return;
    camera->viewport = tall ? viewport : wideViewport;
    // At 0 the camera's own field of view is never touched.
    if (fieldOfView > 0)
        camera->fieldOfView = tall ? fieldOfView : wideFieldOfView;
}

} // namespace engine
