#pragma once

#include "engine/Engine.h"

/// Lets the player choose a field that all servers share.
class UIServerFieldSelectPopup : public Component {
public:
    void Init();
};
