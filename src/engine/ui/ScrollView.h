#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"
#include "engine/ui/Widget.h"

namespace engine {

class Panel;
class ScrollBar;
class TouchArea;

/// Moves the content of the clipping panel on the same object: with a finger anywhere in the view, the
/// mouse wheel, scroll bars, or from code. Content that fits into the view does not follow a finger. It
/// adds the panel, and a touch area, where there is none.
class ScrollView : public Component {
public:
    enum class Axis { Horizontal, Vertical, Both };
    Axis axis = Axis::Vertical;
    /// Where the content starts, and where it lies when it is smaller than the view.
    Pivot contentPivot = Pivot::TopLeft;

    /// Ends all movement and returns to the start.
    void ResetToStart();
    /// After the content has changed: stays where it is, as far as there still is content.
    void KeepPlace();
    /// How far it is scrolled: 0 at the left and at the top, 1 at the other ends. Bars follow with the frame.
    void SetAmount(const Vec2& amount);
    /// Moves the content, past its ends if told to. Moving by nothing takes notice of a changed content.
    void Move(const Vec2& movement);
    /// Brings the content back inside its bounds, at once or with a spring. Tells whether it was outside.
    bool HoldWithinBounds(bool atOnce = true);
    void UpdateBars();
    /// Ends momentum and spring.
    void Stop();

    /// The box around the active widgets of the content, in the object's own space: lowest x and y, then
    /// highest. Kept until it is invalidated; grids, wrapping rows and fingers do that by themselves.
    const Vec4& ContentBounds();
    void InvalidateBounds() { boundsKnown = false; }

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
    void Hidden() override;

    void Drag(const Vec2& movement);
    void Drop();
    void CatchTouch();
    void TakeWheel();
    void RunOn();
    void BarMoved();
    void FollowView();

    Panel& View() const;
    Vec4 ViewBox() const;
    Vec2 WayTo(const Vec2& amount);
    Vec2 Amount();
    Vec2 WayInside();
    Vec2 Overlap();
    Vec2 Start() const;
    Vec2 AlongAxis(const Vec2& movement) const;
    void Scroll(const Vec2& movement);
    bool Surrounds(const Ref<TouchArea>& area) const;

    Ref<ScrollBar> horizontalBar, verticalBar;
    Vec4 bounds{0};
    Vec2 speed{0};   // of the content, a second
    Vec2 dragged{0}; // since the last frame
    bool boundsKnown = false, held = false, updatingBars = false;
};
template <> inline constexpr std::string_view EnumNames<ScrollView::Axis>[] = {"horizontal", "vertical", "both"};

} // namespace engine
