#include "ui/framework/popups/UIPopUpCommonMsg.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"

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
    constexpr double Moment = 0.6;
    const bool joins = Object().Active() && Object().Position() == place && GameTime() - changed < Moment;
    if (!joins)
        texts.clear();
    if (std::ranges::find(texts, message) == texts.end())
        texts.push_back(message);
    DropWhatFindsNoRoom();
    changed = GameTime();
    Object().SetPosition(place);
    ShowText(Together());
    FitBand();
    Shown(); // the text that it replaces may be fading
}

/// What began the moment and what came last stay.
void UIPopUpCommonMsg::DropWhatFindsNoRoom() {
    constexpr size_t MostLines = 3;
    while (LBMsg && texts.size() > 2 && LBMsg->SplitLines(Together()).size() > MostLines)
        texts.erase(texts.begin() + 1);
}

std::string UIPopUpCommonMsg::Together() const {
    std::string all = texts[0];
    for (size_t i = 1; i < texts.size(); ++i)
        all += (i == 1 ? "\n" : "  ·  ") + texts[i];
    return all;
}

/// The band is as high as what stands on it.
void UIPopUpCommonMsg::FitBand() {
    constexpr float Edges = 12;
    if (!LBMsg || !USBG)
        return;
    const int height = ToInt(LBMsg->TextSize().y + Edges);
    for (const Ref<Sprite>& half : USBG->Object().All<Sprite>())
        half->SetSize(half->Width(), height);
}

void UIPopUpCommonMsg::Shown() {
    constexpr float Each = 0.7f; // seconds to read one more
    FadeAfter(1 + Each * float(std::max<size_t>(texts.size(), 1) - 1), 0.07f);
}
