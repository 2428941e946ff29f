#include "ui/contents/raids/UI6thRaid.h"

#include "engine/base/Log.h"

void UI6thRaid::SetBoss(UIRaidBoss) {
    NOT_BUILT();
}
