/*
 * Shows one socket as locked or open and reports taps on it to the character panel. Init supplies
 * the two numbers that the panel receives.
 */
#include "ui/items/slots/UISocketSlot.h"

#include "engine/scene/Description.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISocketSlot, Component, lockItem, lockSlot, selectIcon, icon, equipSlotIndex, slotIndex, OnClickIcon);

void UISocketSlot::Init(int32_t _slotIndex, int32_t _equipSlotIndex) {
    slotIndex = _slotIndex;
    equipSlotIndex = _equipSlotIndex;
}

// Each call also takes away the selection mark, so a choice has to be marked again afterwards.
void UISocketSlot::Set(bool isOpen, int32_t itemIndex) {
    SET_ACTIVE_GAMEOBJECT(!isOpen, lockSlot);
    SET_ACTIVE_GAMEOBJECT(false, lockItem);
    SET_ACTIVE_GAMEOBJECT(false, selectIcon);
    ShowItemIcon(icon, itemIndex);
}

// The lock object itself holds the state: while Set has it shown, taps are ignored.
void UISocketSlot::OnClickIcon() {
    if (lockSlot && lockSlot->Active())
        return;
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->OnSelectSocket(equipSlotIndex, slotIndex);
}
