#pragma once

#include "engine/Engine.h"

/// The page of the guild's own shop.
class UIGuildShopTab : public Component {
public:
    void ActivateUI();

    static void Describe(Description& d);
};
