#pragma once

#include "engine/Engine.h"

/// Melts jewels into a better one.
class UIJewelMelt : public Component {
public:
    void Init();
    void ActivateUI(int32_t invenSlot);
    void OnClick_ForceClose();
};
