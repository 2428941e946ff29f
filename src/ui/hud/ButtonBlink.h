#pragma once

#include "engine/Engine.h"

/// Lets a button blink while what it switches on is on: the soul animal, or running fast.
class ButtonBlink : public Component {
public:
    int32_t buttonBlinkStateID = 0;                                // the event that tells of a change
    Ref<Tween> TwColor, TwFastRunColor, TAFastRunColor, TRRestore; // only the third blinks

    void DirSkill();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    bool Blinks() const;
};
