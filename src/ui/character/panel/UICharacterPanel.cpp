#include "ui/character/panel/UICharacterPanel.h"

#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "ui/framework/UIController.h"

Ref<UICharacterPanel> UICharacterPanel::Instance() {
    return UIController::Find<UICharacterPanel>(S15_GAME_DEF::UICharacter);
}

void UICharacterPanel::UpdateCharacterData() {
    NOT_BUILT();
}

void UICharacterPanel::UpdateEquipmentInfo() {
    NOT_BUILT();
}

void UICharacterPanel::SetSelectEquipSlot(int32_t) {
    NOT_BUILT();
}

void UICharacterPanel::OnSelectSocket(int32_t, int32_t) {
    NOT_BUILT();
}

void UICharacterPanel::OnClick_Jewel(bool, int32_t) {
    NOT_BUILT();
}

void UICharacterPanel::ActiveCharModel(bool) {
    NOT_BUILT();
}

bool UICharacterPanel::IsSubViewActive() const {
    NOT_BUILT();
}

bool UICharacterPanel::Check_ActiveSubPanel() const {
    NOT_BUILT();
}

void UICharacterPanel::ResetGachaItemList() {
    NOT_BUILT();
}
