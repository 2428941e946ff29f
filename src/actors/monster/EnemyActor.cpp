#include "actors/monster/EnemyActor.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "records/G_OBJECT_FOR_MONSTER.h"

using namespace engine;

EnemyActor::EnemyActor() : MonsterInfo(kept.Make<G_OBJECT_FOR_MONSTER>()) {}

DESCRIBE(EnemyActor, Component);

bool EnemyActor::Initialize() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ObjectRadius = ObjectHeight = 0;
    MonsterInfo.Initialize();
    return true;
}

void EnemyActor::Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber,
                     const G_OBJECT_FOR_MONSTER& monster) {
    ClientIndex = tClientIndex;
    ObjectIndex = tObjectIndex;
    UniqueNumber = tUniqueNumber;
    mValidState = true;
    SetMonsterInfo(monster);
    LoadModel();
    PLAY_MOTION();
}

void EnemyActor::SetMonsterInfo(const G_OBJECT_FOR_MONSTER& monster) {
    MonsterInfo.Assign(monster);
    const S03_DATA_OBJECT& data = Data();
    ObjectRadius = data.GetMonsterObjectRadius(monster.mIndex);
    ObjectHeight = data.GetMonsterObjectHeight(monster.mIndex);
}

void EnemyActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    MonsterInfo.mG_ACTION_INFO.Assign(action);
    PLAY_MOTION();
}

void EnemyActor::Off() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ObjectRadius = ObjectHeight = 0;
}

Vec3 EnemyActor::GetCoord1() const {
    return MonsterInfo.mG_ACTION_INFO.Place();
}

bool EnemyActor::CanPicking() const {
    return MonsterInfo.mIndex != 620;
}

// The last ones of each belong to the fourth castle.

bool EnemyActor::Check_Door() const {
    return (MonsterInfo.mIndex >= 382 && MonsterInfo.mIndex <= 396) ||
           (MonsterInfo.mIndex >= 414 && MonsterInfo.mIndex <= 417);
}

bool EnemyActor::Check_Wall() const {
    return (MonsterInfo.mIndex >= 397 && MonsterInfo.mIndex <= 399) || MonsterInfo.mIndex == 419;
}

void EnemyActor::LoadModel() {
    NOT_BUILT();
}

void EnemyActor::PLAY_MOTION() {
    NOT_BUILT();
}

void EnemyActor::Logic(float) {
    NOT_BUILT();
}

void EnemyActor::UpdateShadowCastingMode(int32_t, bool) {
    NOT_BUILT();
}

void EnemyActor::ResetShadowCastingMode() {
    NOT_BUILT();
}

void EnemyActor::SetEnemyMesh(bool) {
    NOT_BUILT();
}

void EnemyActor::SetPhase_1() {
    NOT_BUILT();
}

void EnemyActor::SetRaidBossBrotherhoodSkillActive(bool) {
    NOT_BUILT();
}
