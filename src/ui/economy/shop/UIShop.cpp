#include "ui/economy/shop/UIShop.h"

#include "engine/base/Log.h"

void UIShop::OnClickSilverShop() {
    NOT_BUILT();
}
void UIShop::OnClickGoldShop() {
    NOT_BUILT();
}
void UIShop::OnClickEventShop() {
    NOT_BUILT();
}
void UIShop::OnClickBackButton() {
    NOT_BUILT();
}
