#include "ui/menu/companions/UISoulAnimalEquipGrid.h"

#include "engine/base/Log.h"

void UISoulAnimalEquipGrid::DeselectAllItems() {
    NOT_BUILT();
}
