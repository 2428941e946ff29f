#pragma once

#include "engine/Engine.h"

#include <string>

/// The gates through which one enters a raid: the great ones swing first, the inner one follows them.
class DungeonObjectManager : public Component {
public:
    std::string doorAniName, doorLefeAniName, doorRightAniName; // their own motions
    Ref<ClipPlayer> AnimDoor, AnimBigDoorLeft, AnimBigDoorRight;
    Ref<SceneObject> ObjWallCollider; // keeps everybody out while the inner gate is shut
    float tempDoorTime = 0.2f;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ServerStartRaidEnter();
    void ServerEndRaidEnter();
    void SwingAll(bool shut);
    Routine FollowGreatDoor(bool shut);

    engine::RunningRoutine inner;
};
