#pragma once

#include "engine/Engine.h"

/// A flash on the sprite of its own object: it runs out within a second, and hides the object.
class UIBuffSkillEffector : public Component {
public:
    void Initialze(bool isActive);

    static void Describe(Description&) {}

private:
    void Frame() override;
};
