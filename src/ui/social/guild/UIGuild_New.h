#pragma once

#include "ui/framework/UIObj.h"

/// The guild and its pages.
class UIGuild_New : public UIObj {
public:
    void Init();
};
