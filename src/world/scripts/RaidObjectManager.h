#pragma once

#include "engine/Engine.h"

/// The gates of the lower raids: one opens when the raid begins, the other for its second step.
class RaidObjectManager : public Component {
public:
    Ref<ClipPlayer> AnimDoor, AnimDoor_2;

    void Server_RaidStart();
    void Server_RaidStart_2();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
