#include "world/InGameManager.h"

#include "engine/base/Log.h"

namespace {

engine::Ref<InGameManager> running;

} // namespace

engine::Ref<InGameManager> InGameManager::Instance() {
    return running;
}

void InGameManager::Created() {
    running = this;
}

void InGameManager::UpdateSoulAnimalPotal() {
    NOT_BUILT();
}
