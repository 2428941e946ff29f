#pragma once

#include "engine/Engine.h"

/// The banners of a duel.
class UIPvp : public Component {
public:
    void Initialize();
    void Reset();
};
