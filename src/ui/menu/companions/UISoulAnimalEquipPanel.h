#pragma once

#include "ui/framework/UIObj.h"

/// What a soul animal wears.
class UISoulAnimalEquipPanel : public UIObj {
public:
    /// The server has answered a change of equipment: 0 when it is done.
    void OnEquipEnd(int32_t result);
};
