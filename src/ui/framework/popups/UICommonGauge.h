#pragma once

#include "engine/Engine.h"

class UIPopUpCommon;

/// A bar that counts down, with a title and the seconds left. In the message box it limits how long another
/// player may take to answer; the scene's own one shows how long an action takes. It ends with the own
/// character's death.
class UICommonGauge : public Component {
public:
    Ref<ProgressBar> progressBar;
    Ref<Label> delayTitleLabel, delayLabel;
    Ref<Sprite> spr;               // behind the bar
    Ref<UIPopUpCommon> OwnerPopup; // whose cancel action runs at the end

    /// Starts to count, anew if need be, without a word to the owner. Up to 10 seconds are drawn on a bar of
    /// 10 seconds.
    void SetActive(bool active, float delay, const std::string& title);
    /// Ends and hides it, and runs the owner's cancel action. Only its time ends a guild master's summons.
    void reset();
    void Reset() { reset(); }
    void initialize() { reset(); }
    void Initialize(const Ref<UIPopUpCommon>& owner);

    void setProgressBar(float value);
    void setProgressDelay(float delay);
    void setActive(bool isActive);
    void OnScreenTouch();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override;
    void Hidden() override;

    bool isActive = false;
    float maxDelayT = 0, deltaT = 0; // seconds in all, and left
};
