#include "world/scripts/RaidManager.h"

#include "engine/base/Log.h"

void RaidManager::Initialize(const Ref<RaidObjectBase>&) {
    NOT_BUILT();
}

void RaidManager::Run6thRaidAction(E6thRaidAction) {
    NOT_BUILT();
}

void RaidManager::RunZone192Action(EZone192Action) {
    NOT_BUILT();
}

void RaidManager::FieldRaidAreaEffect(int32_t, bool) {
    NOT_BUILT();
}

void RaidManager::XmasRaidAreaEffect(int32_t, bool) {
    NOT_BUILT();
}
