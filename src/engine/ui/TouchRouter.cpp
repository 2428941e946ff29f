#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/AnswersClick.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Toggle.h"

namespace engine {
namespace {

/// What was pressed in a window or a talk.
struct Cover {
    Ref<TouchArea> area;
    double last = 0; // when it was pressed, or hidden since; 0: there was none
};

/// Presses that follow each other at one place.
struct Series {
    Vec2 place{0};                                           // of the last one that has counted
    Ref<TouchArea> meant;                                    // what that has hit; missing for the world
    double last = 0;                                         // when one came, whether it has counted or not
    Cover cover;                                             // pressed since the play screen was
    bool over = false;                                       // what lies there may stand for something else now
    double inVain = std::numeric_limits<double>::infinity(); // since when none has counted
};

// How long a finger must have been away to press what it hasn't hit before, in seconds: whoever taps twice hasn't seen
// that yet. Longer where the first press has changed something, and for what others ask.
constexpr double DoubleTap = 0.3, Rest = 0.4, LongRest = 0.7;
constexpr double LongEnough = 1;   // whoever goes on for so long means what he presses
constexpr double ShortPress = 0.1; // a longer one counts from its end

/// What is always there, and acts at once, lies on panels up to this depth, and whatever opens above it.
constexpr int PlayScreenDepth = 5;

} // namespace

/// Leads every finger to the topmost area below it, and the mouse too.
class TouchRouter {
public:
    static TouchRouter& Present() {
        static TouchRouter router;
        return router;
    }

    void Route();
    Ref<TouchArea> TopAt(const Vec2& screen) const;
    /// Whether a press of what lies there would count now.
    bool Counts(const Ref<TouchArea>& area, const Vec2& place);
    void EndQuickPresses(const Vec2& place);
    void Tap(const TouchArea& area);
    void UseUp(const SceneObject& object);
    void Forget();
    void Hide(TouchArea& area);

    std::vector<TouchArea*> areas; // all that run
    Vec2 last{0}, lastClick{0};
    bool clicks = false;   // somebody is told of a click
    bool isSilent = false; // that click
    std::function<void()> clickSound;

private:
    /// A finger that is down, and what it holds.
    struct Finger {
        int number;
        Ref<TouchArea> area, drags;
        Vec2 start, place;
        bool usedUp = false;
    };
    /// What decides between two areas below the same point: the greater is nearer.
    struct Nearness {
        int panel, depth;
        std::vector<int> place;
        auto operator<=>(const Nearness&) const = default;
    };

    static bool Contains(const TouchArea& area, const Vec2& screen);
    static Nearness NearnessOf(const TouchArea& area);
    /// The nearest one there; null when nobody has pressed there yet.
    Series* SeriesAt(const Vec2& place);
    bool Allows(const Series& before, const Ref<TouchArea>& area) const;
    /// Whether a press that comes down now counts.
    bool Follow(const Ref<TouchArea>& area, const Vec2& place);
    void Press(const Touch& touch);
    void Drag(Finger& finger, const Vec2& place);
    bool IsStillOn(const Ref<TouchArea>& area, const Vec2& place) const;
    void Release(const Touch& touch);
    void Click(const Ref<TouchArea>& area);
    void Hover();
    void HoverOver(const Ref<TouchArea>& now);

    template <class Event> static void Tell(const Ref<TouchArea>& area, const Callbacks& callbacks, Event event);

