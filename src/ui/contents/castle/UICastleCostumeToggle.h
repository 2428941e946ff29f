#pragma once

#include "engine/Engine.h"

/// Shows or hides what defenders of a castle wear.
class UICastleCostumeToggle : public Component {
public:
    void SetActive(bool active);
    void _Update();
};
