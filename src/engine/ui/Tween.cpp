/*
 * Moves a progress between 0 and 1 on each frame while enabled, bends it by the curve and passes
 * it to a virtual that shows it. ValueTween turns that fraction into a value between its two ends,
 * and the small classes at the end write the value to their object. Playing sets a direction and
 * enables; Frame disables a one-shot tween on arrival.
 */
#include "engine/ui/Tween.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Appearance.h"

namespace engine {
namespace {

// Each curve keeps 0 at 0 and 1 at 1, so the ends are exact; at 0.5 EaseIn gives 0.25 and EaseOut
// 0.75.
float Bend(Tween::Curve curve, float part) {
    switch (curve) {
    case Tween::Curve::EaseIn:
        return part * part;
    case Tween::Curve::EaseOut:
        return part * (2 - part);
    case Tween::Curve::EaseInOut:
        return part * part * (3 - 2 * part);
    case Tween::Curve::Linear:
        break;
    }
    return part;
}

} // namespace

void Tween::StartAt(float progress) {
    this->progress = progress;
    // A fresh start waits out the delay again; resuming midway does not.
    waited = 0;
    ShowProgress();
}

void Tween::ShowProgress() {
    ShowPart(Bend(curve, progress));
}

void Tween::Reset() {
    backward = false;
    StartAt(0);
}

void Tween::PlayForward() {
    if (progress >= 1)
        StartAt(0);
    backward = false;
    SetEnabled(true);
}

void Tween::PlayReverse() {
    if (progress <= 0)
        StartAt(1);
    backward = true;
    SetEnabled(true);
}

// Leaves the progress alone, so a tween under way turns around where it is.
void Tween::Toggle() {
    backward = !backward;
    SetEnabled(true);
}

void Tween::Frame() {
    float time = FrameTime();
    if (waited < delay) {
        waited += time;
        if (waited < delay)
            return;
        time = waited - delay;
    }
    constexpr float Shortest = 0.001f;
    progress += time / std::max(duration, Shortest) * (backward ? -1.f : 1.f);
    // How far it is beyond the end it heads for, negative while on the way. From 0.9 a forward
    // step of 0.3 gives 0.2: Loop goes on from 0.2, PingPong from 0.8 backward.
    const float past = backward ? -progress : progress - 1;
    if (past < 0)
        return ShowProgress();

    const float over = std::fmod(past, 1.f); // a frame may last longer than the way
    if (style == Style::Loop)
        progress = backward ? 1 - over : over;
    else if (style == Style::PingPong)
        progress = backward ? over : 1 - over;
    else
        progress = backward ? 0 : 1;
    if (style == Style::PingPong)
        backward = !backward;
    ShowProgress();
    if (style == Style::Once) {
        // Disabled before the callbacks run, so that one which plays the tween again is not
        // undone.
        SetEnabled(false);
        finished();
    }
}

DESCRIBE(Tween, Component, style, curve, duration, delay, finished);
namespace {

template <class Value> Value Between(const Value& from, const Value& to, float part) {
    return from + (to - from) * part;
}
Color Between(const Color& from, const Color& to, float part) {
    return Lerp(from, to, part);
}

} // namespace

template <class Value> void ValueTween<Value>::ShowPart(float fraction) {
    Show(Between(from, to, fraction));
}

template <class Value> void ValueTween<Value>::Describe(Description& d) {
    Tween::Describe(d);
    ADD_MEMBERS(d, ValueTween, from, to);
}

// The member templates are defined in this source file, so a further value type needs its own line
// here.
template class ValueTween<float>;
template class ValueTween<Vec2>;
template class ValueTween<Vec3>;
template class ValueTween<Color>;

void TweenPosition::Show(const Vec3& position) {
    Object().SetPosition(position);
}
REGISTER_COMPONENT(TweenPosition);

void TweenRotation::Show(const Vec3& angles) {
    Object().SetAngles(angles);
}
REGISTER_COMPONENT(TweenRotation);

void TweenScale::Show(const Vec3& scale) {
    Object().SetScale(scale);
}
REGISTER_COMPONENT(TweenScale);

void TweenAlpha::Show(const float& alpha) {
    ShowAlpha(Object(), alpha);
}
REGISTER_COMPONENT(TweenAlpha);

void TweenColor::Show(const Color& tint) {
    ShowColor(Object(), tint);
}
REGISTER_COMPONENT(TweenColor);

void TweenFill::Show(const float& fill) {
    ShowFill(Object(), fill);
}
REGISTER_COMPONENT(TweenFill);

void TweenSize::Show(const Vec2& size) {
    ShowSize(Object(), size);
}
REGISTER_COMPONENT(TweenSize);

} // namespace engine
