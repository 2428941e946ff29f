#include "ui/social/guild/wars/UIGuildWarSearchItem.h"

#include "engine/base/Log.h"

void UIGuildWarSearchItem::Set_SearchItem(const G_GUILD_INFO&, int32_t) {
    NOT_BUILT();
}
