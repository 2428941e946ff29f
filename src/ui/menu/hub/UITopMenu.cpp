#include "ui/menu/hub/UITopMenu.h"

#include "engine/base/Log.h"

void UITopMenu::OnClickExitBtn() {
    NOT_BUILT();
}

void UITopMenu::UpdateTopMenu() {
    NOT_BUILT();
}
