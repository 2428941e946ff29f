/*
 * Keeps a button's blinking in step with the state of the game. When the button is shown, and
 * whenever the event in buttonBlinkStateID is broadcast, DirSkill asks Blinks anew and switches
 * the tween. Shown's own call catches up with what changed while the button was hidden and not
 * listening.
 */
#include "ui/hud/ButtonBlink.h"

#include "core/BroadCastMessenger.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Tween.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "world/InGameManager.h"

DESCRIBE(ButtonBlink, Component, buttonBlinkStateID, TwColor, TwFastRunColor, TAFastRunColor, TRRestore);

namespace {

bool HasFedSoulAnimalOut() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    const ITEM_FACTOR& animal = own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL];
    // Index 0 means an empty slot. An animal that is out but whose hunger parameter is 0 does not
    // make the button blink.
    return animal.mIndex != 0 && own.mAnimalSummonState == 1 && ITEM_EXTENSIONS::Get_AnimalHungryParameter(animal) > 0;
}

} // namespace

void ButtonBlink::Shown() {
    // Another id registers no listener, and Blinks answers false for it.
    for (const auto event : {BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL, BCMsgID::UI_FAST_RUN})
        if (buttonBlinkStateID == event)
            BroadCastMessenger::AddListener(event, this, &ButtonBlink::DirSkill);
    DirSkill();
}

void ButtonBlink::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void ButtonBlink::DirSkill() {
    if (!TAFastRunColor)
        return;
    const bool blinks = Blinks();
    TAFastRunColor->SetEnabled(blinks);
    // The object goes with the tween, so that it does not stay in view at whatever point the tween
    // stopped.
    TAFastRunColor->Object().SetActive(blinks);
}

bool ButtonBlink::Blinks() const {
    switch (buttonBlinkStateID) {
    case BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL:
        return HasFedSoulAnimalOut();
    case BCMsgID::UI_FAST_RUN:
        return InGameManager::Instance() && InGameManager::Instance()->mFAST_RUN_STATE;
    default:
        return false;
    }
}
