#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"

#include "engine/base/Log.h"

void UIConsumePetAndAnimalPopup::Init(ConsumeItemType) {
    NOT_BUILT();
}
