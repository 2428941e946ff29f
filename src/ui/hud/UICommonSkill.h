#pragma once

#include "engine/Engine.h"

/// The buttons that every character has.
class UICommonSkill : public Component {
public:
    void reset();
    void OnClick_COMMONSKILL_1();
};
