#pragma once

#include "ui/framework/UIObj.h"

/// What the siege of a castle has to say, and asks.
class UISiegePopup : public UIObj {
public:
    using UIObj::ActivateUI;
    void ActivateUI(int32_t page, int32_t npc, int32_t objectIndex);
};