    std::vector<Series> series; // for each place where a finger has come down
    std::vector<Finger> fingers;
    Vec2 mouse{0};
    Ref<TouchArea> hovered;
};

namespace {

Vec4 BoxOf(const TouchArea& area) {
    const Vec2 half = area.Size() / 2.f;
    if (half.x > 0 && half.y > 0)
        return {area.Center() - half, area.Center() + half};
    if (Ref<Widget> own = area.Object().Get<Widget>(); own && own->Width() > 0 && own->Height() > 0)
        return own->Bounds();
    return WidgetBounds(area.Object(), area.Object());
}

/// From where a movement is a drag, in pixels.
float FingerWidth() {
    return ScreenSize().y / 50;
}

/// A press lasts until the finger has left.
void Prolong(Series& series) {
    series.last = std::max(series.last, GameTime() - ShortPress);
}

bool IsUnasked(const Ref<TouchArea>& area) {
    return area && area->unasked;
}

/// So does the bare world.
bool LiesOnPlayScreen(const Ref<TouchArea>& area) {
    const Ref<Panel> panel = area ? area->Object().GetAbove<Panel>() : nullptr;
    return !panel || panel->Depth() <= PlayScreenDepth;
}

bool AnswersTouches(const TouchArea& area) {
    return !area.clicked.Empty() || std::ranges::any_of(area.Object().Components(), [](const Ref<Component>& each) {
        return dynamic_cast<const TouchListener*>(each.Get()) != nullptr;
    });
}

/// What is grey doesn't.
bool TakesClicks(const TouchArea& area) {
    const Ref<Button> button = area.Object().Get<Button>();
    return button ? button->Running() : !area.clicked.Empty() || area.Object().Get<Toggle>();
}

/// After a press there. One that only hits the sign of waiting is meant for what lies below it.
Cover CoverAfter(const Ref<TouchArea>& pressed, const Series* before) {
    if (LiesOnPlayScreen(pressed))
        return {};
    if (AnswersTouches(*pressed))
        return {pressed, GameTime()};
    return before ? before->cover : Cover();
}

} // namespace

bool TouchRouter::Contains(const TouchArea& area, const Vec2& screen) {
    const SceneObject& object = area.Object();
    const Vec4 box = BoxOf(area);
    const Vec2 point = PointOn(object, screen);
    if (!(point.x >= box.x && point.y >= box.y && point.x < box.z && point.y < box.w)) // nor is it a number
        return false;
    const Ref<Panel> panel = object.GetAbove<Panel>();
    return !panel || (panel->Running() && panel->ShowsPoint(object.ToWorld(Vec3(point, 0))));
}

/// An area without a widget of its own lies as deep as the deepest widget below it.
TouchRouter::Nearness TouchRouter::NearnessOf(const TouchArea& area) {
    const SceneObject& object = area.Object();
    const auto& panels = Panel::InOrder();
    const auto panel = std::ranges::find(panels, object.GetAbove<Panel>().Get());
    Nearness nearness{panel == panels.end() ? -1 : int(panel - panels.begin()), 0, PlaceInTree(object)};
    if (Ref<Widget> own = object.Get<Widget>()) {
        nearness.depth = own->Depth();
    } else if (const auto below = object.All<Widget>(); !below.empty()) {
        nearness.depth = INT32_MAX;
        for (const Ref<Widget>& widget : below)
            nearness.depth = std::min(nearness.depth, widget->Depth());
    }
    return nearness;
}

Ref<TouchArea> TouchRouter::TopAt(const Vec2& screen) const {
    TouchArea* top = nullptr;
    Nearness nearest;
    for (TouchArea* area : areas) {
        if (!Contains(*area, screen))
            continue;
        Nearness nearness = NearnessOf(*area);
        if (top && nearness < nearest)
            continue;
        top = area;
        nearest = std::move(nearness);
    }
    return top;
}

/// First the components of the area's object, then those who listen to the area.
template <class Event> void TouchRouter::Tell(const Ref<TouchArea>& area, const Callbacks& callbacks, Event event) {
    const Sending sending(area->Object());
    for (const Ref<Component>& component : area->Object().Components())
        if (auto* listener = dynamic_cast<TouchListener*>(component.Get()); listener && component->Running())
            Guard(component->Class().name, [&] { event(*listener); });
    callbacks();
}

Series* TouchRouter::SeriesAt(const Vec2& place) {
    const auto away = [&](const Series& each) { return glm::distance(each.place, place); };
    const auto nearest = std::ranges::min_element(series, {}, away);
    const float reach = std::min(ScreenSize().x, ScreenSize().y) / 16;
    return nearest != series.end() && away(*nearest) < reach ? &*nearest : nullptr;
}

bool TouchRouter::Counts(const Ref<TouchArea>& area, const Vec2& place) {
    const Series* before = SeriesAt(place);
    return !before || Allows(*before, area);
}

/// While what was hit before still lies there, whoever presses beside it means its neighbour: the next key of a pad.
/// Where a window or a talk has gone, he may have meant that.
bool TouchRouter::Allows(const Series& before, const Ref<TouchArea>& area) const {
    const double now = GameTime();
    const bool comesOut = before.cover.last != 0 && LiesOnPlayScreen(area);
    const double last = comesOut ? std::max(before.last, before.cover.last) : before.last;
    if (now - last >= (IsUnasked(area) || comesOut ? LongRest : before.over ? Rest : DoubleTap))
        return true;
    const bool stays = !before.over && !before.meant.Ended() && TopAt(before.place) == before.meant;
    return IsUnasked(area) ? stays && IsUnasked(before.meant) : stays || now - before.inVain >= LongEnough;
}

/// One that counts begins the series anew.
bool TouchRouter::Follow(const Ref<TouchArea>& area, const Vec2& place) {
    const double now = GameTime();
    Series* before = SeriesAt(place);
    if (before && !Allows(*before, area)) {
        before->last = now;
        before->inVain = std::min(before->inVain, now);
        return false;
    }
    (before ? *before : series.emplace_back()) = Series{place, area, now, CoverAfter(area, before)};
    return true;
}

void TouchRouter::EndQuickPresses(const Vec2& place) {
    Series* before = SeriesAt(place);
    Series& present = before ? *before : series.emplace_back(place);
    Prolong(present);
    present.over = true;
    present.inVain = std::numeric_limits<double>::infinity(); // presses so far were meant for what lay there
}

void TouchRouter::Press(const Touch& touch) {
    const Ref<TouchArea> area = TopAt(touch.position);
    std::erase_if(fingers, [&](const Finger& finger) { return finger.number == touch.finger; });
    const bool counts = Follow(area, touch.position);
    fingers.push_back({touch.finger, area, {}, touch.position, touch.position, !counts});
    if (area != hovered)
        HoverOver(nullptr);
    if (area)
        Tell(area, area->pressed, [](TouchListener& listener) { listener.TouchPressed(true); });
}

void TouchRouter::Drag(Finger& finger, const Vec2& place) {
    if (place == finger.place)
        return;
    if (!finger.drags) {
        if (!finger.area || glm::distance(place, finger.start) < FingerWidth())
            return;
        for (Ref<SceneObject> at = finger.area->Object(); at && !finger.drags; at = at->Parent())
            if (Ref<TouchArea> area = at->Get<TouchArea>(); area && area->dragged && area->Running())
                finger.drags = area;
        if (!finger.drags)
            return;
        finger.usedUp = true;
        Tell(finger.area, {}, [](TouchListener& listener) { listener.TouchPressed(false); });
    }
    const SceneObject& object = finger.drags->Object();
    const Vec2 movement = PointOn(object, place) - PointOn(object, finger.place);
    finger.place = place;
    const Sending sending(finger.area ? &finger.area->Object() : nullptr);
    const auto dragged = finger.drags->dragged;
    if (dragged && finger.drags->Running())
        Guard("a drag", [&] { dragged(movement); });
}

/// Whatever others ask, and come with while the finger is down, is not what it has pressed.
bool TouchRouter::IsStillOn(const Ref<TouchArea>& area, const Vec2& place) const {
    const Ref<TouchArea> top = TopAt(place);
    return top == area || (IsUnasked(top) && Contains(*area, place));
}

/// A release follows every press, even of an area that has been hidden since.
void TouchRouter::Release(const Touch& touch) {
    const auto finger = [&] { return std::ranges::find(fingers, touch.finger, &Finger::number); };
    if (const Ref<TouchArea> drags = finger()->drags; drags && drags->dropped)
        Guard("the end of a drag", std::function(drags->dropped));
    if (Series* present = SeriesAt(finger()->start); present && !finger()->drags)
        Prolong(*present);
    if (const Ref<TouchArea> area = finger()->area) {
        Tell(area, area->released, [dragged = bool(finger()->drags)](TouchListener& listener) {
            if (!dragged)
                listener.TouchPressed(false);
        });
        clicks = touch.phase == Touch::Lifted && !finger()->usedUp;
        lastClick = finger()->start;
        if (clicks && area && area->Running() && IsStillOn(area, touch.position))
            Click(area);
        clicks = false;
    }
    fingers.erase(finger());
}

void TouchRouter::Click(const Ref<TouchArea>& area) {
    isSilent = !TakesClicks(*area);
    Tell(area, area->clicked, [](TouchListener& listener) { listener.TouchClicked(); });
    if (!isSilent && clickSound)
        Guard("the sound of a click", clickSound);
}

void TouchRouter::Tap(const TouchArea& area) {
    constexpr int noFinger = -1;
    const SceneObject& object = area.Object();
    const Ref<Camera> camera = Camera::ForLayer(object.Layer());
    const Vec4 box = BoxOf(area);
    const Vec2 place(camera ? camera->WorldToScreen(object.ToWorld({(box.x + box.z) / 2, (box.y + box.w) / 2, 0}))
                            : Vec3(0));
    if (TopAt(place).Get() != &area)
        return;
    Press({noFinger, Touch::Began, place});
    Release({noFinger, Touch::Lifted, place});
}

/// The mouse hovers once it has moved with no button held; fingers never do.
void TouchRouter::Hover() {
    if (!Touches().empty() || MousePosition() == mouse)
        return;
    mouse = MousePosition();
    HoverOver(TopAt(mouse));
}

void TouchRouter::HoverOver(const Ref<TouchArea>& now) {
    const Ref<TouchArea> before = std::exchange(hovered, now);
    if (now == before)
        return;
    if (before)
        Tell(before, {}, [](TouchListener& listener) { listener.TouchHovers(false); });
    if (now)
        Tell(now, {}, [](TouchListener& listener) { listener.TouchHovers(true); });
}

void TouchRouter::Route() {
    const std::vector<Touch> touches = Touches();
    for (const Touch& touch : touches) {
        last = mouse = touch.position;
        if (touch.phase == Touch::Began) {
            Press(touch);
            continue;
        }
        const auto finger = std::ranges::find(fingers, touch.finger, &Finger::number);
        if (finger == fingers.end())
            continue;
        Drag(*finger, touch.position);
        if (touch.phase == Touch::Lifted || touch.phase == Touch::Cancelled)
            Release(touch);
    }
    Hover();
}

void TouchRouter::UseUp(const SceneObject& object) {
    for (Finger& finger : fingers)
        if (finger.area && &finger.area->Object() == &object)
            finger.usedUp = true;
}

void TouchRouter::Forget() {
    series.clear();
    fingers.clear();
}

/// An answer may close late what was pressed. Whoever closes it himself knows what comes out.
void TouchRouter::Hide(TouchArea& area) {
    std::erase(areas, &area);
    if (clicks || KeyPressed("back"))
        return;
    for (Series& each : series)
        if (each.cover.area.Get() == &area)
            each.cover.last = GameTime();
}

void TouchArea::Shown() {
    TouchRouter::Present().areas.push_back(this);
}

void TouchArea::Hidden() {
    TouchRouter::Present().Hide(*this);
}

DESCRIBE(TouchArea, Component, center, size, pressed, released, clicked);

void UseUpPress(const SceneObject& object) {
    TouchRouter::Present().UseUp(object);
}

bool AnswersClick() {
    return TouchRouter::Present().clicks;
}

void ForgetPresses() {
    TouchRouter::Present().Forget();
}

Vec2 PlaceOfClick() {
    return TouchRouter::Present().lastClick;
}

void SetClickSound(std::function<void()> play) {
    TouchRouter::Present().clickSound = std::move(play);
}

void SilenceClick() {
    TouchRouter::Present().isSilent = true;
}

void EndQuickPresses(const Vec2& place) {
    TouchRouter::Present().EndQuickPresses(place);
}

void Tap(const TouchArea& area) {
    TouchRouter::Present().Tap(area);
}

bool CountsAt(const Vec2& screen) {
    return TouchRouter::Present().Counts(TouchedAt(screen), screen);
}

Ref<TouchArea> TouchedAt(const Vec2& screen) {
    return TouchRouter::Present().TopAt(screen);
}

Vec2 PointOn(const SceneObject& object, const Vec2& screen) {
    const Ref<Camera> camera = Camera::ForLayer(object.Layer());
    if (!camera)
        return Vec2(std::numeric_limits<float>::infinity());
    const Ray ray = camera->ScreenRay(screen);
    const Mat4 fromWorld = glm::inverse(object.World());
    const Vec3 origin(fromWorld * Vec4(ray.origin, 1)), way(fromWorld * Vec4(ray.direction, 0));
    return Vec2(way.z == 0 ? origin : origin - way * (origin.z / way.z));
}

Vec2 LastTouch() {
    return TouchRouter::Present().last;
}

[[maybe_unused]] static const bool routes =
    (AddFrameWork(FramePart::Widgets, [] { TouchRouter::Present().Route(); }), true);

} // namespace engine
