#include "ui/contents/battlefield/UIBattleFieldResult.h"

#include "engine/base/Log.h"

void UIBattleFieldResult::ActiveWaitUI() {
    NOT_BUILT();
}
