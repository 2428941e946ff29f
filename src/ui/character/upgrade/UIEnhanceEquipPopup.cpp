#include "ui/character/upgrade/UIEnhanceEquipPopup.h"

#include "engine/base/Log.h"

void UIEnhanceEquipPopup::ActiveTrueUI(E_SLOT_TYPE, E_ENHANCE_TYPE, int32_t, int32_t) {
    NOT_BUILT();
}
