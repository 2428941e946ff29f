#pragma once

#include "engine/Engine.h"

/// Marks the screen of a raid.
class UIRaid : public Component {
public:
    static void Describe(Description& d);
};
