#include "ui/social/guild/shop/UIGuildShopTab.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIGuildShopTab, Component);

void UIGuildShopTab::ActivateUI() {
    NOT_BUILT();
}
