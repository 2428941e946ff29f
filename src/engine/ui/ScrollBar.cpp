/*
 * Turns a value and a share in view into the place and length of a bar on its track, and touches
 * and the wheel back into a value. Measure supplies the geometry for both directions. TouchPressed
 * notes where the finger holds the bar, and FollowTouch keeps that point under it; the new value
 * goes through SetValue, which calls ShowValue to move the bar.
 */
#include "engine/ui/ScrollBar.h"

#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "engine/ui/Sprite.h"

namespace engine {

void ScrollBar::SetBarSize(float size) {
    size = size > 0 ? std::min(size, 1.f) : 0;
    if (barSize == size)
        return;
    barSize = size;
    ShowValue();
}

/// The way that the bar moves on: its axis, its length, and the length of the bar itself.
ScrollBar::Track ScrollBar::Measure() const {
    const int width = background->Width(), height = background->Height();
    const float length = float(std::max(width, height));
    const float shortest = 3 * float(std::min(width, height)); // for a finger to hold
    // On a track of 400 × 20 a share of 0.1 would give 40, so the bar gets 60; it never outgrows
    // the track.
    return {height > width, length, std::min(std::max(barSize * length, shortest), length)};
}

void ScrollBar::ShowValue() {
    if (!foreground || !background)
        return;
    const auto [upright, length, bar] = Measure();
    const Vec4 track = background->Bounds();
    Vec2 middle(track.x + track.z, track.y + track.w);
    middle /= 2;
    const float at = value * (length - bar) + bar / 2; // from the start
    if (upright)
        middle.y = track.w - at;
    else
        middle.x = track.x + at;

    foreground->SetEnabled(barSize < 1); // there is nothing to scroll
    foreground->SetSize(upright ? foreground->Width() : ToInt(bar), upright ? ToInt(bar) : foreground->Height());
    // Read after SetSize, as the bounds depend on the size.
    const Vec4 own = foreground->Bounds();
    const Vec2 pivot = Vec2(own.x + own.z, own.y + own.w) / 2.f;
    foreground->Object().SetWorldPosition(background->Object().ToWorld(Vec3(middle - pivot, 0)));
}

void ScrollBar::Created() {
    ProgressBar::Created();
    Object().GetOrAdd<TouchArea>().dragged = [bar = Ref<ScrollBar>(this)](const Vec2&) {
        if (bar && bar->Running())
            bar->FollowTouch();
    };
}

void ScrollBar::Frame() {
    constexpr float step = 0.12f; // of what is in view
    // The value covers only what is out of view: with 0.2 in view, a step is 0.12 * 0.2 / 0.8 =
    // 0.03. A full bar would divide by zero.
    if (MouseWheel() != 0 && barSize < 1 && TouchedAt(MousePosition()) == Object().Get<TouchArea>())
        SetValue(value - MouseWheel() * step * barSize / (1 - barSize));
}

void ScrollBar::TouchPressed(bool down) {
    if (!down || !background)
        return;
    const auto [upright, length, bar] = Measure();
    held = TouchedPlace() - value * (length - bar);
    // A touch beside the bar brings the bar's middle under the finger.
    if (held < 0 || held > bar)
        held = bar / 2;
    FollowTouch();
}

float ScrollBar::TouchedPlace() const {
    const Vec4 track = background->Bounds();
    const Vec2 point = PointOn(background->Object(), LastTouch());
    return Measure().upright ? track.w - point.y : point.x - track.x;
}

void ScrollBar::FollowTouch() {
    if (!background)
        return;
    const auto [upright, length, bar] = Measure();
    // A bar as long as its track has nowhere to go, and the division would be by zero.
    if (length > bar)
        SetValue((TouchedPlace() - held) / (length - bar));
}

DESCRIBE(ScrollBar, ProgressBar, barSize);

} // namespace engine
