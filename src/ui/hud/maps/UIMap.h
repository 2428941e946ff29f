#pragma once

#include "ui/framework/UIObj.h"

/// Called "UIMap": the map of the zone and of the world.
class UIMap : public UIObj {
public:
    void OnClickCloseButton();
    // The circle of a battle field, now and next; radius is how wide it is
    void UpdateNowBarrierSize(float pos_x, float pos_y, float pos_z, float radius);
    void UpdateNextBarrierSize(float pos_x, float pos_y, float pos_z, float radius);
};
