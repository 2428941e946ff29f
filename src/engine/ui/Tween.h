#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"
#include "engine/scene/EnumNames.h"

namespace engine {

/// Leads something from one value to another over time. It plays while it is enabled: off until somebody
/// plays it or the template says "enabled", and off again when it has ended.
class Tween : public Component {
public:
    enum class Style { Once, Loop, PingPong };
    enum class Curve { Linear, EaseIn, EaseOut, EaseInOut };
    Style style = Style::Once;
    Curve curve = Curve::Linear;
    float duration = 1; // may change while it plays, without a jump
    float delay = 0;    // before it sets out from its beginning
    Callbacks finished;

    /// On to the end; from the end it starts over.
    void PlayForward();
    /// Back to the beginning; from the beginning it starts at the end.
    void PlayReverse();
    /// The other way from now on.
    void Toggle();
    /// Shows the first value; when it plays, it sets out from there.
    void Reset();

    static void Describe(Description& d);

protected:
    Tween() { SetEnabled(false); }
    /// 0 is the first value, 1 the last.
    virtual void ShowPart(float fraction) = 0;

private:
    void Frame() override;
    void StartAt(float progress);
    void ShowProgress();

    float progress = 0, waited = 0;
    bool backward = false;
};

template <> inline constexpr std::string_view EnumNames<Tween::Style>[] = {"once", "loop", "pingPong"};
template <> inline constexpr std::string_view EnumNames<Tween::Curve>[] = {"linear", "easeIn", "easeOut", "easeInOut"};

template <class Value> class ValueTween : public Tween {
public:
    Value from, to;

    static void Describe(Description& d);

protected:
    explicit ValueTween(const Value& value) : from(value), to(value) {}
    virtual void Show(const Value& value) = 0;

private:
    void ShowPart(float fraction) override;
};

class TweenPosition : public ValueTween<Vec3> {
public:
    TweenPosition() : ValueTween(Vec3(0)) {}

private:
    void Show(const Vec3& position) override;
};

/// In degrees, each angle by itself, so that it may turn more than once around.
class TweenRotation : public ValueTween<Vec3> {
public:
    TweenRotation() : ValueTween(Vec3(0)) {}

private:
    void Show(const Vec3& angles) override;
};

class TweenScale : public ValueTween<Vec3> {
public:
    TweenScale() : ValueTween(Vec3(1)) {}

private:
    void Show(const Vec3& scale) override;
};

/// Of the widget on its object; where there is none, of what it shows in the world, or of the panel.
class TweenAlpha : public ValueTween<float> {
public:
    TweenAlpha() : ValueTween(1) {}

private:
    void Show(const float& alpha) override;
};

/// The tint of a widget, or of what shows in the world.
class TweenColor : public ValueTween<Color> {
public:
    TweenColor() : ValueTween(Color()) {}

private:
    void Show(const Color& tint) override;
};

/// How much of a sprite shows, 0 to 1.
class TweenFill : public ValueTween<float> {
public:
    TweenFill() : ValueTween(1) {}

private:
    void Show(const float& fill) override;
};

/// Width and height of a widget.
class TweenSize : public ValueTween<Vec2> {
public:
    TweenSize() : ValueTween(Vec2(100)) {}

private:
    void Show(const Vec2& size) override;
};

} // namespace engine
