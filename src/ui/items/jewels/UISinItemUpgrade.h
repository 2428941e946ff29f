#pragma once

#include "ui/framework/UIObj.h"

/// The blacksmith's popup.
class UISinItemUpgrade : public UIObj {
public:
    void Reset();
};
