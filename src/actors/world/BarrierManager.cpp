#include "actors/world/BarrierManager.h"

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
