#pragma once

#include "engine/Engine.h"

/// What the play screen shows of a raid.
class UIRaidBase : public Component {
public:
    virtual void VisibleRaidUI(bool isVisible) = 0;
};
