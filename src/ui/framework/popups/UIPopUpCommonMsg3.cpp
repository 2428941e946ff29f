/*
 * Shows a text through FadingNotice and keeps a flag, raised by SetMessage and Shown and lowered
 * by Hidden, that tells a queue when to send the next.
 */
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(UIPopUpCommonMsg3, FadingNotice);

void UIPopUpCommonMsg3::SetMessage(const std::string& message) {
    isExcuteMsg = true;
    ShowText(message);
}

void UIPopUpCommonMsg3::SetMessage(const std::string& message, const Color&) {
    SetMessage(message);
}

void UIPopUpCommonMsg3::Shown() {
    isExcuteMsg = true;
    FadeAfter(3, 0.1f);
}

void UIPopUpCommonMsg3::Hidden() {
    FadingNotice::Hidden();
    isExcuteMsg = false;
}
