#include "world/scripts/UIRaidBossStausBar.h"

#include "engine/base/Log.h"

void UIRaidBossStausBar::Initialize() {
    NOT_BUILT();
}
