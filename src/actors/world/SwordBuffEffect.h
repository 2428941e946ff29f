#pragma once

#include "engine/Engine.h"

#include <string>

class PlayerActor;

/// The swords that follow a player on a battle field, one for each of his buffs.
class SwordBuffEffect : public Component {
public:
    void SetObject(const std::string& avataName, PlayerActor& Actor);

    /// Shows what the player has now, in the swords that follow him.
    static void Refresh(PlayerActor& player);

    static void Describe(Description& d);

private:
    void Frame() override;

    Array<Ref<SceneObject>> listSwordObject;
    float posSpeed = 8;
    Ref<PlayerActor> playerActor;
};
