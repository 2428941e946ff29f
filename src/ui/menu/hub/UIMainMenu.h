#pragma once

#include "ui/framework/UIObj.h"

/// Called "MainMenu": the play scene's menu.
class UIMainMenu : public UIObj {
public:
    void SetMenuClose();
};
