#include "ui/social/guild/UIGuild_New.h"

#include "engine/base/Log.h"

void UIGuild_New::Init() {
    NOT_BUILT();
}
