#include "ui/contents/battlefield/UIBattleFieldIngame.h"

#include "engine/base/Log.h"

void UIBattleFieldIngame::InitBattleFieldPartyMode() {
    NOT_BUILT();
}
