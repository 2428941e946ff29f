#include "world/scripts/RaidManager.h"

#include "engine/base/Log.h"

void RaidManager::Initialize(const Ref<RaidObjectBase>&) {
    NOT_BUILT();
}
