#pragma once

#include "ui/framework/UIObj.h"
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"

/// What a soul animal wears, and what it could.
class UISoulAnimalEquipPanel : public UIObj {
public:
    Ref<UISoulAnimalEquipGrid> EquipGrid;

    /// The server has answered a change of equipment: 0 when it is done.
    void OnEquipEnd(int32_t result);

    using UIObj::ActivateUI;
    /// -1 stands for the animal that is ridden.
    void ActivateUI(int32_t animalSlot, int32_t animalItem);
    void OnClickClose();
};
