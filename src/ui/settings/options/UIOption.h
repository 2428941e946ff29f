#pragma once

#include "ui/framework/UIObj.h"

/// The options.
class UIOption : public UIObj {
public:
    void UpdateData();
    void OnClickAutoHuntingOptionSetting(); // opens the page of automatic hunting
};
