#include "ui/social/guild/wars/UIGuildWarTab.h"

#include "engine/base/Log.h"

void UIGuildWarTab::Init() {
    NOT_BUILT();
}

void UIGuildWarTab::ActivateUI() {
    NOT_BUILT();
}
