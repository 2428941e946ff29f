#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// Tells that a raid's step is done, then shows what is auctioned for it, and closes by itself.
class UIRaidStepClearNoticePopup : public UISubPopupBase {
public:
    void SetStep(int32_t step);
    void Set6ThStep(int32_t step, int32_t monsterIndex);

    static void Describe(Description& d);
};
