#pragma once

#include "engine/Engine.h"

/// Says which of several see-through things lies over the others: the one with the higher number.
class RenderOrder : public Component {
public:
    static void Describe(Description& d);

private:
    void Started() override;

    int32_t renderOrder = 0;
};
