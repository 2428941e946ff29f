#pragma once

#include "engine/Engine.h"

#include <string>

/// A line about somebody's fall. It comes in at the top, makes way for those after it, and fades.
class UIKillLogSlot : public Component {
public:
    Ref<Label> textLabel;
    float fadeoutValue = 1, moveSpeed = 1; // a second

    bool IsReady() const; // for another line
    void SetLog(const std::string& text, float slotFadeoutValue, float slotMoveSpeed);

    static void Describe(Description& d);

private:
    void Hidden() override;
    void Moving();
    void FadeOut();
};
