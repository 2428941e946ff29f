#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

#include "engine/base/Log.h"

void UISoulAnimalEquipPanel::OnEquipEnd(int32_t) {
    NOT_BUILT();
}

void UISoulAnimalEquipPanel::ActivateUI(int32_t, int32_t) {
    NOT_BUILT();
}

void UISoulAnimalEquipPanel::OnClickClose() {
    NOT_BUILT();
}
