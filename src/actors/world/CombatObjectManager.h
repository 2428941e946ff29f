#pragma once

#include "engine/Engine.h"

/// Shows in its zone that the battle between the tribes begins in which the own character's level takes part.
class CombatObjectManager : public Component {
public:
    void OnServer_LevelComBat_Start(int32_t combatIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void LookForBattle();
    Routine update_BattleState(); // for those who come later

    Ref<ClipPlayer> Anim;
    Ref<SceneObject> AnimsParent; // of more of these
};
