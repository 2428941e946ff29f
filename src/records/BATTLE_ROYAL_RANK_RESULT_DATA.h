#pragma once

#include "records/Wire.h"

/// One row of a battle royal's result.
struct BATTLE_ROYAL_RANK_RESULT_DATA : WireRecord<BATTLE_ROYAL_RANK_RESULT_DATA> {
    int32_t mSeqNo = 0;
    int32_t mRank = 0;
    std::string mAvatarName;
    int32_t mRankPoint = 0;
    int32_t mFightingPower = 0;
    int32_t mLevel = 0;
    int32_t mExp = 0;
    int32_t mUpdateDatetime = 0;
    int32_t mTribe_1 = 0;
    int32_t mTribe_2 = 0; // 1: a vagabond
    std::string mGuildName;
    int32_t mMarkSort = 0;
    int32_t mMarkColor = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mRank...);
        visit(self.mAvatarName..., Text(21));
        visit(self.mRankPoint...);
        visit(self.mFightingPower...);
        visit(self.mLevel...);
        visit(self.mExp...);
        visit(self.mUpdateDatetime...);
        visit(self.mTribe_1...);
        visit(self.mTribe_2...);
        visit(self.mGuildName..., Text(21));
        visit(self.mMarkSort...);
        visit(self.mMarkColor...);
    }

    void Initialize() { *this = {}; }
};
