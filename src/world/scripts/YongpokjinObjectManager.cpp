/*
 * Turns the effects of an occupation battle on and off as the server reports on it. While the
 * component is shown it listens to four server messages and to PlayScreenStands; once hidden it
 * listens to none. The lasting effect depends on the world's battle state, the others on the
 * messages alone.
 */
#include "world/scripts/YongpokjinObjectManager.h"

#include "core/BroadCastMessenger.h"
#include "core/PlayScreenStands.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/G_WORLD_INFO.h"
#include "ui/framework/Widgets.h"

using UtilitySetting::SET_ACTIVE_GAMEOBJECT;

DESCRIBE(YongpokjinObjectManager, Component, Eff_Yongpokjin, Eff_Yongpokjin_Start, Eff_Yongpokjin_Loop,
         Eff_Yongpokjin_End);

void YongpokjinObjectManager::Shown() {
    // Registers under this, which is what lets Hidden drop all five listeners with one call.
    const auto listen = [this](auto event, auto operation) { BroadCastMessenger::AddListener(event, this, operation); };
    listen(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_START,
           &YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Start);
    listen(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS,
           &YongpokjinObjectManager::OnServer_DragonCombat_Occupation_RemainTime);
    listen(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_FAIL,
           &YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Fail);
    listen(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_SUCESS,
           &YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Sucess);
    listen(PlayScreenStands, &YongpokjinObjectManager::ShowState);
    // Asked at once too, since the play screen may already stand and its message be past.
    ShowState();
}

void YongpokjinObjectManager::ShowState() {
    constexpr int32_t fighting = 2;
    // Only switches the effect on; in any other state it is left as it is.
    if (Global().mG_WORLD_INFO.mTribeOccupationBattleState == fighting)
        SET_ACTIVE_GAMEOBJECT(true, Eff_Yongpokjin);
}

void YongpokjinObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Start() {
    SET_ACTIVE_GAMEOBJECT(true, Eff_Yongpokjin_Start);
}

// The remaining time is not used: any progress message shows the loop, also for somebody who has
// missed the start.
void YongpokjinObjectManager::OnServer_DragonCombat_Occupation_RemainTime(int32_t) {
    SET_ACTIVE_GAMEOBJECT(true, Eff_Yongpokjin_Loop);
}

// Takes back what start and progress have shown. Eff_Yongpokjin itself stays.
void YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Fail() {
    SET_ACTIVE_GAMEOBJECT(false, Eff_Yongpokjin_Start);
    SET_ACTIVE_GAMEOBJECT(false, Eff_Yongpokjin_Loop);
}

void YongpokjinObjectManager::OnServer_DragonCombat_Occupation_Sucess() {
    SET_ACTIVE_GAMEOBJECT(true, Eff_Yongpokjin_End);
}
