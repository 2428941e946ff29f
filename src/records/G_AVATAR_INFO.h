#pragma once

#include "records/ContentSwitches.h"
#include "records/ITEM_FACTOR.h"

/// One character of the account with all that its player sees of it.
struct G_AVATAR_INFO : WireRecord<G_AVATAR_INFO> {
    int32_t mDeleteTime = 0; // when a character marked for deletion goes
    std::string mID;         // of the account
    std::string mAvatarName;
    int32_t mLoginTime = 0;
    int32_t mAdminState = 0;
    int32_t mGoldMoney = 0;
    engine::Array<float> mLogoutInfo; // where it logged out
    int32_t mPlayTime = 0;
    int32_t mCastleCostumeViewState = 0;
    engine::Array<int32_t> mKillPlayerPoint;
    int32_t mContributionPoint = 0; // for the guild
    int32_t mCapeViewState = 0;

    // Timers of paid and event features
    int32_t mPeaceChannelTime = 0;
    int32_t mPremiumDungeonDate = 0, mPremiumDungeonTime = 0;
    int32_t mDayGoldBuyDate = 0;
    engine::Array<int32_t> mDayGoldAddDate; // a value for each day
    int32_t mGachaBoxInfo_1 = 0, mGachaBoxInfo_2 = 0, mGachaBoxInfo_3 = 0;
    int32_t mGachaBoxInfo_4 = 0, mGachaBoxInfo_5 = 0, mGachaBoxInfo_6 = 0;
    int32_t mPetDoubleTime = 0;
    int32_t mLowLevelDoubleTime = 0;

    int32_t mCostumeViewState = 0;
    int32_t mPetDoubleTime_2 = 0;
    int32_t mWarDamagePoint = 0;

    // Soul animals
    int32_t mEggInfoSize = 0;        // hatching slots opened
    engine::Array<int32_t> mEggInfo; // a row a slot: the egg's item number, when it hatches
    int32_t mAnimalSummonState = 0;  // the one that is summoned
    int32_t mAnimalDoubleTime_1 = 0, mAnimalDoubleTime_2 = 0;

    int32_t mLevelEventState = 0; // 1: the account's leader character
    int32_t mLevelEventPoint = 0;
    int32_t mCastleCostumeState = 0;
    int32_t mMaskDecoState = 0;  // item number worn in slot 13
    int32_t mOtherDecoState = 0; // and in slot 14
    int32_t mGMState = 0;
    int32_t mHideState = 0;
    int32_t mOutlawState = 0, mOutlawPoint = 0;
    int32_t mOutlawReadyState = 0, mOutlawReadyTime = 0;

    engine::Array<int32_t> mTribe; // the tribe 1 to 4 it was created in, whether it is a vagabond
    int32_t mGender = 0;
    int32_t mHead = 0;
    int32_t mFace = 0;
    int32_t mWeapon = 0; // weapon kind

    // Growth
    int32_t mLevel = 0;
    int32_t mExperience = 0, mExperiencePenalty = 0;
    int32_t mStatPoint = 0; // to be spent
    int32_t mVitality = 0, mKi = 0, mStrength = 0, mWisdom = 0;
    int32_t mLifePotion = 0, mManaPotion = 0, mStrengthPotion = 0, mWisdomPotion = 0;
    int32_t mSkillPoint = 0;           // to be spent
    engine::Array<int32_t> mSkillInfo; // a row a learned skill: number, grade

    // Equipment: slots 0 to 15 but for 12, slot 12, slots 16 to 37
    engine::Array<ITEM_FACTOR> mEquipInfo;
    ITEM_FACTOR mWeaponInfo;
    engine::Array<ITEM_FACTOR> mEquipInfo_2;

    int32_t mInventorySilverMoney = 0;
    int32_t mInventoryInfoSize = 0; // slots that may be used
    engine::Array<ITEM_FACTOR> mInventoryInfo;
    int32_t mTradeSilverMoney = 0;
    engine::Array<ITEM_FACTOR> mTradeInfo;

