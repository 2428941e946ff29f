/*
 * Keeps a list of the shown cameras, draws the picture through each in order of depth, and
 * converts between world, viewport and screen. Viewport places run from 0 to 1 across the camera's
 * own part of the screen, screen places are in pixels, and z in both is the distance along the
 * camera's view. The conversions build on the same two matrices that the drawing uses.
 */
#include "engine/space/Camera.h"

#include "engine/draw/View.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Light.h"
#include "engine/ui/Input.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

// The list does not own its cameras: Shown enters them and Hidden must take them out before they
// go.
std::vector<Camera*>& RunningCameras() {
    static std::vector<Camera*> cameras;
    return cameras;
}

/// Their depth may change at any time.
const std::vector<Camera*>& InOrder() {
    // Stable, so cameras of equal depth keep the order in which they were shown.
    std::ranges::stable_sort(RunningCameras(), {}, &Camera::depth);
    return RunningCameras();
}

/// The camera's part of the screen: x, y, width and height in pixels.
Vec4 PixelsOf(const Camera& camera) {
    const Vec2 screen = glm::max(ScreenSize(), Vec2(1));
    // A viewport of (0.5, 0, 0.5, 1) on 1920 by 1080 gives (960, 0, 960, 1080).
    return camera.viewport * Vec4(screen, screen);
}

void DrawPicture() {
    Renderer* renderer = Renderer::Present();
    if (!renderer || renderer->Minimised())
        return;
    // The first clearing camera gives the background for the whole picture; without one it is
    // black. Sorting again below leaves the iterator valid.
    const auto clearing = std::ranges::find(InOrder(), true, &Camera::clears);
    renderer->BeginPicture(clearing == InOrder().end() ? Color{0, 0, 0, 1} : (*clearing)->background);
    for (const Camera* camera : InOrder()) {
        const View view{camera->ViewMatrix(), camera->ProjectionMatrix(), camera->Object().WorldPosition(),
                        camera->layers};
        renderer->BeginView(view.view, view.projection, camera->viewport, Light::Present(camera->layers));
        // Depth starts afresh for each camera, so that what an earlier one drew cannot hide a
        // later one's view.
        renderer->ClearDepth();
        if (const Ref<Light> light = Light::Main(); light && light->sky && camera->clears)
            renderer->DrawSky(light->sky->surface);
        PaintView(*renderer, view);
    }
    renderer->EndPicture();
}
// Its initialisation enters DrawPicture into the frame's work; the value itself is not needed.
[[maybe_unused]] const bool draws = (AddFrameWork(FramePart::Draw, DrawPicture), true);

} // namespace

// The camera of lowest depth wins when several show the layer; the result is empty when none does.
Ref<Camera> Camera::ForLayer(int layer) {
    for (Camera* camera : InOrder())
        if (camera->layers >> layer & 1)
            return camera;
    return {};
}

Ref<Camera> Camera::Main() {
    for (Camera* camera : InOrder())
        if (camera->Object().Name() == "Main Camera")
            return camera;
    return ForLayer(0);
}

Mat4 Camera::ViewMatrix() const {
    // The conjugate undoes a unit rotation. The object's scale is left out, so it does not distort
    // the view.
    return glm::mat4_cast(glm::conjugate(Object().WorldRotation())) *
           glm::translate(Mat4(1), -Object().WorldPosition());
}

Mat4 Camera::ProjectionMatrix() const {
    const Vec4 pixels = PixelsOf(*this);
    // std::max returns its first argument when the second is NaN, so the order of the arguments
    // matters here.
    const float shape = std::max(0.001f, pixels.z / std::max(1.f, pixels.w)); // a number, whatever the viewport
    if (!flat)
        return glm::perspectiveLH_ZO(glm::radians(fieldOfView), shape, nearClip, farClip);
    const float halfWidth = halfHeight * shape;
    return glm::orthoLH_ZO(-halfWidth, halfWidth, -halfHeight, halfHeight, nearClip, farClip);
}

Vec3 Camera::WorldToViewport(const Vec3& world) const {
    const Vec4 seen = ViewMatrix() * Vec4(world, 1);
    const Vec4 place = ProjectionMatrix() * seen;
    // In the camera's own plane w is 0 in perspective, and the middle stands in for a division by
    // zero.
    return {place.w != 0 ? Vec2(place) / place.w / 2.f + 0.5f : Vec2(0.5f), seen.z};
}

Vec3 Camera::ViewportToWorld(const Vec3& viewport) const {
    const Mat4 projection = ProjectionMatrix();
    // Undoes the projection's scale. In a flat view with halfHeight 5, the top edge (y = 1) gives
    // 5; in perspective the slope still has to be multiplied by the distance.
    const Vec2 slope = (Vec2(viewport) * 2.f - 1.f) / Vec2(projection[0][0], projection[1][1]);
    return Object().WorldPosition() + Object().WorldRotation() * Vec3(flat ? slope : slope * viewport.z, viewport.z);
}

Vec3 Camera::WorldToScreen(const Vec3& world) const {
    const Vec4 pixels = PixelsOf(*this);
    const Vec3 place = WorldToViewport(world);
    return {Vec2(pixels) + Vec2(place) * Vec2(pixels.z, pixels.w), place.z};
}

Vec3 Camera::ScreenToWorld(const Vec3& screen) const {
    const Vec4 pixels = PixelsOf(*this);
    return ViewportToWorld({(Vec2(screen) - Vec2(pixels)) / Vec2(pixels.z, pixels.w), screen.z});
}

Ray Camera::ScreenRay(const Vec2& screen) const {
    const Vec3 origin = ScreenToWorld({screen, nearClip});
    // Two points one unit apart in depth give the direction for flat and perspective views alike.
    return {origin, glm::normalize(ScreenToWorld({screen, nearClip + 1}) - origin)};
}

void Camera::Shown() {
    RunningCameras().push_back(this);
}

void Camera::Hidden() {
    std::erase(RunningCameras(), this);
}

DESCRIBE(Camera, Component, depth, layers, flat, halfHeight, fieldOfView, nearClip, farClip, viewport, clears,
         background);

} // namespace engine
