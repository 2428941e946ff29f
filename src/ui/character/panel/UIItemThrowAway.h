#pragma once

#include "engine/Engine.h"

/// Sells and discards items, on the equipment tab.
class UIItemThrowAway : public Component {
public:
    void UpdateSellItem();
};
