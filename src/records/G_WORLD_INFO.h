/*
 * Keeps the state that a whole world shares: event bonuses, tribe battles, dungeon raids, stone
 * wars and the battle royal. Wire presents it to a visitor in one fixed order, for one record or
 * several side by side. The battle royal can also be refreshed alone, through three Assign methods
 * that each copy their own slice from another record. Tables with more than one dimension are held
 * in plain arrays of numbers, and their shape is given only in Wire.
 */
#pragma once

#include "records/ContentSwitches.h"
#include "records/Wire.h"

/// State of one step of a dungeon raid.
enum class E_RAID_STATE : int32_t { NONE, ENTER_WAIT, POSSIBLE_ENTER, ENTER_END, START, MAX };

/// What all players of a server share: bonuses, the battles between the tribes, raids, the battle royal.
/// Arrays of 4 hold a value a tribe, arrays of 14 one a level bracket; times are in seconds.
struct G_WORLD_INFO : WireRecord<G_WORLD_INFO> {
    int32_t mWorldNumber = 0;
    // The three bonus arrays share one index, the tribe: entry 2 of each is a bonus of the same
    // tribe.
    engine::Array<float> mEventTribeLevelExperienceUpRatioInfo;
    engine::Array<float> mEventTribePetExperienceUpRatioInfo;
    engine::Array<float> mEventTribeItemDropUpRatioInfo;

    // The tribes' battle in each level bracket
    engine::Array<int32_t> mTribeLevelBattleState;
    engine::Array<int32_t> mTribeLevelBattleTime;
    // People and points are counted for each tribe in each bracket, so these tables have 14 rows
    // of 4, while state, times and winner have one value a bracket.
    engine::Array<int32_t> mTribeLevelBattleMaxPerson;
    engine::Array<int32_t> mTribeLevelBattleNowPerson;
    engine::Array<int32_t> mTribeLevelBattleRemainTime;
    engine::Array<int32_t> mTribeLevelBattlePoint;
    engine::Array<int32_t> mTribeLevelBattleWinTime;
    engine::Array<int32_t> mTribeLevelBattleWinTribe;

    // The tribes' battle for one place: who holds it, who won last
    int32_t mTribeOccupationBattleState = 0;
    int32_t mTribeOccupationBattleTime = 0;
    engine::Array<int32_t> mTribeOccupationBattleMaxPerson;
    engine::Array<int32_t> mTribeOccupationBattleNowPerson;
    int32_t mTribeOccupationBattleRemainTime = 0;
    // Holder and last winner are kept apart, each with tribe, guild, character and time, so that
    // changing one does not alter the other.
    int32_t mTribeOccupationBattleOccupatioTribe = 0;
    std::string mTribeOccupationBattleOccupatioGuildName;
    std::string mTribeOccupationBattleOccupatioAvatarName;
    int32_t mTribeOccupationBattleOccupatioTime = 0;
    int32_t mTribeOccupationBattleWinTime = 0;
    int32_t mTribeOccupationBattleWinTribe = 0;
    std::string mTribeOccupationBattleWinGuildName;
    std::string mTribeOccupationBattleWinAvatarName;
    int32_t mTribeOccupationBattleRewardTime = 0;

    // Dungeon raids, by tribe, channel and step
    engine::Array<int32_t> mDungeonRaidState; // E_RAID_STATE
    // The raid arrays all have the shape of mDungeonRaidState, so the same tribe, channel and step
    // find the matching entry in each.
    engine::Array<int32_t> mDungeonRaidTime;
    engine::Array<int32_t> mDungeonRaidMaxPerson;
    engine::Array<int32_t> mDungeonRaidNowPerson;
    engine::Array<int32_t> mDungeonRaidRemainTime;
    engine::Array<int32_t> mDungeonRaidAuctionMoveTimeSec;

    // The wars for the stones
    int32_t mMonsterStone = 0;
    // Four members and not an array, unlike most values kept for the tribes, so a loop over tribes
    // cannot index them.
    int32_t mTribeStone_1 = 0, mTribeStone_2 = 0, mTribeStone_3 = 0, mTribeStone_4 = 0;
    int32_t mMonsterStoneWarState = 0;
    int32_t mMonsterStoneWarTime_1 = 0, mMonsterStoneWarTime_2 = 0;
    int32_t mMonsterStoneWarRewardTime = 0;
    int32_t mTribeStoneWarState = 0;
    int32_t mTribeStoneWarTime_1 = 0, mTribeStoneWarTime_2 = 0;
    int32_t mTribeStoneWarRewardTime = 0;

