#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"
#include "engine/space/Ray.h"

namespace engine {

/// Shows the objects of its layers, from its own object's place along z. Cameras draw in the order of
/// their depth, each over what the earlier ones left.
class Camera : public Component {
public:
    float depth = 0;
    uint32_t layers = 0xFFFFFFFF; // a bit a layer
    bool flat = false;            // orthographic: no perspective
    float halfHeight = 1;         // of a flat camera's view, in world units
    float fieldOfView = 60;       // from the bottom to the top, in degrees
    float nearClip = 0.1f, farClip = 1000;
    Vec4 viewport{0, 0, 1, 1}; // x, y, width and height as parts of the screen
    bool clears = false;       // paints the background before it draws
    Color background;

    /// The first running camera that draws the layer; by depth. Missing when there is none.
    static Ref<Camera> ForLayer(int layer);
    /// The running camera named "Main Camera", else the one that draws layer 0.
    static Ref<Camera> Main();

    /// x and y run from 0 to 1 across the view; z is the distance in front, negative behind the camera.
    Vec3 WorldToViewport(const Vec3& world) const;
    Vec3 ViewportToWorld(const Vec3& viewport) const;
    /// The same in pixels from the bottom left.
    Vec3 WorldToScreen(const Vec3& world) const;
    Vec3 ScreenToWorld(const Vec3& screen) const;
    Ray ScreenRay(const Vec2& screen) const;

    Mat4 ViewMatrix() const;
    Mat4 ProjectionMatrix() const;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};

} // namespace engine
