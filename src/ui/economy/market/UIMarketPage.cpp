#include "ui/economy/market/UIMarketPage.h"

#include "engine/base/Log.h"

void UIMarketPage::Init() {
    NOT_BUILT();
}

void UIMarketPage::OpenPage(int32_t) {
    NOT_BUILT();
}

void UIMarketPage::ClosePage() {
    NOT_BUILT();
}
