#include "ui/social/guild/members/UIGuildAuthorityPopup.h"

#include "engine/base/Log.h"

void UIGuildAuthorityPopup::Init() {
    NOT_BUILT();
}
