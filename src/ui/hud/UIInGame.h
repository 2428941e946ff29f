#pragma once

#include "engine/scene/Component.h"

class UIInGameChat;

/// The play scene's own screen, with everything that shows while the player plays. There is none outside it.
class UIInGame : public engine::Component {
public:
    static engine::Ref<UIInGame> Instance();

    engine::Ref<UIInGameChat> UIIngameChat;

private:
    void Created() override;
};
