#pragma once

#include "core/E_ENHANCE_TYPE.h"
#include "core/E_SLOT_TYPE.h"
#include "ui/framework/UIObj.h"

/// Reinforces bracelets, and composes protectors.
class UIEnhanceEquipPopup : public UIObj {
public:
    void ActiveTrueUI(E_SLOT_TYPE slotType, E_ENHANCE_TYPE type, int32_t invenSlot, int32_t itemIndex);
};
