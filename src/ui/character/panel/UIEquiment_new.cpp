#include "ui/character/panel/UIEquiment_new.h"

#include "engine/base/Log.h"

void UIEquiment_new::OnSelectInvenItem(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UIEquiment_new::UpdateEquipmentItem() {
    NOT_BUILT();
}

bool UIEquiment_new::IsEnhancing() const {
    NOT_BUILT();
}

void UIEquiment_new::RefreshBottomStatUpdate() {
    NOT_BUILT();
}

void UIEquiment_new::ReceiveActiveWeaponCostume() {
    NOT_BUILT();
}
