#pragma once

#include "ui/framework/UIObj.h"

/// Leads to a castle under siege.
class UISiegeZoneEnterPopup : public UIObj {
public:
    using UIObj::ActivateUI;
    void ActivateUI(int32_t npc); // 1 when an NPC opens it
};
