#include "actors/world/BarrierManager.h"

#include "engine/base/Log.h"

using namespace engine;

namespace {

Ref<BarrierManager> running;

} // namespace

Ref<BarrierManager> BarrierManager::Instance() {
    return running;
}

void BarrierManager::Created() {
    running = this;
}

void BarrierManager::Init() {
    NOT_BUILT();
}
