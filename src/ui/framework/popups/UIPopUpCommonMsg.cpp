#include "ui/framework/popups/UIPopUpCommonMsg.h"

#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(UIPopUpCommonMsg, FadingNotice);

void UIPopUpCommonMsg::SetMessage(const std::string& message) {
    ShowAt(message, {0, -133, -500});
}

void UIPopUpCommonMsg::SetMessage(const std::string& message, const Color&) {
    SetMessage(message);
}

void UIPopUpCommonMsg::SetMessage(const std::string& message, const Color&, float yPosition) {
    const Vec3& place = Object().Position();
    ShowAt(message, {place.x, yPosition, place.z});
}

void UIPopUpCommonMsg::ShowAt(const std::string& message, const Vec3& place) {
    Object().SetPosition(place);
    ShowText(message);
    Shown(); // the text that it replaces may be fading
}

void UIPopUpCommonMsg::Shown() {
    FadeAfter(1, 0.07f);
}
