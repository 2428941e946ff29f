/*
 * Holds one character's ranking entry, 66 bytes in a message, with both names in fixed fields of
 * 21 bytes. The inherited Initialize empties these names but leaves tribe, mark, level and power
 * as they were.
 */
#pragma once

#include "records/Wire.h"

/// One character of a ranking list.
struct RANK_AVATAR_INFO_FACTOR : WireRecord<RANK_AVATAR_INFO_FACTOR> {
    int32_t mTribe_1 = 0;
    int32_t mTribe_2 = 0; // 1: a vagabond
    std::string mGuildName;
    int32_t mMarkSort = 0;
    int32_t mMarkColor = 0;
    std::string mAvatarName;
    int32_t mLevel = 0;
    int32_t mFightingPower = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mTribe_1...);
        visit(self.mTribe_2...);
        visit(self.mGuildName..., Text(21));
        visit(self.mMarkSort...);
        visit(self.mMarkColor...);
        visit(self.mAvatarName..., Text(21));
        visit(self.mLevel...);
        visit(self.mFightingPower...);
    }
};
