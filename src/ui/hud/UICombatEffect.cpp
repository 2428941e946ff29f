/*
 * Opens a tooltip on press, after closing the menus of the small map if there is a play screen,
 * and shuts it on release.
 */
#include "ui/hud/UICombatEffect.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"

DESCRIBE(UICombatEffect, Component, Obj_ToolTip, OnPress_Effect, OnRelease_Effect);

void UICombatEffect::OnPress_Effect() {
    if (const Ref<UIInGame> screen = UIInGame::Instance())
        screen->CloseAllMinimapMenu();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, Obj_ToolTip);
}

void UICombatEffect::OnRelease_Effect() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_ToolTip);
}
