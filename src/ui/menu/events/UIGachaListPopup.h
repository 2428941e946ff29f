#pragma once

#include "ui/framework/UIObj.h"

/// Lists what a box may hold.
class UIGachaListPopup : public UIObj {
public:
    void SetData(int32_t itemIndex);
};
