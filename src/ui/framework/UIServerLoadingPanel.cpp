/*
 * Shows and hides the cover for waiting on the server and turns its arrow while it is up. Each
 * showing plays the appearing animation from its beginning, and Frame then turns the arrow. Hiding
 * does not clear the time, the angle or the text; only reset does all three.
 */
#include "ui/framework/UIServerLoadingPanel.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "rules/Fights.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIServerLoadingPanel, Component, ArrowSpr, LoadingLabel);

void UIServerLoadingPanel::reset() {
    delayT = 0;
    resetArrowRot();
    setLoadingLabel("");
}

void UIServerLoadingPanel::resetArrowRot() {
    if (ArrowSpr)
        ArrowSpr->Object().SetAngles({0, 0, 0});
}

void UIServerLoadingPanel::setLoadingLabel(const std::string& message) {
    UtilitySetting::SET_LABEL(LoadingLabel, message);
}

void UIServerLoadingPanel::ActiveInitiateLoading(bool isActive) {
    Object().SetActive(isActive);
}

bool UIServerLoadingPanel::GetActiveLoading() const {
    return Object().Active();
}

void UIServerLoadingPanel::Shown() {
    const Ref<Tween> appearing = Object().Get<Tween>(); // most replies come before the player sees anything
    if (!appearing)
        return;
    // Put back to its start first, or a second showing would begin from where the last one ended.
    appearing->Reset();
    appearing->PlayForward();
}

void UIServerLoadingPanel::Frame() {
    // Without an arrow the time is not counted either.
    if (!ArrowSpr)
        return;
    delayT += FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
    SceneObject& arrow = ArrowSpr->Object();
    // Adds a fixed step to the present rotation, so the pace follows the frame rate: from 0 the
    // arrow stands at 50, 100 and 150 after three frames.
    arrow.SetRotation(arrow.Rotation() * FromAngles({0, 0, 50}));
}
