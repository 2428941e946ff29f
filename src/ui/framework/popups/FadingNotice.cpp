/*
 * Shows a text on a plate and, after a delay, takes alpha from both in repeated calls of FadeOut.
 * The alpha of the label alone decides when the object is switched off.
 */
#include "ui/framework/popups/FadingNotice.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(FadingNotice, Component, LBMsg, USBG, FadeoutValue);

void FadingNotice::Created() {
    WearScreenAtlas(USBG, "UI_IMG_SYSTEM_MESSAGE");
}

void FadingNotice::Hidden() {
    CancelCalls(&FadingNotice::FadeOut);
}

void FadingNotice::ShowText(const std::string& message) {
    UtilitySetting::SET_LABEL(LBMsg, message);
    UtilitySetting::SET_SPRITE_COLOR(USBG, {});
    Object().SetActive(true);
}

void FadingNotice::FadeAfter(float seconds, float interval) {
    // Otherwise a second request would leave two series of calls running, and the notice would
    // fade too fast.
    CancelCalls(&FadingNotice::FadeOut);
    CallEvery(&FadingNotice::FadeOut, seconds, interval);
}

void FadingNotice::FadeOut() {
    if (!LBMsg || LBMsg->Alpha() <= 0)
        return Object().SetActive(false);
    // The step follows the frame's length, not the interval of the calls: 0.02 s at a FadeoutValue
    // of 2 takes off 0.04.
    const float faded = FrameTime() * FadeoutValue;
    LBMsg->SetAlpha(LBMsg->Alpha() - faded);
    if (USBG)
        USBG->SetAlpha(USBG->Alpha() - faded);
}
