#include "ui/social/guild/shop/UIGuildShopItem.h"

#include "engine/base/Log.h"

void UIGuildShopItem::SetData(int32_t, int32_t, int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
