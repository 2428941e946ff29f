#pragma once

#include "data/TextLines.h"

/// What all pieces of one item number have in common. Anything that can be owned is an item.
struct ITEM_DATA {
    int32_t mIndex = 0;
    std::string mName; // a text id
    TextLines<10> mDescription;
    engine::Fixed<int32_t, 2> mTypeInfo; // grade 1 to 4, and E_ITEM_TYPE
    int32_t m2DDataNumber = 0;           // icon
    int32_t m3DDataNumber = 0;           // model
    int32_t mLevel = 0;                  // needed to use or wear it
    int32_t mStep = 0;                   // within its grade
    int32_t mJewelWeapon = 0, mJewelSkill = 0, mJewelSkillLevel = 0;
    int32_t mUpgradeLevel = 0;
    int32_t mUpgradeIndex = 0, mDowngradeIndex = 0; // the items it can become; below 1: none
    int32_t mCheckMonsterDrop = 0;                  // 3: marked as the shop's
    int32_t mCheckLock = 0;                         // 2: belongs to a quest
    int32_t mCheckImprove = 0, mCheckMelt = 0, mRecipeType = 0;
    engine::Fixed<int32_t, 2> mEquipInfo; // who may use it, 1 everybody, else the tribe plus 1; how it is worn
    int32_t mBuyCost = 0, mSellCost = 0;

    int32_t mVitality = 0, mKi = 0, mStrength = 0, mWisdom = 0;
    // A third-step item gains more each time that its improvement reaches a threshold (SET): the bonus
    // (SETVAL) at the same place. A threshold of 0 is none.
    using Tiers = engine::Fixed<int32_t, 10>;
    int32_t mStamina = 0;
    Tiers mStaminaSET, mStaminaSETVAL;
    int32_t mMana = 0;
    int32_t mAttackPower = 0;
    Tiers mAttackPowerSET, mAttackPowerSETVAL;
    int32_t mDefensePower = 0;
    Tiers mDefensePowerSET, mDefensePowerSETVAL;
    int32_t mAttackSuccess = 0;
    Tiers mAttackSuccessSET, mAttackSuccessSETVAL;
    int32_t mAttackBlock = 0;
    Tiers mAttackBlockSET, mAttackBlockSETVAL;
    int32_t mElementAttackPower = 0;
    Tiers mElementAttackPowerSET, mElementAttackPowerSETVAL;
    int32_t mElementDefensePower = 0;
    Tiers mElementDefensePowerSET, mElementDefensePowerSETVAL;
    int32_t mCritical = 0;
    Tiers mCriticalSET, mCriticalSETVAL;
    int32_t mStunIncrease = 0, mStunDecrease = 0;
    int32_t mCriticalDecrease = 0, mCriticalDamageIncrease = 0, mCriticalDamageDecrease = 0;
    int32_t mDamageIncrease = 0, mDamageDecrease = 0, mElementIncrease = 0;
    int32_t mMoveSpeed = 0; // hundredths

    int32_t mSkillString = 0;                  // a text id
    engine::Fixed<int32_t, 18> mSkillAddLevel; // nine pairs of a skill and the levels that it gains
    int32_t mSocketSkill = 0;
    engine::Fixed<int32_t, 9> mAbilityFix; // what a third-step item gives besides its tiers
    engine::Fixed<int32_t, 2> mPotionType; // kind and amount
    int32_t mGainSkillNumber = 0;          // what a skill book teaches
    int32_t mMarketUsed = 0;
    int32_t mSetUsed = 0;            // its set; 0: none
    engine::Fixed<int32_t, 15> mExp; // up to five times a lowest level, a highest one and percent of experience
    std::string mAtlasName;          // where its icon is
    float mTaxRate = 0;              // of the market
    // From the table of skill options
    int32_t mSkillOptionDesc = 0; // a text id
    int32_t mAddSkillCritical = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName);
        mDescription.Read(cell);
        cell.Bracketed(mTypeInfo);
        cell(m2DDataNumber, m3DDataNumber, mLevel, mStep);
        cell(mJewelWeapon, mJewelSkill, mJewelSkillLevel);
        cell(mUpgradeLevel, mUpgradeIndex, mDowngradeIndex);
        cell(mCheckMonsterDrop, mCheckLock, mCheckImprove, mCheckMelt, mRecipeType);
        cell.Bracketed(mEquipInfo);
        cell(mBuyCost, mSellCost);
        cell(mVitality, mKi, mStrength, mWisdom);
        cell(mStamina);
        cell.Bracketed(mStaminaSET, mStaminaSETVAL);
        cell(mMana);
        cell(mAttackPower);
        cell.Bracketed(mAttackPowerSET, mAttackPowerSETVAL);
        cell(mDefensePower);
        cell.Bracketed(mDefensePowerSET, mDefensePowerSETVAL);
        cell(mAttackSuccess);
        cell.Bracketed(mAttackSuccessSET, mAttackSuccessSETVAL);
        cell(mAttackBlock);
        cell.Bracketed(mAttackBlockSET, mAttackBlockSETVAL);
        cell(mElementAttackPower);
        cell.Bracketed(mElementAttackPowerSET, mElementAttackPowerSETVAL);
        cell(mElementDefensePower);
        cell.Bracketed(mElementDefensePowerSET, mElementDefensePowerSETVAL);
        cell(mCritical);
        cell.Bracketed(mCriticalSET, mCriticalSETVAL);
        cell(mStunIncrease, mStunDecrease);
        cell(mCriticalDecrease, mCriticalDamageIncrease, mCriticalDamageDecrease);
        cell(mDamageIncrease, mDamageDecrease, mElementIncrease, mMoveSpeed);
        cell(mSkillString);
        cell.Bracketed(mSkillAddLevel);
        cell(mSocketSkill);
        cell.Bracketed(mAbilityFix, mPotionType);
        cell(mGainSkillNumber, mMarketUsed, mSetUsed);
        cell.Bracketed(mExp);
        cell(mAtlasName);
        cell.Lenient(mTaxRate);
    }
};
