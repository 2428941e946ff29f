/*
 * Shows the state of one tribe button: cleared, chosen or not, and closed or not.
 */
#include "character_select/creation/TribeUI.h"

#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

DESCRIBE(TribeUI, Component, bgTribeSpr, bgColorEffectSpr, TribeIconSpr, Obj_SelectTribe, LimitCreateIcon);

void TribeUI::Reset() {
    for (const Ref<Sprite>& mark : {bgTribeSpr, bgColorEffectSpr, LimitCreateIcon})
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, mark);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_SelectTribe);
}

void TribeUI::OnTribeSelect(bool isActive, bool isLimit) {
    // The two marks are independent: the caller sees to it that a closed tribe is not passed as
    // chosen.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isLimit, LimitCreateIcon);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, Obj_SelectTribe);
    // Only the normal state is tinted: the default colour when chosen, grey otherwise.
    if (TribeIconSpr)
        TribeIconSpr->SetStateTint(Button::Normal, isActive ? Color() : Color::Bytes(150, 150, 150));
}
