#pragma once

#include "engine/Engine.h"
#include "ui/contents/battlefield/BattleFieldPartyData.h"

/// What the player sees of the battle field while he plays in it.
class UIBattleFieldIngame : public Component {
public:
    BattleFieldPartyData battleFieldPartyData;
    bool OnMoveSpeedBuff = false;         // the buff that makes everybody faster still runs
    bool isServerBarrierSetting = false;  // the server has said where the circle is
    Ref<SceneObject> barrierCameraEffect; // warns who stands outside
};
