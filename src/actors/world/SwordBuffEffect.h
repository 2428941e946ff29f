#pragma once

#include "engine/Engine.h"

#include <string>

class PlayerActor;

/// The swords that follow a player on a battle field, one for each of his buffs.
class SwordBuffEffect : public Component {
public:
    void SetObject(const std::string& avataName, PlayerActor& Actor);
};
