#pragma once

#include "engine/Engine.h"

/// A text on a plate that stands for a while, then fades until it hides itself.
class FadingNotice : public Component {
public:
    Ref<Label> LBMsg;
    Ref<Sprite> USBG;
    float FadeoutValue = 1; // how fast it fades; at 0 it never goes

    /// One step of the fading.
    void FadeOut();

    static void Describe(Description& d);

protected:
    // A class that overrides these calls them too.
    void Created() override;
    void Hidden() override;

    /// Whatever colour a caller asks for, notices are white.
    void ShowText(const std::string& message);
    /// From the beginning, if it fades already.
    void FadeAfter(float seconds, float interval);
};
