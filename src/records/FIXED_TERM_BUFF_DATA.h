#pragma once

#include "records/Wire.h"

enum FIXED_TERM_BUFF_TYPE : int32_t {
    FIXED_TERM_BUFF_TYPE_NONE,
    FIXED_TERM_BUFF_TYPE_BATTLE_ROYAL_RANK_REWARD,
    FIXED_TERM_BUFF_TYPE_MAX,
};

/// A buff that lasts for a stretch of real time.
struct FIXED_TERM_BUFF_DATA : WireRecord<FIXED_TERM_BUFF_DATA> {
    int32_t mSeqNo = 0;
    FIXED_TERM_BUFF_TYPE mFIXED_TERM_BUFF_TYPE = FIXED_TERM_BUFF_TYPE_NONE;
    std::string mAvatarName; // who has it
    int32_t mSkillIndex = 0;
    int32_t mStartTimeSec = 0;
    int32_t mEndTimeSec = 0;
    int32_t mRemainTimeSec = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mFIXED_TERM_BUFF_TYPE...);
        visit(self.mAvatarName..., Text(21));
        visit(self.mSkillIndex...);
        visit(self.mStartTimeSec...);
        visit(self.mEndTimeSec...);
        visit(self.mRemainTimeSec...);
    }

    void Initialize() { *this = {}; }
};
