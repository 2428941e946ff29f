#pragma once

#include "engine/Engine.h"

/// Whom to give a call name.
class UIGuildSubTitlePopup : public Component {
public:
    void Init();
};
