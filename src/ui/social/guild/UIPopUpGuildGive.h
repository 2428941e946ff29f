/*
 * Declares a popup with two labels, an icon and a gauge.
 */
#pragma once

#include "ui/framework/popups/UIPopUpBase.h"

/// Gives something to the guild.
class UIPopUpGuildGive : public UIPopUpBase {
public:
    Ref<Label> LBGivePoint, LBGiveValue;
    Ref<Sprite> USGiveIcon;
    Ref<ProgressBar> UPBGauge;

    static void Describe(Description& d);
};
