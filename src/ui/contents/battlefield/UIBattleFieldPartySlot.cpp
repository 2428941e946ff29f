#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"

#include "engine/base/Log.h"

void UIBattleFieldPartySlot::SetSlot(const std::string&, int32_t) {
    NOT_BUILT();
}

void UIBattleFieldPartySlot::ActiveWatchEffect(bool) {
    NOT_BUILT();
}
