#pragma once

#include "ui/framework/UIObj.h"

/// The bar above the menu's pages.
class UITopMenu : public UIObj {
public:
    void OnClickExitBtn();
    void UpdateTopMenu(); // money, level and room in the bag
};
