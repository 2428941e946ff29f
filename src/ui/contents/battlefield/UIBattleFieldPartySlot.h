#pragma once

#include "engine/Engine.h"

#include <string>

/// What a member's picture says.
enum class E_ICON_TYPE : int32_t {
    Live,
    Die,
    Cam, // the dead may watch him
};

/// A member of the party on a battle field, other than the own character.
class UIBattleFieldPartySlot : public Component {
public:
    std::string userName;

    void SetSlot(const std::string& userName, int32_t iconType); // an E_ICON_TYPE
    void ActiveWatchEffect(bool isActive);
};
