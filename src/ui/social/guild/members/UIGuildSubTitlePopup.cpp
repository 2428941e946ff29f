#include "ui/social/guild/members/UIGuildSubTitlePopup.h"

#include "engine/base/Log.h"

void UIGuildSubTitlePopup::Init() {
    NOT_BUILT();
}
