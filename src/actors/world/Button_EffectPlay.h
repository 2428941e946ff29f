#pragma once

#include "engine/Engine.h"

namespace engine {
class DeveloperGui;
}

/// Lets developers see a scene of effects again from its start.
class Button_EffectPlay : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;

    Ref<engine::DeveloperGui> gui;
    std::string nowScene;
};
