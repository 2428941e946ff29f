#pragma once

#include "engine/Engine.h"

/// The page of the guild's ally.
class UIGuildAllianceTab : public Component {
public:
    void ActivateUI();

    static void Describe(Description& d);
};
