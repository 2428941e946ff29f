/*
 * Measures the display and places the corners of the safe area in a camera's world. The area is
 * the whole of ScreenSize, starting at 0, 0; SafeAreaConers sets it against the display's width
 * and height to get offsets in the camera's view, then carries these into the world.
 */
#include "ui/framework/SafeAreaTools.h"

#include "engine/device/Device.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"

using namespace engine;

int SafeAreaTools::DeviceWidth() {
    return int(DisplaySize().x);
}

int SafeAreaTools::DeviceHeight() {
    return int(DisplaySize().y);
}

Vec4 SafeAreaTools::ScreenSafeArea() {
    return {0, 0, ScreenSize().x, ScreenSize().y};
}

Vec2 SafeAreaTools::ScreenSafeAreaSize() {
    return ScreenSize();
}

std::array<Vec3, 4> SafeAreaTools::SafeAreaConers(const Ref<Camera>& camera) {
    std::array<Vec3, 4> corners{};
    if (!camera || !camera->flat)
        return corners;
    const float width = float(DeviceWidth()), height = float(DeviceHeight()), half = camera->halfHeight;
    const Vec4 safe = ScreenSafeArea();
    const float aspect = width / height * (camera->viewport.z / camera->viewport.w);
    // With a safe width equal to the display's 1920, a height of 1080, half 1 and a viewport of
    // equal sides, aspect is about 1.78: x0 becomes 1.78 and x2 becomes -1.78.
    const float x0 = -half * aspect * (safe.x / (width * 0.5f) - 1);
    const float x2 = half * aspect * ((width - (safe.z + safe.x)) / (width * 0.5f) - 1);
    const float y0 = safe.y / (height * 0.5f) - half;
    const float y1 = half - (height - (safe.w + safe.y)) / (height * 0.5f);
    const float middle = camera->nearClip + (camera->farClip - camera->nearClip) * 0.5f;
    const Vec3 seen[] = {{x0, y0, middle}, {x0, y1, middle}, {x2, y1, middle}, {x2, y0, middle}};
    const SceneObject& object = camera->Object();
    // Each offset is turned by the camera's rotation before its position is added, so the corners
    // follow a camera that is turned or moved.
    for (size_t i = 0; i < corners.size(); ++i)
        corners[i] = object.WorldPosition() + object.WorldRotation() * seen[i];
    return corners;
}
