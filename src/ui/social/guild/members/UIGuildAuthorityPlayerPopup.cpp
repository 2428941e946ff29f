#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"

#include "engine/base/Log.h"

void UIGuildAuthorityPlayerPopup::Init(const std::string&, const std::vector<int32_t>&) {
    NOT_BUILT();
}
