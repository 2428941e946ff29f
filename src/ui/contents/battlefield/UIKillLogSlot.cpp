/*
 * Runs one line of the kill log. SetLog fills the slot and puts it first among its siblings, then
 * two repeated calls move it and, after seven seconds, fade it. Its index decides its place, so
 * each newer line pushes the older ones down. A hidden slot counts as free, whether it sank too
 * low, faded out or went with the screen.
 */
#include "ui/contents/battlefield/UIKillLogSlot.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIKillLogSlot, Component, textLabel, fadeoutValue, moveSpeed);

namespace {

constexpr float RowHeight = 35, Lowest = -105, Step = 0.01f, SecondsShown = 7;

} // namespace

bool UIKillLogSlot::IsReady() const {
    return !Object().Active();
}

void UIKillLogSlot::SetLog(const std::string& text, float slotFadeoutValue, float slotMoveSpeed) {
    UtilitySetting::SET_LABEL(textLabel, text);
    Object().SetActive(true);
    Object().SetIndex(0);
    Object().SetPosition({0, 0, 0});
    fadeoutValue = slotFadeoutValue;
    moveSpeed = slotMoveSpeed;
    CallEvery(&UIKillLogSlot::Moving, 0, Step);
    CallEvery(&UIKillLogSlot::FadeOut, SecondsShown, Step);
}

/// Hidden together with the whole screen, it gives up its line, too: nothing would let it fade any more.
void UIKillLogSlot::Hidden() {
    CancelCalls();
    Object().SetActive(false);
}

void UIKillLogSlot::Moving() {
    // Index 0 rests at -35 and index 2 at -105, which still shows. Index 3 heads for -140 and is
    // hidden once below -105.
    if (Object().Position().y < Lowest)
        Object().SetActive(false);
    const Vec3 place{0, -RowHeight * float(Object().Index() + 1), 0};
    Object().SetPosition(MoveTowards(Object().Position(), place, moveSpeed * FrameTime()));
}

void UIKillLogSlot::FadeOut() {
    // Without a label there is nothing to fade, so the slot is freed at once.
    if (!textLabel || textLabel->Alpha() <= 0)
        return Object().SetActive(false);
    textLabel->SetAlpha(textLabel->Alpha() - FrameTime() * fadeoutValue);
}
