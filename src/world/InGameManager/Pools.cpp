/*
 * Looks up live actors in the world's pools by sort, object index and unique number, and starts
 * new bullets in pool slots that are not in use.
 */
#include "actors/effects/BulletObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

// Index and unique number must both match: an actor with the right index but another number is
// passed over, as are empty slots and actors no longer valid. The result is a position in the
// pool, or -1.
template <class Actor> int32_t FindIn(const Array<Ref<Actor>>& pool, int32_t objectIndex, int32_t uniqueNumber) {
    for (int32_t i = 0; i < pool.Length(); ++i)
        if (pool[i] && pool[i]->mValidState && pool[i]->ObjectIndex == objectIndex &&
            pool[i]->UniqueNumber == uniqueNumber)
            return i;
    return -1;
}

} // namespace

int32_t InGameManager::GET_OBJECT_CLIENT_INDEX(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber) const {
    switch (tObjectSort) {
    case PlayerSort:
        return FindIn(Players, tObjectIndex, tUniqueNumber);
    case NpcSort:
        return FindIn(Npcs, tObjectIndex, tUniqueNumber);
    case MonsterSort:
        return FindIn(Enemys, tObjectIndex, tUniqueNumber);
    case ItemSort:
        return FindIn(Items, tObjectIndex, tUniqueNumber);
    default:
        return -1;
    }
}

void InGameManager::CREATE_BULLET_OBJECT(int32_t tMasterClientIndex, int32_t tMasterObjectSort,
                                         int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                                         const G_ACTION_INFO& tG_ACTION_INFO) {
    // The first idle bullet is taken and the loop ends there. When none is idle, no bullet is
    // started. The slots are used without a null test, so the pool must be filled beforehand.
    for (const Ref<BulletObject>& bullet : Bullets)
        if (!bullet->mValidState)
            return bullet->Set(tMasterClientIndex, tMasterObjectSort, tMasterObjectServerIndex,
                               tMasterObjectUniqueNumber, tG_ACTION_INFO);
}
