#pragma once

#include "engine/Engine.h"

#include <array>

/// The part of the screen without notches and round corners. It is the whole screen, so that nothing moves.
class SafeAreaTools {
public:
    static constexpr bool UseSafeArea = false, SafeAreaEnabled = false;
    static constexpr Color GizmoColor{0.9f, 0.9f, 0.2f};

    // Of the device's display, in pixels
    static int DeviceWidth();
    static int DeviceHeight();

    static engine::Vec4 ScreenSafeArea(); // x, y, width and height
    static Vec2 ScreenSafeAreaSize();
    static Vec2 GetSafeAreaOffset(int /*side*/) { return {0, 0}; }
    static Vec2 GetSafeAreaOffset(int /*side*/, float /*width*/, float /*height*/) { return {0, 0}; }
    static Vec2 GetSafeAreaOffsetSize() { return {0, 0}; }
    static float GetSafeAreaScale(float size, int /*manualWidth*/, int /*activeHeight*/) { return size; }

    /// The area's corners in the world of a flat camera, half-way through its view; zeros for any other.
    static std::array<Vec3, 4> SafeAreaConers(const Ref<Camera>& camera);
};
