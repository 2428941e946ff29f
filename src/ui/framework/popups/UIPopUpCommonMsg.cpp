#include "ui/framework/popups/UIPopUpCommonMsg.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Sprite.h"

using namespace engine;

DESCRIBE(UIPopUpCommonMsg, FadingNotice);

namespace {

std::string WithoutNumbers(std::string text) {
    std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
    return text;
}

} // namespace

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
    FitText();
    DropWhatFindsNoRoom();
    changed = GameTime();
    Object().SetPosition(place);
    ShowText(Together());
    FitBand();
    Shown(); // the text that it replaces may be fading
}

/// Whether it stands beside a window: there is less height, but the whole width.
bool UIPopUpCommonMsg::HasOneLine() const {
    return strip && strip->lines == 1;
}

/// Between the controls it is narrow.
void UIPopUpCommonMsg::FitText() {
    constexpr float Narrow = 630, Widest = 1100, Margins = 40;
    strip = NoticePlace::Current();
    const float room = HasOneLine() ? ScreenRoot::VisibleSize().x / strip->Object().Scale().x - Margins : Narrow;
    if (LBMsg)
        LBMsg->SetSize(ToInt(std::clamp(room, Narrow, Widest)), LBMsg->Height());
}

/// What began the moment and what came last stay, but for a level or a sum that has become another since; beside a
/// window the last alone, if need be.
void UIPopUpCommonMsg::DropWhatFindsNoRoom() {
    const size_t mostLines = HasOneLine() ? 2 : 3, fewestTexts = HasOneLine() ? 1 : 2;
    while (LBMsg && texts.size() > fewestTexts && LBMsg->SplitLines(Together()).size() > mostLines) {
        const auto outdated = std::ranges::find_if(texts, [&](const std::string& text) {
            return std::ranges::count(texts, WithoutNumbers(text), WithoutNumbers) > 1;
        });
        texts.erase(outdated != texts.end() ? outdated : texts.begin() + (texts.size() > 2));
    }
}

std::string UIPopUpCommonMsg::Together() const {
    std::string all = texts[0];
    for (size_t i = 1; i < texts.size(); ++i)
        all += (i == 1 ? "\n" : "  ·  ") + texts[i];
    return all;
}

/// The band is as large as what stands on it.
void UIPopUpCommonMsg::FitBand() {
    constexpr float Edges = 12, Narrowest = 316, Fades = 60; // of half a band
    if (!LBMsg || !USBG)
        return;
    const Vec2 text = LBMsg->TextSize();
    for (const Ref<Sprite>& half : USBG->Object().All<Sprite>())
        half->SetSize(ToInt(std::max(text.x / 2 + Fades, Narrowest)), ToInt(text.y + Edges));
}

/// A window that opens or closes meanwhile gives it another place.
void UIPopUpCommonMsg::Frame() {
    if (strip == NoticePlace::Current() || texts.empty())
        return;
    FitText();
    DropWhatFindsNoRoom();
    if (LBMsg)
        LBMsg->SetText(Together());
    FitBand();
}

void UIPopUpCommonMsg::Shown() {
    constexpr float Each = 0.7f, Short = 200; // seconds to read one more text, or as much more of a long one
    const float length = LBMsg ? LBMsg->TextSize().x / Short : 0;
    FadeAfter(1 + Each * (std::max({length, float(texts.size()), 1.f}) - 1), 0.07f);
}
