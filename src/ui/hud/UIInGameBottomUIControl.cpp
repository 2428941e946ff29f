/*
 * Hides six of the buttons on a battle field and then lays out the skill grid, there and
 * elsewhere. Nothing here shows the buttons again.
 */
#include "ui/hud/UIInGameBottomUIControl.h"

#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "rules/BattleFields.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIInGameBottomUIControl, Component, uiGridSkills, autoBtn, restoreBtn, fastRunBtn, jumpBtn, vehicleBtn,
         warpBtn, quickBtn, quickBtn2);

void UIInGameBottomUIControl::SetActiveUI() {
    if (UtilitySetting::IsBattleFieldZone())
        for (const Ref<SceneObject>& button : {autoBtn, restoreBtn, vehicleBtn, warpBtn, quickBtn, quickBtn2})
            UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, button);
    // This comes after the hiding, so that the grid is arranged with the buttons in their new
    // state.
    if (uiGridSkills)
        uiGridSkills->Layout();
}
