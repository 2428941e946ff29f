#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

#include "engine/base/Log.h"

void UISoulAnimalEquipPanel::OnEquipEnd(int32_t) {
    NOT_BUILT();
}
