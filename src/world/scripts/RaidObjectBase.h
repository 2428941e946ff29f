#pragma once

#include "engine/Engine.h"

class PlayerActor;

/// The script that a raid's zone brings along.
class RaidObjectBase : public Component {
public:
    virtual void Initialize() = 0;
    virtual void PlayerBehaviour(const Ref<PlayerActor>& _playerActor) = 0; // of the own one, every frame
};
