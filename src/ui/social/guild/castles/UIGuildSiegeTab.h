#pragma once

#include "engine/Engine.h"

/// The page of the castles and of the bids for them.
class UIGuildSiegeTab : public Component {
public:
    void ActivateUI();

    static void Describe(Description& d);
};
