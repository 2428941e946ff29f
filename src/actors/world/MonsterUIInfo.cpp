#include "actors/world/MonsterUIInfo.h"

#include "engine/base/Log.h"

void MonsterUIInfo::SerBattlePointIconPos() {
    NOT_BUILT();
}
