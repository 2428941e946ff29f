#include "ui/economy/shop/UIShop_Guerilla.h"

#include "engine/base/Log.h"

Ref<UIShop_Guerilla> UIShop_Guerilla::Instance() {
    NOT_BUILT();
}

void UIShop_Guerilla::GuerillaShopFinishPopup() {
    NOT_BUILT();
}
