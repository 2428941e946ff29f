#include "ui/menu/hub/UIMainMenu.h"

#include "engine/base/Log.h"

void UIMainMenu::SetMenuClose() {
    NOT_BUILT();
}

void UIMainMenu::SetMenuPage(int32_t, int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
