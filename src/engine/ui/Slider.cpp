/*
 * Turns a touch on the bar into a value, and a value into the thumb's place. Presses and drags
 * both end in FollowTouch, and ShowValue does the same sum backwards. Both take axis and direction
 * from Way, so they agree.
 */
#include "engine/ui/Slider.h"

#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"

namespace engine {

void Slider::Created() {
    ProgressBar::Created();
    Object().GetOrAdd<TouchArea>().dragged = [slider = Ref<Slider>(this)](const Vec2&) {
        if (slider && slider->Running())
            slider->FollowTouch();
    };
}

void Slider::TouchPressed(bool down) {
    if (down)
        FollowTouch();
}

/// The axis along which the sprite fills, and whether it does so backwards.
static std::pair<int, bool> Way(const Sprite& sprite) {
    // The first value indexes a Vec2, 0 for x and 1 for y; the round fills come out as x, forward.
    const Sprite::FillFrom from = sprite.FillsFrom();
    return {from == Sprite::Bottom || from == Sprite::Top, from == Sprite::Right || from == Sprite::Top};
}

void Slider::FollowTouch() {
    if (!foreground)
        return;
    const Vec4 box = foreground->Bounds();
    const Vec2 size(box.z - box.x, box.w - box.y);
    // A side below 1 counts as 1, so an empty box does not divide by zero. With x from -100 to
    // 100, a touch at 50 gives 150 / 200 = 0.75, or 0.25 when filled from the right.
    const Vec2 part = (PointOn(foreground->Object(), LastTouch()) - Vec2(box)) / glm::max(size, Vec2(1));
    const auto [axis, backward] = Way(*foreground);
    SetValue(backward ? 1 - part[axis] : part[axis]);
}

void Slider::ShowValue() {
    ProgressBar::ShowValue();
    if (!thumb || !foreground)
        return;
    const Vec4 box = foreground->Bounds();
    const auto [axis, backward] = Way(*foreground);
    Vec2 part(0.5f);
    part[axis] = backward ? 1 - value : value;
    thumb->SetWorldPosition(foreground->Object().ToWorld(Vec3(glm::mix(Vec2(box), Vec2(box.z, box.w), part), 0)));
}

DESCRIBE(Slider, ProgressBar, thumb);

} // namespace engine
