#pragma once

#include "engine/Engine.h"

class PlayerActor;

/// The script that a raid's zone brings along.
class RaidObjectBase : public Component {
public:
    virtual void Initialize() = 0;
    virtual void PlayerBehaviour(const Array<Ref<PlayerActor>>& players) = 0; // every frame
};
