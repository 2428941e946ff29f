#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"

namespace engine {

/// What a component overrides to answer touches on its own object. It hears them while it runs, and
/// before the callbacks of the area.
class TouchListener {
public:
    virtual void TouchPressed(bool /*down*/) {} // until it is lifted or becomes a drag
    virtual void TouchClicked() {}
    virtual void TouchHovers(bool /*over*/) {} // the mouse, with no button held

protected:
    ~TouchListener() = default;
};

/// Where an object can be touched. A shown area takes every touch from what lies below it. Anything
/// that wants touches (buttons, toggles, sliders, scroll views) listens to the area of its object.
class TouchArea : public Component {
public:
    const Vec2& Center() const { return center; }
    void SetCenter(const Vec2& center) { this->center = center; }
    /// A size of zero means the widgets on the object.
    const Vec2& Size() const { return size; }
    void SetSize(const Vec2& size) { this->size = size; }

    // In this order: press, release, click. A click follows the release of the same touch on the same area.
    Callbacks pressed, released, clicked;
    /// While held: the movement since the last frame, in the area's own space. The nearest area at or
    /// above the touched one that has this takes the drag, from a finger's width on; no click follows then.
    /// The sender is the touched object.
    std::function<void(const Vec2& movement)> dragged;
    /// The finger that dragged has left.
    std::function<void()> dropped;

    bool unasked = false; // it has come by itself: only a finger that has rested clicks it

    static void Describe(Description& d);

private:
    friend class TouchRouter;
    void Shown() override;
    void Hidden() override;
    Vec2 center{0}, size{0};
};

/// Uses up the present press of an object: no click will follow its release.
void UseUpPress(const SceneObject& object);
/// The topmost touch area under a screen point in pixels; missing when only the world lies there.
Ref<TouchArea> TouchedAt(const Vec2& screen);
/// As a finger's tap on its middle, unless something else lies there: for keys that stand for a button.
void Tap(const TouchArea& area);
/// Whether a press there would count now. The second one of a double tap doesn't when something else has come there.
bool CountsAt(const Vec2& screen);
/// Where a screen point lies on an object's own plane, seen through the camera of its layer.
Vec2 PointOn(const SceneObject& object, const Vec2& screen);
/// Where the last touch was, in pixels.
Vec2 LastTouch();

} // namespace engine
