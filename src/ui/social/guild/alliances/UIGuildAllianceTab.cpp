#include "ui/social/guild/alliances/UIGuildAllianceTab.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIGuildAllianceTab, Component);

void UIGuildAllianceTab::ActivateUI() {
    NOT_BUILT();
}
