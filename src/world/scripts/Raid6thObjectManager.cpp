#include "world/scripts/Raid6thObjectManager.h"

#include "engine/base/Log.h"

void Raid6thObjectManager::Initialize() {
    NOT_BUILT();
}
void Raid6thObjectManager::PlayerBehaviour(const Array<Ref<PlayerActor>>&) {
    NOT_BUILT();
}
void Raid6thObjectManager::SetFireZoneMonsterInfo(const Ref<EnemyActor>&) {
    NOT_BUILT();
}
