/*
 * Hides the menu buttons on a battle field and leaves them alone elsewhere. Nothing here shows
 * them all again; BTest brings back the menu button alone.
 */
#include "ui/hud/UIInGameMenuUIControl.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/BattleFields.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIInGameMenuUIControl, Component, menu, channel, emotion, guide, levelcombat, tempFixRotBtn, combat_effect,
         raid_enter, Siege_enter, stonewar);

void UIInGameMenuUIControl::SetActiveUI() {
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    for (const Ref<SceneObject>& button :
         {menu, channel, emotion, guide, levelcombat, tempFixRotBtn, combat_effect, raid_enter, Siege_enter, stonewar})
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, button);
}

void UIInGameMenuUIControl::BTest() {
    // After SetActiveUI has hidden the button, the first call shows it and the next hides it.
    if (menu && UtilitySetting::IsBattleFieldZone())
        menu->SetActive(!menu->Active());
}
