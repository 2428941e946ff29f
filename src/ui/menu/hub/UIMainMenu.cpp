#include "ui/menu/hub/UIMainMenu.h"

#include "engine/base/Log.h"

void UIMainMenu::SetMenuClose() {
    NOT_BUILT();
}
