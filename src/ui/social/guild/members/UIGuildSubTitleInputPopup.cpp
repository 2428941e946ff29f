#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"

#include "engine/base/Log.h"

void UIGuildSubTitleInputPopup::Init(const std::vector<std::string>&) {
    NOT_BUILT();
}
