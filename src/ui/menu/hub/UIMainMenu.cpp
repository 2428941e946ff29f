#include "ui/menu/hub/UIMainMenu.h"

#include "engine/base/Log.h"

void UIMainMenu::SetMenuClose() {
    NOT_BUILT();
}

void UIMainMenu::SetMenuPage(int32_t, int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UIMainMenu::SetNPC_UI(int32_t) {
    NOT_BUILT();
}

void UIMainMenu::OpenMarketPage(int32_t) {
    NOT_BUILT();
}

void UIMainMenu::OpenCaslteShop() {
    NOT_BUILT();
}

void UIMainMenu::OpenSiegePopup(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
