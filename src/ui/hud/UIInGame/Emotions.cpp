/*
 * Passes the own character's gestures, ACT_DICE and ACT_SJUMP to the InputManager. Handlers hand a
 * member function to Act, which plays the press sound and then calls the function on the current
 * instance, if there is one.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "rules/CastleSiege.h"
#include "ui/hud/UIInGame.h"
#include "world/input/InputManager.h"

// What the own character shows others

namespace {

void Act(void (InputManager::*action)()) {
    constexpr int32_t press = 3; // a sound
    Global().PLAY_UI_EFFECT_SOUND(press);
    if (const Ref<InputManager> commands = InputManager::Instance())
        (commands.Get()->*action)();
}

} // namespace

void UIInGame::OnClickSJump() {
    // Returns before Act, so a refused press brings the message without the sound that Act plays.
    if (UtilitySetting::Check_SiegeZone())
        return Global().SHOW_MESSAGE_1(10714);
    Act(&InputManager::ACT_SJUMP);
}

void UIInGame::OnClickDICE() {
    Act(&InputManager::ACT_DICE);
}

void UIInGame::OnClickEmotionGreet() {
    Act(&InputManager::ACT_GREET);
}

void UIInGame::OnClickEmotionChargeSign() {
    Act(&InputManager::ACT_CHARGE_SIGN);
}

void UIInGame::OnClickEmotionCheer() {
    Act(&InputManager::ACT_CHEER);
}

void UIInGame::OnClickEmotionSitDown() {
    Act(&InputManager::ACT_SITDOWN);
}

void UIInGame::OnClickEmotionDrink() {
    Act(&InputManager::ACT_DRINK);
}
