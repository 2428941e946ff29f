#include "ui/social/guild/castles/UIGuildSiegeTab.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIGuildSiegeTab, Component);

void UIGuildSiegeTab::ActivateUI() {
    NOT_BUILT();
}
