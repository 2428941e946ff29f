#pragma once

#include "ui/framework/UIObj.h"

/// The market of the players.
class UIMarketPage : public UIObj {
public:
    void Init();
    void OpenPage(int32_t openType);
    void ClosePage();
};
