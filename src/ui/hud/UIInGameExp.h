#pragma once

#include "engine/Engine.h"

/// The experience bar.
class UIInGameExp : public Component {
public:
    void InitialzeSetData();
    void UpdateExpData();
};
