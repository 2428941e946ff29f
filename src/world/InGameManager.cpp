#include "world/InGameManager.h"

namespace {

engine::Ref<InGameManager> running;

} // namespace

engine::Ref<InGameManager> InGameManager::Instance() {
    return running;
}

void InGameManager::Created() {
    running = this;
}
