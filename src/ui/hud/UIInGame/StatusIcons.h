#pragma once

#include "engine/Engine.h"

/// The play screen's icons and lines of battles, raids, wars and events, which follow the state of the world. Whatever
/// the template lacks is left out.
struct StatusIcons {
    Ref<engine::Grid> row; // keeps the icons of the world side by side
    Ref<SceneObject> LevelCombatIcon, ObjRaidIcon, objSiege, DragonCombatBuffIcon, CombatBuffToolTip;
    Ref<Label> EtcBuffCountLbl;
    Ref<SceneObject> Obj_PremiumDungeon, Obj_SuperImprove;
    Ref<SceneObject> Obj_StoneWarDamage;
    Ref<Label> Lb_StoneWarDamage, Lb_StoneWarRemainTime, Lb_StoneWarOccupy;
    Ref<SceneObject> Obj_6thRaid, Obj_BattleField; // ways in, made when they first open

    /// What can change at any time.
    void Check(const Ref<SceneObject>& screen);
    void CheckPremium();
    /// Tells the player now and then that improving succeeds more often.
    void CheckSuperImprove();

    static void Describe(engine::Description& d);

private:
    void CheckBuffs();
    void CheckRaid();
    void ShowHighRaid();
    void ShowEntrance(bool on, Ref<SceneObject>& icon, const std::string& name, const Ref<SceneObject>& screen);
    void CheckStoneWars();
    void ResetIconPosition();
};
