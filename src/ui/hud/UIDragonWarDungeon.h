#pragma once

#include "engine/Engine.h"

/// The towers of many floors.
enum class DUNGEON_KIND : int32_t { GAP_DUNGEON, KYUNG_DUNGEON };

/// Takes the player to a floor of a tower.
class UIDragonWarDungeon : public Component {
public:
    void Init(DUNGEON_KIND dungeonKind);
};
