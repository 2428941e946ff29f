#pragma once

#include "engine/Engine.h"

/// Gives back experience that was lost in the fields that all servers share.
class UIServerFieldExpRestorePopup : public Component {
public:
    void Init();
};
