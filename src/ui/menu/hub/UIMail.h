#pragma once

#include "engine/Engine.h"

/// The mail box: items that wait for the character.
class UIMail : public Component {
public:
    void Init();
};
