#pragma once

#include "engine/Engine.h"

/// The soul animal that follows a player, and gathers for him.
class AnimalActor : public Component {
public:
    void Off();
};