    // Hot keys, options and quests
    engine::Array<int32_t> mItemHotkeyInfo; // life potion, mana potion, darts
    int32_t mAutoRecoveryLifeRatio = 0, mAutoRecoveryManaRatio = 0;
    engine::Array<int32_t> mSkillHotkeyInfo;
    engine::Array<int32_t> mQuestInfo; // the quest, then its progress; so too the next two
    engine::Array<int32_t> mDayQuestInfo;
    engine::Array<int32_t> mDeclareQuestInfo;
    engine::Array<int32_t> mCommunityOptionInfo; // whisper, then: duel, trade, friend, party, guild, guild flag
    engine::Array<int32_t> mAutoHuntInfo;        // single and multiple target skill for each of three weapon
                                                 // kinds, attack plan, multiple skill condition, four for looting
    engine::Array<int32_t> mBuyCashItemInfo;     // a row a product: shop item, when its limit resets, bought so far

    // Others
    int32_t mPartyGatherTime = 0;
    engine::Array<std::string> mFriendInfo;
    std::string mPartyName;
    std::string mUniteName; // the party that its party is united with
    int32_t mGuildCreateTime = 0;
    int32_t mGuildPermitTime = 0;
    std::string mGuildNameForPermit; // applied to
    int32_t mGuildEnterTime = 0;
    int32_t mGuildLeaveTime = 0;
    std::string mGuildName;
    int32_t mGuildMarkSort = 0, mGuildMarkColor = 0;
    int32_t mGuildMemberRole = 0;
    std::string mGuildMemberCallName;
    int32_t mGuildFlagState = 0;

