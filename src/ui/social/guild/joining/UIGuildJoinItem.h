#pragma once

#include "engine/Engine.h"

/// The labels of somebody who joins, in layouts.
class UIGuildJoinItem : public Component {
public:
    Ref<Label> LBLevel, LBName, LBConectStatus;

    static void Describe(Description& d);
};
