#pragma once

#include "data/Table.h"

/// One kind of monster.
struct MONSTER_DATA {
    int32_t mIndex = 0;
    std::string mName; // a text id, in digits
    engine::Fixed<std::string, 2> mChatInfo;
    engine::Fixed<int32_t, 4> mTypeInfo; // main kind; unused; attack or boss kind; damage kind
    int32_t m3DDataNumber = 0;           // its model
    engine::Fixed<int32_t, 4> mSizeInfo; // diameter and height, in tenths
    engine::Fixed<int32_t, 3> mSpeedInfo;
    engine::Fixed<int32_t, 6> mFrameInfo;
    int32_t mTotalHitNum = 0;
    engine::Fixed<int32_t, 4> mHitFrameInfo; // in 1/30 second
    int32_t mHaveSkillState = 0;
    int32_t mSkillHitFrame = 0;
    engine::Fixed<int32_t, 2> mBulletInfo; // kind of projectile, and its speed in tenths
    engine::Fixed<int32_t, 2> mSummonTime;
    int32_t mItemLevel = 0; // the level that players see
    int32_t mFightLevel = 0;
    int32_t mLevelExperience = 0;
    int32_t mPetExperience = 0;
    int32_t mBeastExperience = 0;
    engine::Fixed<int32_t, 2> mRadiusInfo; // first the reach of its attack, in tenths
    engine::Fixed<int32_t, 2> mFollowInfo;
    int32_t mLife = 0;
    int32_t mAttackPower = 0;
    int32_t mDefensePower = 0;
    int32_t mAttackSuccess = 0;
    int32_t mAttackBlock = 0;
    int32_t mElementAttackPower = 0;
    int32_t mElementDefensePower = 0;
    int32_t mCritical = 0;
    engine::Fixed<int32_t, 3> mDropMoneyItemInfo; // the least silver, the most, and its chance in a million
    engine::Fixed<int32_t, 12> mDropEquipItemInfo;
    engine::Fixed<int32_t, 200> mDropExtraItemInfo; // pairs of a thing and its chance in a million
    engine::Fixed<int32_t, 2> mExpInfo;
    engine::Fixed<int32_t, 6> mGroupExpInfo;
    engine::Fixed<int32_t, 30> mItemInfo;
    int32_t mTime = 0;                 // seconds that a summoned one stays
    engine::Fixed<int32_t, 9> mWeapon; // those that may attack a summoned one; none above 0 means all
    int32_t mLifeBar = 0;              // 0 shows life and damage, 1 damage only, 2 life only

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName);
        cell.BracketedTexts(mChatInfo);
        cell.Bracketed(mTypeInfo);
        cell(m3DDataNumber);
        cell.Bracketed(mSizeInfo, mSpeedInfo, mFrameInfo);
        cell(mTotalHitNum);
        cell.Bracketed(mHitFrameInfo);
        cell(mHaveSkillState, mSkillHitFrame);
        cell.Bracketed(mBulletInfo, mSummonTime);
        cell(mItemLevel, mFightLevel, mLevelExperience, mPetExperience, mBeastExperience);
        cell.Bracketed(mRadiusInfo, mFollowInfo);
        cell(mLife, mAttackPower, mDefensePower, mAttackSuccess, mAttackBlock, mElementAttackPower,
             mElementDefensePower, mCritical);
        cell.Bracketed(mDropMoneyItemInfo, mDropEquipItemInfo, mDropExtraItemInfo, mExpInfo, mGroupExpInfo, mItemInfo);
        cell(mTime);
        cell.Bracketed(mWeapon);
        cell(mLifeBar);
    }
};
