#pragma once

#include "engine/Engine.h"

/// The name plate over somebody in the zone.
class MonsterUIInfo : public Component {
public:
    /// Moves a winner's crown beside the badges that show.
    void SerBattlePointIconPos();
};
