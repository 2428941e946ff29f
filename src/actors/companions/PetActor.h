#pragma once

#include "engine/Engine.h"

/// The pet that follows a player.
class PetActor : public Component {
public:
    void Off();
};
