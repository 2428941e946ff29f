#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"

#include "engine/base/Log.h"

void UISoulAnimalEquipEnhance::OnEnhanceResult(int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UISoulAnimalEquipEnhance::SetNextEquipIndex(int32_t) {
    NOT_BUILT();
}

void UISoulAnimalEquipEnhance::ActivateUI(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UISoulAnimalEquipEnhance::OnClickButton_Close() {
    NOT_BUILT();
}
