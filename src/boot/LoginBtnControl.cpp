/*
 * Switches on the sign-in buttons that belong to a platform and lays the grid out afterwards.
 * Neither method switches a button off, so those not named keep their state.
 */
#include "boot/LoginBtnControl.h"

#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "ui/framework/Widgets.h"

void LoginBtnControl::SetAndroidButtons() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, googleBtn);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, facebookBtn);
    grid->Layout();
}

void LoginBtnControl::SetIosButtons() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, facebookBtn);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, guestBtn);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, iosBtn);
    grid->Layout();
}

DESCRIBE(LoginBtnControl, Component, grid, googleBtn, facebookBtn, guestBtn, iosBtn);
