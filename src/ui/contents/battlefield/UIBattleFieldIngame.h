#pragma once

#include "engine/Engine.h"
#include "ui/contents/battlefield/BattleFieldPartyData.h"

class UIBattleFieldResult;

/// What the player sees of the battle field while he plays in it.
class UIBattleFieldIngame : public Component {
public:
    BattleFieldPartyData battleFieldPartyData;
    Array<Ref<UIBattleFieldPartySlot>> partyList;
    Ref<UIBattleFieldResult> resultUI;
    Ref<SceneObject> exitbutton;          // until the battle begins, and for those who watch
    bool isWorkSortNumber98 = false;      // the battle has begun
    bool OnMoveSpeedBuff = false;         // the buff that makes everybody faster still runs
    bool isServerBarrierSetting = false;  // the server has said where the circle is
    Ref<SceneObject> barrierCameraEffect; // warns who stands outside

    std::string CurrentWatchUserName; // empty: nobody
    int32_t playerIndex = 0;          // whom the camera follows, among the players of the zone

    /// Shows the party that the server has told of.
    void InitBattleFieldPartyMode();
};
