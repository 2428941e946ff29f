#pragma once

#include "engine/Engine.h"

/// The screen of a raid.
class UIRaidBase : public Component {
public:
};
