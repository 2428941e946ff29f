#include "world/InGameManager.h"

#include "engine/scene/Description.h"
#include "engine/ui/Picture.h"
#include "net/records/MAILBOX_FACTOR.h"

using namespace engine;

namespace {

Ref<InGameManager> running;

} // namespace

InGameManager::InGameManager() = default;
InGameManager::~InGameManager() = default;

Ref<InGameManager> InGameManager::Instance() {
    return running;
}

Ref<PlayerActor> InGameManager::OwnPlayer() {
    return running && running->Players.Length() > 0 ? running->Players[0] : Ref<PlayerActor>();
}

void InGameManager::Created() {
    running = this;
}

void InGameManager::Shown() {}
void InGameManager::Frame() {}
void InGameManager::FocusChanged(bool) {}
void InGameManager::Destroyed() {}

DESCRIBE(InGameManager, Component, DelayForTexture);
