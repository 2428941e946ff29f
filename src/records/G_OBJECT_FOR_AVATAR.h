/*
 * Describes a player's appearance and visible state: names, tribe, equipment, guild, buffs,
 * current action, life and mana. Wire walks the fields for a visitor, but the equipment does not
 * come in one piece: some slots are handed over singly, before and after the main run. A visitor
 * for this record therefore needs an ItemNumber method besides the call operator. Initialize lets
 * the base reset the record and then clears two late fields itself.
 */
#pragma once

#include "records/ContentSwitches.h"
#include "records/G_ACTION_INFO.h"
#include "records/ITEM_FACTOR.h"

/// A player as everybody in the zone sees him; what G_AVATAR_INFO has too means the same.
struct G_OBJECT_FOR_AVATAR : WireRecord<G_OBJECT_FOR_AVATAR> {
    std::string mAvatarName;
    engine::Array<int32_t> mKillPlayerPoint;
    int32_t mCostumeViewState = 0;
    int32_t mCapeViewState = 0;
    int32_t mAnimalSummonState = 0;
    int32_t mCastleCostumeState = 0;
    int32_t mCastleCostumeViewState = 0;
    int32_t mGMState = 0;
    int32_t mHideState = 0;
    int32_t mOutlawState = 0, mOutlawPoint = 0;
    int32_t mOutlawReadyState = 0, mOutlawReadyTime = 0;
    engine::Array<int32_t> mTribe;
    int32_t mGender = 0;
    int32_t mHead = 0;
    int32_t mFace = 0;
    int32_t mWeapon = 0;
    int32_t mLevel = 0;
    // One array that Wire visits four times: slots 13 and 14 by number, then the main run of 12,
    // and slot 15 at the very end.
    engine::Array<ITEM_FACTOR> mEquipInfo; // slots 0 to 15 but for 12
    std::string mPartyName;
    std::string mUniteName;
    std::string mGuildName;
    int32_t mGuildMarkSort = 0, mGuildMarkColor = 0;
    int32_t mGuildMemberRole = 0;
    std::string mGuildMemberCallName;
    int32_t mGuildFlagState = 0;
    engine::Array<int32_t> mInvincibilityState;
    engine::Array<int32_t> mDivineAnimalState;
    // Each row is a pair, so a buff of value 20 with 45 seconds left is the row 20, 45.
    engine::Array<int32_t> mSkillBuffInfo; // a row a kind of buff: its value, seconds left

    // What it does together with another player
    engine::Array<int32_t> mCommunityObjectInfo;
    std::string mCommunityObjectName;
    engine::Array<float> mCommunityCoordInfo;

    G_ACTION_INFO mG_ACTION_INFO;
    // The maximum comes first: a player with 350 of 500 life has 500 at index 0 and 350 at index
    // 1.
    engine::Array<int32_t> mLifeInfo; // maximum, current
    engine::Array<int32_t> mManaInfo; // maximum, current
    int32_t mBattleRoyalRankRewardEffectViewState = 0;
    int32_t mWeaponCostumeState = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mAvatarName..., Text(21));
        visit(self.mKillPlayerPoint..., Size(2));
        visit(self.mCostumeViewState...);
        visit(self.mCapeViewState...);
        visit(self.mAnimalSummonState...);
        visit(self.mCastleCostumeState...);
        visit(self.mCastleCostumeViewState...);
        // ItemNumber gets the whole array and the slot's index, unlike the other calls, which pass
        // a field and its size.
        visit.ItemNumber(self.mEquipInfo..., 13);
        visit.ItemNumber(self.mEquipInfo..., 14);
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
        // The array has 16 slots but 12 are given for the wire, which are slots 0 to 11; 13, 14
        // and 15 have calls of their own.
        visit(self.mEquipInfo..., Size(16).OnWire(12));
        visit(self.mPartyName..., Text(21));
        visit(self.mUniteName..., Text(21));
        visit(self.mGuildName..., Text(21));
        visit(self.mGuildMarkSort...);
        visit(self.mGuildMarkColor...);
        visit(self.mGuildMemberRole...);
        visit(self.mGuildMemberCallName..., Text(21));
        visit(self.mGuildFlagState...);
        visit(self.mInvincibilityState..., Size(2));
        visit(self.mDivineAnimalState..., Size(2));
        // There are 13 rows of two in the record, while 11 is given both for the wire and for
        // assignment. Another kind of buff means checking all three numbers.
        visit(self.mSkillBuffInfo..., Size(13, 2).OnWire(11).Assigned(11));
        visit(self.mCommunityObjectInfo..., Size(4));
        visit(self.mCommunityObjectName..., Text(21));
        visit(self.mCommunityCoordInfo..., Size(3));
        visit(self.mG_ACTION_INFO...);
        visit(self.mLifeInfo..., Size(2));
        visit(self.mManaInfo..., Size(2));
        visit(self.mBattleRoyalRankRewardEffectViewState...);
        // The switch is tied to assignment alone; there is no OnWireIf, so it puts no condition on
        // the field's place on the wire.
        visit(self.mWeaponCostumeState..., AssignedIf(IsWeaponCostumeOpen));
        visit.ItemNumber(self.mEquipInfo..., 15);
    }

    void Initialize() {
        // The base goes first, then the two fields are set to 0 whatever it did with them, which
        // matters for the one whose assignment depends on a switch.
        WireRecord::Initialize();
        mBattleRoyalRankRewardEffectViewState = mWeaponCostumeState = 0;
    }
};
