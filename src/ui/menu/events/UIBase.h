#pragma once

#include "engine/Engine.h"

/// Says which depths belong to the screen on its object.
class UIBase : public Component {
public:
    int32_t BaseMinDepth = 0, BaseMaxDepth = 99999;

    static void Describe(Description& d);
};
