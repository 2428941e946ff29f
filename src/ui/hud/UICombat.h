#pragma once

#include "ui/framework/UIObj.h"

/// The popup of contests.
class UICombat : public UIObj {
public:
    void SetType(int32_t type); // an E_COMBAT_TYPE
};
