#include "actors/monster/EnemyActor.h"

#include "net/records/G_OBJECT_FOR_MONSTER.h"

using namespace engine;

EnemyActor::EnemyActor() : MonsterInfo(kept.Make<G_OBJECT_FOR_MONSTER>()) {}

Vec3 EnemyActor::GetCoord1() const {
    const Array<float>& place = MonsterInfo.mG_ACTION_INFO.mCoord_1;
    return {place[0], place[1], place[2]};
}

// The last ones of each belong to the fourth castle.

bool EnemyActor::Check_Door() const {
    return (MonsterInfo.mIndex >= 382 && MonsterInfo.mIndex <= 396) ||
           (MonsterInfo.mIndex >= 414 && MonsterInfo.mIndex <= 417);
}

bool EnemyActor::Check_Wall() const {
    return (MonsterInfo.mIndex >= 397 && MonsterInfo.mIndex <= 399) || MonsterInfo.mIndex == 419;
}
