#pragma once

#include "engine/Engine.h"

/// How the battle field has ended for the player.
class UIBattleFieldResult : public Component {
public:
    /// Lets a dead member of a party choose between watching the others and leaving.
    void ActiveWaitUI();
};
