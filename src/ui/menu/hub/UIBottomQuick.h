#pragma once

#include "engine/Engine.h"

/// A button at the bottom of the play scene that uses an item at once.
class UIBottomQuick : public Component {
public:
    void InitInfo(int32_t itemIndex);
};
