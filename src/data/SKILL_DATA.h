#pragma once

#include "data/TextLines.h"

/// A skill that a character can learn. Its values rise with its grade: of each pair, the first holds at the
/// grade at which it is learned (mNeedLearnPoint), the second at the highest one (mMaxUpgradePoint).
struct SKILL_DATA {
    using Pair = engine::Fixed<int32_t, 2>;

    int32_t mIndex = 0;
    std::string mName; // a text id
    TextLines<10> mDescription;
    engine::Fixed<int32_t, 2> mTypeInfo;  // the list that shows it, 1 to 4, and its kind there
    int32_t m2DDataNumber = 0;            // icon
    engine::Fixed<int32_t, 2> mTribeInfo; // who can learn it, and with which weapon; 1: all
    int32_t mNeedLearnPoint = 0;          // also the points that learning it costs
    int32_t mMaxUpgradePoint = 0;
    int32_t mRadius = 0; // tenths of the world's unit

    Pair mMana, mCoolTime;
    Pair mActiveRate;                       // percent
    engine::Fixed<int32_t, 4> mRecoverInfo; // two values at the first grade, then the same at the highest
    Pair mFastRunSpeed;                     // tenths
    Pair mStunAttack, mStunDefense;
    engine::Fixed<int32_t, 6> mAttackInfo; // attack, element attack and a third, likewise
    Pair mBuffTime, mChargingDamageUp;

    // What it adds while it lasts
    Pair mAttackPowerUp, mDefensePowerUp, mAttackSuccessUp, mAttackBlockUp;
    Pair mElementAttackPowerUp, mElementDefensePowerUp, mCriticalUp;
    int32_t mStunIncreaseUp = 0, mStunDecreaseUp = 0;
    int32_t mCriticalDecreaseUp = 0, mCriticalDamageIncreaseUp = 0, mCriticalDamageDecreaseUp = 0;
    int32_t mDamageIncreaseUp = 0, mDamageDecreaseUp = 0, mElementIncreaseUP = 0;
    Pair mMoveSpeedUp, mShieldLifeUp, mDestroyShieldUp;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName);
        mDescription.Read(cell);
        cell.Bracketed(mTypeInfo);
        cell(m2DDataNumber);
        cell.Bracketed(mTribeInfo);
        cell(mNeedLearnPoint, mMaxUpgradePoint, mRadius);
        cell.Bracketed(mMana, mCoolTime, mActiveRate, mRecoverInfo, mFastRunSpeed);
        cell.Bracketed(mStunAttack, mStunDefense, mAttackInfo, mBuffTime, mChargingDamageUp);
        cell.Bracketed(mAttackPowerUp, mDefensePowerUp, mAttackSuccessUp, mAttackBlockUp);
        cell.Bracketed(mElementAttackPowerUp, mElementDefensePowerUp, mCriticalUp);
        cell(mStunIncreaseUp, mStunDecreaseUp);
        cell(mCriticalDecreaseUp, mCriticalDamageIncreaseUp, mCriticalDamageDecreaseUp);
        cell(mDamageIncreaseUp, mDamageDecreaseUp, mElementIncreaseUP);
        cell.Bracketed(mMoveSpeedUp, mShieldLifeUp, mDestroyShieldUp);
    }
};