    // The battle royal and the barrier that closes in on it
    int32_t mBattleRoyalState = 0;
    // The name lacks the l of its neighbours, so a search for mBattleRoyal passes it by.
    int32_t mBattleRoyaTime = 0;
    int32_t mBattleRoyalMinPerson = 0, mBattleRoyalMaxPerson = 0, mBattleRoyalNowPerson = 0;
    int32_t mBattleRoyalRemainTime = 0;
    int32_t mBattleRoyalBarrierState = 0;
    int32_t mBattleRoyalBarrierIndex = 0, mBattleRoyalBarrierNextIndex = 0;
    // Two clocks for the barrier, the wait and the duration; both are separate from
    // mBattleRoyalRemainTime, which belongs to the contest and is copied with it.
    int32_t mBattleRoyalBarrierRemainWaitTime = 0;
    int32_t mBattleRoyalBarrierRemainDurationTime = 0;
    // Position and radius form the slice that AssignBattleFieldBarrierSize copies; the barrier's
    // state, indices and clocks belong to the other barrier slice.
    float mBattleRoyalBarrierPosX = 0, mBattleRoyalBarrierPosY = 0, mBattleRoyalBarrierPosZ = 0;
    float mBattleRoyalBarrierRadius = 0;
    // Stays 0 by default, which is not the value for parties, and keeps its value in
    // AssignBattleFieldInfo while the party switch is closed.
    int32_t mBattleRoyalType = 0; // 1: parties fight

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mWorldNumber...);
        visit(self.mEventTribeLevelExperienceUpRatioInfo..., Size(4));
        visit(self.mEventTribePetExperienceUpRatioInfo..., Size(4));
        visit(self.mEventTribeItemDropUpRatioInfo..., Size(4));
        visit(self.mTribeLevelBattleState..., Size(14));
        visit(self.mTribeLevelBattleTime..., Size(14));
        // 14 brackets by 4 tribes make 56 numbers, with the bracket as the first dimension.
        visit(self.mTribeLevelBattleMaxPerson..., Size(14, 4));
        visit(self.mTribeLevelBattleNowPerson..., Size(14, 4));
        visit(self.mTribeLevelBattleRemainTime..., Size(14));
        visit(self.mTribeLevelBattlePoint..., Size(14, 4));
        visit(self.mTribeLevelBattleWinTime..., Size(14));
        visit(self.mTribeLevelBattleWinTribe..., Size(14));
        visit(self.mTribeOccupationBattleState...);
        visit(self.mTribeOccupationBattleTime...);
        visit(self.mTribeOccupationBattleMaxPerson..., Size(4));
        visit(self.mTribeOccupationBattleNowPerson..., Size(4));
        visit(self.mTribeOccupationBattleRemainTime...);
        visit(self.mTribeOccupationBattleOccupatioTribe...);
        visit(self.mTribeOccupationBattleOccupatioGuildName..., Text(21));
        visit(self.mTribeOccupationBattleOccupatioAvatarName..., Text(21));
        visit(self.mTribeOccupationBattleOccupatioTime...);
        visit(self.mTribeOccupationBattleWinTime...);
        visit(self.mTribeOccupationBattleWinTribe...);
        visit(self.mTribeOccupationBattleWinGuildName..., Text(21));
        visit(self.mTribeOccupationBattleWinAvatarName..., Text(21));
        visit(self.mTribeOccupationBattleRewardTime...);
        // 4 tribes, 5 channels and 4 steps make 80 numbers. The values are plain int32_t, so
        // comparing one with an E_RAID_STATE needs a cast, because a scoped enum does not convert
        // by itself.
        visit(self.mDungeonRaidState..., Size(4, 5, 4));
        visit(self.mDungeonRaidTime..., Size(4, 5, 4));
        visit(self.mDungeonRaidMaxPerson..., Size(4, 5, 4));
        visit(self.mDungeonRaidNowPerson..., Size(4, 5, 4));
        visit(self.mDungeonRaidRemainTime..., Size(4, 5, 4));
        visit(self.mDungeonRaidAuctionMoveTimeSec..., Size(4, 5, 4));
        visit(self.mMonsterStone...);
        visit(self.mTribeStone_1...);
        visit(self.mTribeStone_2...);
        visit(self.mTribeStone_3...);
        visit(self.mTribeStone_4...);
        visit(self.mMonsterStoneWarState...);
        visit(self.mMonsterStoneWarTime_1...);
        visit(self.mMonsterStoneWarTime_2...);
        visit(self.mMonsterStoneWarRewardTime...);
        visit(self.mTribeStoneWarState...);
        visit(self.mTribeStoneWarTime_1...);
        visit(self.mTribeStoneWarTime_2...);
        visit(self.mTribeStoneWarRewardTime...);
        visit(self.mBattleRoyalState...);
        visit(self.mBattleRoyaTime...);
        visit(self.mBattleRoyalMinPerson...);
        visit(self.mBattleRoyalMaxPerson...);
        visit(self.mBattleRoyalNowPerson...);
        visit(self.mBattleRoyalRemainTime...);
        visit(self.mBattleRoyalBarrierState...);
        visit(self.mBattleRoyalBarrierIndex...);
        visit(self.mBattleRoyalBarrierNextIndex...);
        visit(self.mBattleRoyalBarrierRemainWaitTime...);
        visit(self.mBattleRoyalBarrierRemainDurationTime...);
        visit(self.mBattleRoyalBarrierPosX...);
        visit(self.mBattleRoyalBarrierPosY...);
        visit(self.mBattleRoyalBarrierPosZ...);
        visit(self.mBattleRoyalBarrierRadius...);
        // The same switch governs both the wire and assignment. It is passed by name and not
        // called, so the visitor decides when to ask it. As the last field, its absence moves no
        // other field of this record.
        visit(self.mBattleRoyalType..., OnWireIf(IsBattleFieldPartyOpen), AssignedIf(IsBattleFieldPartyOpen));
    }

    // Slices that the world's updates name
    void AssignBattleFieldInfo(const G_WORLD_INFO& other);
    // Copies the barrier's state, both indices and both clocks, but neither its position nor its
    // radius; a change of those needs the next method too.
    void AssignBattleFieldBarrierInfo(const G_WORLD_INFO& other);
    // Copies the position and the radius together, so the barrier's shape never mixes an old
    // centre with a new size.
    void AssignBattleFieldBarrierSize(const G_WORLD_INFO& other);
};
