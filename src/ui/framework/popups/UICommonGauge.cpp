/*
 * Counts a delay down on a bar and a label. SetActive starts it, Frame takes time off, and reset
 * hides the gauge and tells the owner popup, when the time is up or when UI_DEAD arrives.
 */
#include "ui/framework/popups/UICommonGauge.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "rules/Fights.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

DESCRIBE(UICommonGauge, Component, progressBar, delayTitleLabel, delayLabel, spr, OnScreenTouch);

namespace {

constexpr float ShortBar = 10; // seconds

/// Death ends what the player does, and has asked for. Whoever asks him can wait.
bool AnswersOther() {
    const Ref<UIController> screens = UIController::Instance();
    return screens && screens->IsActiveCommunityResponsePopup();
}

} // namespace

void UICommonGauge::SetActive(bool active, float delay, const std::string& title) {
    // maxDelayT keeps the whole length as the measure of the bar while deltaT runs down, so both
    // must be set before setProgressBar.
    maxDelayT = deltaT = delay;
    isActive = active;
    WearScreenAtlas(spr, "UI_IMG_LOADING_BAR_BG");
    if (progressBar) {
        WearScreenAtlas(progressBar->Foreground(), "UI_IMG_LOADING_BAR");
        WearScreenAtlas(progressBar->Background(), "UI_IMG_LOADING_BAR");
    }
    UtilitySetting::SET_LABEL_FIXCOLOR(delayTitleLabel, title);
    setProgressBar(deltaT);
    setProgressDelay(deltaT);
    setActive(isActive);
}

void UICommonGauge::reset() {
    // With an owner, a reset before the time is up is ignored while the popup for answering others
    // is active. At zero it goes through regardless.
    if (OwnerPopup && AnswersOther() && deltaT > 0)
        return;
    isActive = false;
    if (progressBar)
        progressBar->SetValue(1);
    setProgressDelay(0);
    setActive(false);
    if (OwnerPopup)
        OwnerPopup->OnFinishGauge(); // last: it may start the gauge anew
}

void UICommonGauge::Initialize(const Ref<UIPopUpCommon>& owner) {
    // Runs while the former owner is still set, so the new one hears no OnFinishGauge for a
    // countdown that wasn't its own.
    reset();
    OwnerPopup = owner;
}

void UICommonGauge::setProgressBar(float value) {
    // Short delays begin with a partly filled bar: 5 seconds start at 5 / 10 = 0.5, while 20
    // seconds start at 1.
    if (progressBar)
        progressBar->SetValue(value / std::max(maxDelayT, ShortBar));
}

void UICommonGauge::setProgressDelay(float delay) {
    UtilitySetting::SET_LABEL_FIXCOLOR(delayLabel, VDStringTable::Get(10929, delay));
}

void UICommonGauge::setActive(bool isActive) {
    Object().SetActive(isActive);
}

void UICommonGauge::OnScreenTouch() {
    // A touch brings only a notice; the countdown goes on.
    Global().SHOW_MESSAGE_2(12270, {1, 1, 1});
}

void UICommonGauge::Shown() {
    // Listens only while shown; Hidden takes the listener away again, so each showing adds just
    // one.
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UICommonGauge::reset);
}

void UICommonGauge::Frame() {
    if (!isActive)
        return;
    // The factor stretches or shortens the countdown: at 0.5, a gauge of 10 seconds takes 20.
    deltaT -= FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
    setProgressBar(deltaT);
    setProgressDelay(deltaT);
    // The last step may end below zero; reset then sets the label to 0 and the bar to 1.
    if (deltaT <= 0)
        reset();
}

void UICommonGauge::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}
