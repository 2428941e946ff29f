#include "ui/character/panel/UIEquiment_new.h"

#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"

Ref<UIEquiment_new> UIEquiment_new::Instance() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    return window ? window->equipMentContents : nullptr;
}

void UIEquiment_new::UnSelectSelectdItem() {
    NOT_BUILT();
}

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
