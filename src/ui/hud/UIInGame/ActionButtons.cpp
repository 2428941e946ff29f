/*
 * Turns presses of the action buttons into commands to the InputManager. Handlers pass one of its
 * member functions to Order, which plays the press sound and calls the function on the current
 * instance; where there is no instance, the sound is all that happens. Skill handlers go through
 * OrderSkill, which orders only a learned skill and otherwise shows message 10715.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "rules/CastleSiege.h"
#include "rules/Skills.h"
#include "ui/framework/PressSound.h"
#include "ui/hud/UIInGame.h"
#include "world/input/InputManager.h"

namespace {

void Order(void (InputManager::*order)()) {
    PlayPressSound();
    if (const Ref<InputManager> commands = InputManager::Instance())
        ((*commands).*order)();
}

void OrderSkill(bool learned, void (InputManager::*order)()) {
    if (learned)
        return Order(order);
    // Order is not reached on this path, so the press sound has to be played here.
    PlayPressSound();
    Global().SHOW_MESSAGE_1(10715);
}

} // namespace

void UIInGame::OnClickNormalATTACK() {
    Order(&InputManager::ACT_NORMAL_ATK);
}

void UIInGame::OnClickLJump() {
    Order(&InputManager::ACT_LJUMP);
}

void UIInGame::OnClickSJump() {
    // In a siege zone the press ends in message 10714 and nothing is ordered.
    if (!UtilitySetting::Check_SiegeZone())
        return Order(&InputManager::ACT_SJUMP);
    PressSilently();
    Global().SHOW_MESSAGE_1(10714);
}

void UIInGame::OnClickDICE() {
    Order(&InputManager::ACT_DICE);
}

void UIInGame::OnClickItemPickUp() {
    Order(&InputManager::ACT_PICKUP);
}

void UIInGame::OnClickEmotionGreet() {
    Order(&InputManager::ACT_GREET);
}

void UIInGame::OnClickEmotionChargeSign() {
    Order(&InputManager::ACT_CHARGE_SIGN);
}

void UIInGame::OnClickEmotionCheer() {
    Order(&InputManager::ACT_CHEER);
}

void UIInGame::OnClickEmotionSitDown() {
    Order(&InputManager::ACT_SITDOWN);
}

void UIInGame::OnClickEmotionDrink() {
    Order(&InputManager::ACT_DRINK);
}

void UIInGame::OnClickBuffSkill() {
    OrderSkill(UtilitySetting::HasBuffSkill(), &InputManager::ACT_BUFFSKILL);
}

void UIInGame::OnClick_HighclassBuffSkill() {
    OrderSkill(UtilitySetting::HasHighBuffSkill(), &InputManager::ACT_HIGH_BUFFSKILL);
}

void UIInGame::OnClickChargingSKill() {
    OrderSkill(UtilitySetting::HasChargingSkill(), &InputManager::ACT_CHARGINGSKILL);
}
