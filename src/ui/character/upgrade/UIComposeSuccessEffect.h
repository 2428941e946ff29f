#pragma once

#include "ui/character/upgrade/AttemptResult.h"

/// What two items have become.
class UIComposeSuccessEffect : public AttemptResult {
public:
    // From the layout

    Ref<Label> levelBeforeLabel, levelafterLabel;
    Ref<Sprite> successImgSprit;

    void SetOptionUI(int32_t beforeIndex, int32_t afterIndex);

    static void Describe(Description& d);
};
