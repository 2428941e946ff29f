#pragma once

#include "engine/Engine.h"

/// The page of the guild's wars.
class UIGuildWarTab : public Component {
public:
    void Init();
    void ActivateUI();
};
