#pragma once

#include "engine/Engine.h"

/// The button for automatic combat.
class UIAutoCombat : public Component {
public:
    void SetMode();
};
