#pragma once

#include "engine/Engine.h"

/// The group of menu buttons.
class UIInGameMenuUIControl : public Component {
public:
    void SetActiveUI();
    void BTest();
};
