#pragma once

#include "engine/Engine.h"

struct G_GUILD_INFO;

/// A guild to declare war on.
class UIGuildWarSearchItem : public Component {
public:
    void Set_SearchItem(const G_GUILD_INFO& info, int32_t index);
};
