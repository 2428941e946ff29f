#pragma once

#include "engine/Engine.h"

/// What each member may do for the guild.
class UIGuildAuthorityPopup : public Component {
public:
    void Init();
};
