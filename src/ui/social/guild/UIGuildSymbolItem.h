#pragma once

#include "engine/Engine.h"

/// A guild's mark, in layouts.
class UIGuildSymbolItem : public Component {
public:
    Ref<Sprite> GuildSymbol;

    static void Describe(Description& d);
};
