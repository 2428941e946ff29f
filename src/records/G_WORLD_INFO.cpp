/*
 * Copies the battle royal part of one world record into another in three slices that do not
 * overlap: the contest, the barrier's progress and the barrier's shape. An update to one slice
 * thus leaves the others, and the rest of the world, untouched.
 */
#include "records/G_WORLD_INFO.h"

void G_WORLD_INFO::AssignBattleFieldInfo(const G_WORLD_INFO& other) {
    mBattleRoyalState = other.mBattleRoyalState;
    mBattleRoyaTime = other.mBattleRoyaTime;
    mBattleRoyalMinPerson = other.mBattleRoyalMinPerson;
    mBattleRoyalMaxPerson = other.mBattleRoyalMaxPerson;
    mBattleRoyalNowPerson = other.mBattleRoyalNowPerson;
    mBattleRoyalRemainTime = other.mBattleRoyalRemainTime;
    // While the switch is closed the type keeps its old value, the same condition that Wire sets
    // for this field.
    if (IsBattleFieldPartyOpen())
        mBattleRoyalType = other.mBattleRoyalType;
}

void G_WORLD_INFO::AssignBattleFieldBarrierInfo(const G_WORLD_INFO& other) {
    mBattleRoyalBarrierState = other.mBattleRoyalBarrierState;
    mBattleRoyalBarrierIndex = other.mBattleRoyalBarrierIndex;
    mBattleRoyalBarrierNextIndex = other.mBattleRoyalBarrierNextIndex;
    mBattleRoyalBarrierRemainWaitTime = other.mBattleRoyalBarrierRemainWaitTime;
    mBattleRoyalBarrierRemainDurationTime = other.mBattleRoyalBarrierRemainDurationTime;
}

void G_WORLD_INFO::AssignBattleFieldBarrierSize(const G_WORLD_INFO& other) {
    mBattleRoyalBarrierPosX = other.mBattleRoyalBarrierPosX;
    mBattleRoyalBarrierPosY = other.mBattleRoyalBarrierPosY;
    mBattleRoyalBarrierPosZ = other.mBattleRoyalBarrierPosZ;
    mBattleRoyalBarrierRadius = other.mBattleRoyalBarrierRadius;
}
