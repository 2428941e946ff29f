#include "ui/character/panel/UICharacterPanel.h"

#include "engine/base/Log.h"

void UICharacterPanel::UpdateCharacterData() {
    NOT_BUILT();
}

void UICharacterPanel::UpdateEquipmentInfo() {
    NOT_BUILT();
}