    // What was added over the years
    int32_t mAnimalDoubleTime_3 = 0;
    int32_t mDayGoldBuyDate_7Days = 0;
    engine::Array<int32_t> mDayGoldAddDate_7Days;
    int32_t mLowLevelDoubleTime_2 = 0, mLowLevelDoubleTime_3 = 0, mLowLevelDoubleTime_4 = 0;
    int32_t mPetDoubleTime_3 = 0;
    int32_t mBattleRoyalRankRewardEffectViewState = 0;
    int32_t mDrugStatPotionUseCount = 0, mDrugStatPoint = 0;
    int32_t mDrugStatVitality = 0, mDrugStatKi = 0, mDrugStatStrength = 0, mDrugStatWisdom = 0;
    int32_t mWeaponCostumeState = 0; // item number of the weapon costume shown
    int32_t mOtherDecoState2 = 0;    // item number worn in slot 15
    int32_t mLowLevelDoubleTime_5 = 0, mLowLevelDoubleTime_6 = 0;
    int32_t mBulletState = 0; // the bullet item in use

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mDeleteTime...);
        visit(self.mID..., Text(101));
        visit(self.mAvatarName..., Text(21));
        visit(self.mLoginTime...);
        visit(self.mAdminState...);
        visit(self.mGoldMoney...);
        visit(self.mLogoutInfo..., Size(7));
        visit(self.mPlayTime...);
        visit(self.mCastleCostumeViewState...);
        visit(self.mKillPlayerPoint..., Size(2));
        visit(self.mContributionPoint...);
        visit(self.mCapeViewState...);
        visit(self.mPeaceChannelTime...);
        visit(self.mPremiumDungeonDate...);
        visit(self.mPremiumDungeonTime...);
        visit(self.mDayGoldBuyDate...);
        visit(self.mDayGoldAddDate..., Size(20));
        visit(self.mGachaBoxInfo_1...);
        visit(self.mGachaBoxInfo_2...);
        visit(self.mGachaBoxInfo_3...);
        visit(self.mGachaBoxInfo_4...);
        visit(self.mGachaBoxInfo_5...);
        visit(self.mGachaBoxInfo_6...);
        visit(self.mPetDoubleTime...);
        visit(self.mLowLevelDoubleTime...);
        visit(self.mCostumeViewState...);
        visit(self.mPetDoubleTime_2...);
        visit(self.mWarDamagePoint...);
        visit(self.mEggInfoSize...);
        visit(self.mEggInfo..., Size(10, 2));
        visit(self.mAnimalSummonState...);
        visit(self.mAnimalDoubleTime_1...);
        visit(self.mAnimalDoubleTime_2...);
        visit(self.mLevelEventState...);
        visit(self.mLevelEventPoint...);
        visit(self.mCastleCostumeState...);
        visit(self.mMaskDecoState...);
        visit(self.mOtherDecoState...);
        visit(self.mGMState...);
        visit(self.mHideState...);
        visit(self.mOutlawState...);
        visit(self.mOutlawPoint...);
        visit(self.mOutlawReadyState...);
        visit(self.mOutlawReadyTime...);
        visit(self.mTribe..., Size(2));
        visit(self.mGender...);
        visit(self.mHead...);
        visit(self.mFace...);
        visit(self.mWeapon...);
        visit(self.mLevel...);
        visit(self.mExperience...);
        visit(self.mExperiencePenalty...);
        visit(self.mStatPoint...);
        visit(self.mVitality...);
        visit(self.mKi...);
        visit(self.mStrength...);
        visit(self.mWisdom...);
        visit(self.mLifePotion...);
        visit(self.mManaPotion...);
        visit(self.mStrengthPotion...);
        visit(self.mWisdomPotion...);
        visit(self.mSkillPoint...);
        visit(self.mSkillInfo..., Size(100, 2));
        visit(self.mEquipInfo..., Size(16).OnWire(12));
        visit(self.mWeaponInfo...);
        visit(self.mEquipInfo_2..., Size(22));
        visit(self.mInventorySilverMoney...);
        visit(self.mInventoryInfoSize...);
        visit(self.mInventoryInfo..., Size(300));
        visit(self.mTradeSilverMoney...);
        visit(self.mTradeInfo..., Size(5));
        visit(self.mItemHotkeyInfo..., Size(3).OnWire(2));
        visit(self.mAutoRecoveryLifeRatio...);
        visit(self.mAutoRecoveryManaRatio...);
        visit(self.mSkillHotkeyInfo..., Size(12));
        visit(self.mQuestInfo..., Size(5));
        visit(self.mDayQuestInfo..., Size(5));
        visit(self.mDeclareQuestInfo..., Size(5));
        visit(self.mCommunityOptionInfo..., Size(7));
        visit(self.mAutoHuntInfo..., Size(12));
        visit(self.mBuyCashItemInfo..., Size(30, 3));
        visit(self.mPartyGatherTime...);
        visit(self.mFriendInfo..., Size(30), Text(21));
        visit(self.mPartyName..., Text(21));
        visit(self.mUniteName..., Text(21));
        visit(self.mGuildCreateTime...);
        visit(self.mGuildPermitTime...);
        visit(self.mGuildNameForPermit..., Text(21));
        visit(self.mGuildEnterTime...);
        visit(self.mGuildLeaveTime...);
        visit(self.mGuildName..., Text(21));
        visit(self.mGuildMarkSort...);
        visit(self.mGuildMarkColor...);
        visit(self.mGuildMemberRole...);
        visit(self.mGuildMemberCallName..., Text(21));
        visit(self.mGuildFlagState...);
        visit(self.mAnimalDoubleTime_3...);
        visit(self.mDayGoldBuyDate_7Days...);
        visit(self.mDayGoldAddDate_7Days..., Size(7));
        visit(self.mLowLevelDoubleTime_2...);
        visit(self.mLowLevelDoubleTime_3...);
        visit(self.mLowLevelDoubleTime_4...);
        visit(self.mPetDoubleTime_3...);
        visit(self.mBattleRoyalRankRewardEffectViewState...);
        visit(self.mDrugStatPotionUseCount...);
        visit(self.mDrugStatPoint...);
        visit(self.mDrugStatVitality...);
        visit(self.mDrugStatKi...);
        visit(self.mDrugStatStrength...);
        visit(self.mDrugStatWisdom...);
        visit(self.mWeaponCostumeState..., AssignedIf(IsWeaponCostumeOpen));
        visit(self.mOtherDecoState2...);
        visit(self.mLowLevelDoubleTime_5...);
        visit(self.mLowLevelDoubleTime_6...);
        visit.Local(self.mBulletState...);
    }

    void Initialize() {
        WireRecord::Initialize();
        mAnimalDoubleTime_3 = mDayGoldBuyDate_7Days = mBulletState = 0;
        mLowLevelDoubleTime_2 = mLowLevelDoubleTime_3 = mLowLevelDoubleTime_4 = 0;
        mLowLevelDoubleTime_5 = mLowLevelDoubleTime_6 = mPetDoubleTime_3 = 0;
        mBattleRoyalRankRewardEffectViewState = mWeaponCostumeState = 0;
        mDrugStatPotionUseCount = mDrugStatPoint = 0;
        mDrugStatVitality = mDrugStatKi = mDrugStatStrength = mDrugStatWisdom = 0;
    }

    /// Slots 13 to 15 travel as bare item numbers: each becomes a plain item of that kind.
    void Received() {
        int slot = 13;
        for (int32_t number : {mMaskDecoState, mOtherDecoState, mOtherDecoState2}) {
            mEquipInfo[slot].Initialize();
            mEquipInfo[slot++].mIndex = number;
        }
    }
};
