#pragma once

#include "engine/Engine.h"

/// The same as RenderOrder, for the particles of an object.
class ParticleRenderOrder : public Component {
public:
    static void Describe(Description& d);

private:
    void Started() override;

    int32_t renderOrder = 0;
};
