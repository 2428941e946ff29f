/*
 * Scrolls content by moving the object while its panel's clip region stays in place. Fingers,
 * wheel, momentum and bars all end in Scroll, which also keeps the touch area on the region.
 * Places are worked out from two boxes in the object's own space, ContentBounds and ViewBox, and
 * expressed as ways to move or as amounts from 0 to 1. The content's box is remembered until
 * InvalidateBounds, so it must be called before measuring content that may have changed. Frame
 * turns dragging into speed while held, lets the content run on afterwards, and then updates the
 * bars.
 */
#include "engine/ui/ScrollView.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/CenterOnChild.h"
#include "engine/ui/DragScroll.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/Spring.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/WrappingRows.h"

namespace engine {
namespace {

constexpr float Friction = 4;     // how fast momentum fades, a second
constexpr float SlowestSpeed = 1; // units a second; less is standing still
constexpr float WheelStep = 60;   // units
constexpr float ReturnStrength = 13;

/// Now and then, for bars must hear of rows that came meanwhile.
bool LooksAgain() {
    constexpr double Times = 5; // a second
    const double now = GameTime();
    // True in the frame in which the time passes a fifth of a second: from 0.39 to 0.41 the
    // product goes from 1.95 to 2.05.
    return std::floor(now * Times) != std::floor((now - FrameTime()) * Times);
}

Vec2 Low(const Vec4& box) {
    return {box.x, box.y};
}
Vec2 High(const Vec4& box) {
    return {box.z, box.w};
}
Vec2 Size(const Vec4& box) {
    return High(box) - Low(box);
}

} // namespace

// Where the content lies. Ways are what the content has to move by.

Panel& ScrollView::View() const {
    if (const Ref<Panel> panel = Object().Get<Panel>())
        return *panel;
    Panel& panel = Object().Add<Panel>();
    // Sets the region it already has, which switches the clipping on.
    panel.SetBaseClip(panel.BaseClip());
    return panel;
}

Vec4 ScrollView::ViewBox() const {
    const Vec4 region = View().ClipRegion();
    // The soft edge doesn't count as view: 300 wide with a softness of 10 leaves 140 to each side.
    const Vec2 half = glm::max(Vec2(region.z, region.w) / 2.f - View().Softness(), Vec2(0));
    return {Vec2(region) - half, Vec2(region) + half};
}

const Vec4& ScrollView::ContentBounds() {
    if (boundsKnown)
        return bounds;
    bounds = WidgetBounds(Object(), Object(), false);
    for (const Ref<WrappingRows>& rows : Object().All<WrappingRows>()) {
        const Vec4 list = rows->Extent(Object());
        // A list without extent would stretch the bounds to wherever its empty box lies.
        if (Size(list) != Vec2(0))
            bounds = {glm::min(Low(bounds), Low(list)), glm::max(High(bounds), High(list))};
    }
    boundsKnown = true;
    return bounds;
}

/// By how much the content is larger than the view.
Vec2 ScrollView::Overlap() {
    return Size(ContentBounds()) - Size(ViewBox());
}

Vec2 ScrollView::WayTo(const Vec2& amount) {
    const Vec4 content = ContentBounds(), view = ViewBox();
    const Vec2 overlap = Overlap();
    // x is measured from the left edges and y from the upper ones. With a view from 0 to 100 and
    // content from 0 to 300, an amount of 0.5 in x gives -100; in y the content moves up instead,
    // hence the other sign.
    return {view.x - content.x - amount.x * overlap.x, view.w - content.w + amount.y * overlap.y};
}

/// How far it is scrolled; beyond 0 and 1 past the ends.
Vec2 ScrollView::Amount() {
    const Vec2 toStart = WayTo({0, 0}), overlap = Overlap();
    // Content that fits counts as 0, which also avoids dividing by zero.
    return {overlap.x > 0 ? toStart.x / overlap.x : 0, overlap.y > 0 ? -toStart.y / overlap.y : 0};
}

/// Back inside the bounds; nothing while it is there.
Vec2 ScrollView::WayInside() {
    if (Size(ContentBounds()) == Vec2(0))
        return Vec2(0);
    const Vec2 toStart = WayTo({0, 0}), toEnd = WayTo({1, 1}), toPivot = WayTo(Start()), overlap = Overlap();
    Vec2 way;
    // Content that fits goes to its pivot. Otherwise the smallest way between both ends is taken:
    // ends at 30 and -170 enclose 0, so nothing moves, while -20 and -220 give -20.
    for (int i = 0; i < 2; ++i)
        way[i] = overlap[i] <= 0 ? toPivot[i]
                                 : std::clamp(0.f, std::min(toStart[i], toEnd[i]), std::max(toStart[i], toEnd[i]));
    return AlongAxis(way);
}

/// The content pivot as an amount.
Vec2 ScrollView::Start() const {
    // Pivots run three to a line from the top left: 5 is column 2 of row 1, so (1, 0.5).
    return Vec2(int(contentPivot) % 3, int(contentPivot) / 3) / 2.f;
}

Vec2 ScrollView::AlongAxis(const Vec2& movement) const {
    return {axis == Axis::Vertical ? 0 : movement.x, axis == Axis::Horizontal ? 0 : movement.y};
}

// Moving it

void ScrollView::Scroll(const Vec2& movement) {
    if (movement == Vec2(0))
        return;
    View().Scroll(movement);
    FollowView();
}

void ScrollView::Stop() {
    speed = Vec2(0);
    if (Ref<Spring> spring = Object().Get<Spring>())
        spring->SetEnabled(false);
}

void ScrollView::ResetToStart() {
    Stop();
    SetAmount(Start());
}

void ScrollView::KeepPlace() {
    // Moves nothing, but has the content measured again and the bars updated.
    Move({0, 0});
    HoldWithinBounds();
}

void ScrollView::SetAmount(const Vec2& amount) {
    InvalidateBounds();
    if (Size(ContentBounds()) != Vec2(0))
        Scroll(AlongAxis(WayTo(amount)));
}

void ScrollView::Move(const Vec2& movement) {
    InvalidateBounds();
    Scroll(movement);
    UpdateBars();
}

bool ScrollView::HoldWithinBounds(bool atOnce) {
    const Vec2 way = WayInside();
    if (glm::length(way) < 0.01f) // what rounding leaves
        return false;
    // Either jumps there or gives a spring the position to reach.
    if (atOnce)
        Scroll(way);
    else
        Object().GetOrAdd<Spring>().Start(Object().Position() + Vec3(way, 0), ReturnStrength);
    return true;
}

// Fingers, wheel and momentum

void ScrollView::Drag(const Vec2& movement) {
    const Ref<SceneObject> touched = EventSender();
    if (const Ref<DragScroll> row = touched ? touched->GetAbove<DragScroll>() : nullptr; row && !row->Enabled())
        return;
    // The first movement of a drag ends momentum and spring, so that they don't pull against the
    // finger.
    if (!held) {
        Stop();
        InvalidateBounds();
        held = true;
    }
    Vec2 way = AlongAxis(movement);
    const Vec2 back = WayInside(), overlap = Overlap();
    for (int i = 0; i < 2; ++i) {
        if (overlap[i] <= 0)
            way[i] = 0;
        else if (back[i] * way[i] < 0)
            way[i] /= 2; // past its end the content follows less
    }
    // Adds up the movements until Frame makes a speed of them.
    dragged += way;
    Scroll(way);
}

void ScrollView::Drop() {
    held = false;
    if (Ref<CenterOnChild> centering = Object().GetBelow<CenterOnChild>())
        centering->Recenter();
    else
        HoldWithinBounds(false);
}

/// A finger that comes down on content that runs on holds it, and does nothing else. What seems to stand takes it.
void ScrollView::CatchTouch() {
    constexpr float unnoticed = 10; // units that are left to run
    // Speed divided by friction is the distance still to run: 36 a second leaves 9 units, too few
    // to catch.
    if (glm::length(speed) / Friction < unnoticed)
        return;
    for (const Touch& touch : Touches()) {
        if (touch.phase != Touch::Began)
            continue;
        const Ref<TouchArea> area = TouchedAt(touch.position);
        if (!Surrounds(area))
            continue;
        Stop();
        UseUpPress(area->Object());
    }
}

void ScrollView::TakeWheel() {
    const float steps = MouseWheel();
    if (steps == 0 || !Surrounds(TouchedAt(MousePosition())))
        return;
    InvalidateBounds();
    const Vec2 overlap = Overlap();
    const Vec2 way = AlongAxis(axis == Axis::Horizontal ? Vec2(steps, 0) : Vec2(0, -steps));
    // Gives speed instead of moving at once: 60 * 4 = 240 units a second fades out over 60 units
    // for each step.
    for (int i = 0; i < 2; ++i)
        if (overlap[i] > 0)
            speed[i] += way[i] * WheelStep * Friction;
}

void ScrollView::RunOn() {
    if (speed == Vec2(0))
        return;
    const float left = std::exp(-Friction * FrameTime());
    // The exact distance covered under fading speed, so the way doesn't depend on the frame rate.
    Scroll(speed * (1 - left) / Friction);
    speed *= left;
    // Past an end the spring takes the content back while the remaining speed fades from frame to
    // frame.
    if (HoldWithinBounds(false))
        return;
    if (glm::length(speed) < SlowestSpeed)
        speed = Vec2(0);
}

bool ScrollView::Surrounds(const Ref<TouchArea>& area) const {
    return area && area->Object().GetAbove<ScrollView>().Get() == this;
}

void ScrollView::Created() {
    TouchArea& area = Object().GetOrAdd<TouchArea>();
    area.dragged = [view = Ref<ScrollView>(this)](const Vec2& movement) {
        if (view && view->Running())
            view->Drag(movement);
    };
    area.dropped = [view = Ref<ScrollView>(this)] {
        // `held` is set only by a drag that was accepted, so a refused one doesn't end in Drop.
        if (view && view->held)
            view->Drop();
    };
    for (const Ref<ScrollBar>& bar : {horizontalBar, verticalBar})
        if (bar)
            bar->changed.Add({this, &ScrollView::BarMoved});
    FollowView();
}

/// The touch area fills the view, wherever the object has been scrolled to.
void ScrollView::FollowView() {
    const Vec4 region = View().ClipRegion();
    TouchArea& area = Object().GetOrAdd<TouchArea>(); // missing as long as nobody has seen it
    area.SetCenter(Vec2(region));
    area.SetSize({region.z, region.w});
}

void ScrollView::Frame() {
    // Comes before RunOn, so that caught content stops before it moves again.
    CatchTouch();
    TakeWheel();
    if (held) {
        // Averages with the speed so far: 8 units in 0.016 seconds are 500, which makes 250 from
        // rest. A finger that rests halves the speed each frame, so letting go then throws
        // nothing.
        speed = glm::mix(speed, dragged / std::max(FrameTime(), 0.001f), 0.5f);
        dragged = Vec2(0);
    } else {
        RunOn();
    }
    FollowView();
    if (!held && (horizontalBar || verticalBar) && LooksAgain())
        InvalidateBounds();
    UpdateBars();
}

void ScrollView::Hidden() {
    // Otherwise the content would still count as held when it is shown again.
    held = false;
    Stop();
}

// Bars

void ScrollView::UpdateBars() {
    if (updatingBars || (!horizontalBar && !verticalBar))
        return;
    // Setting a bar's value calls BarMoved, which would stop the content and scroll it to the bar;
    // the flag keeps that to moves from outside.
    updatingBars = true;
    const Vec2 amount = Amount(), inView = glm::min(Size(ViewBox()) / Size(ContentBounds()), Vec2(1));
    const Ref<ScrollBar> bars[] = {horizontalBar, verticalBar};
    for (int i = 0; i < 2; ++i) {
        if (!bars[i])
            continue;
        bars[i]->SetBarSize(inView[i]);
        bars[i]->SetValue(amount[i]);
    }
    updatingBars = false;
}

void ScrollView::BarMoved() {
    if (updatingBars)
        return;
    Stop();
    const Vec2 amount = Amount();
    // An axis without a bar keeps the amount it has.
    SetAmount({horizontalBar ? horizontalBar->Value() : amount.x, verticalBar ? verticalBar->Value() : amount.y});
}

DESCRIBE(ScrollView, Component, axis, contentPivot, horizontalBar, verticalBar);

} // namespace engine
