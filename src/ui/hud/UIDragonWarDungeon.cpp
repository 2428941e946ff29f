#include "ui/hud/UIDragonWarDungeon.h"

#include "engine/base/Log.h"

void UIDragonWarDungeon::Init(DUNGEON_KIND) {
    NOT_BUILT();
}
