#pragma once

#include "engine/Engine.h"

/// The party in the left menu.
class UIPartyMatching : public Component {
public:
    void Initialize();
    void SetActivate(bool isActive);
};
