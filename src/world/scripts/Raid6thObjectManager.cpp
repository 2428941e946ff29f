#include "world/scripts/Raid6thObjectManager.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"

using namespace engine;

Ref<Raid6thObjectManager> Raid6thObjectManager::Running() {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<RaidObjectBase> raid = play && play->raidManager ? play->raidManager->m_raid : nullptr;
    return raid ? raid->Object().Get<Raid6thObjectManager>() : nullptr;
}

void Raid6thObjectManager::Initialize() {
    NOT_BUILT();
}
void Raid6thObjectManager::PlayerBehaviour(const Ref<PlayerActor>&) {
    NOT_BUILT();
}
void Raid6thObjectManager::SetFireZoneMonsterInfo(const Ref<EnemyActor>&) {
    NOT_BUILT();
}
void Raid6thObjectManager::PlayHealEffect(int32_t, const Ref<SceneObject>&) {
    NOT_BUILT();
}
void Raid6thObjectManager::SetBossHPInfo(const Ref<EnemyActor>&) {
    NOT_BUILT();
}
