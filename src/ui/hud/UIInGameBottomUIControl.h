#pragma once

#include "engine/Engine.h"

/// The group of buttons at the bottom.
class UIInGameBottomUIControl : public Component {
public:
    void SetActiveUI();
};
