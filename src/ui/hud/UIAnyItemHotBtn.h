#pragma once

#include "engine/Engine.h"

/// The key that the player gives an item of his choice.
class UIAnyItemHotBtn : public Component {
public:
    void IsShowSummonBtn();
};
