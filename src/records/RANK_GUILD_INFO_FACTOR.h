/*
 * Holds one guild's ranking entry, 62 bytes in a message. The inherited Initialize empties the two
 * names and leaves the numbers, so an emptied entry is told by its name, not by its grade.
 */
#pragma once

#include "records/Wire.h"

/// One guild of a ranking list.
struct RANK_GUILD_INFO_FACTOR : WireRecord<RANK_GUILD_INFO_FACTOR> {
    std::string mGuildName;
    int32_t mMarkSort = 0;
    int32_t mMarkColor = 0;
    int32_t mTribe = 0;
    std::string mMaster;
    int32_t mGrade = 0;
    int32_t mPerson = 0; // how many members

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mGuildName..., Text(21));
        visit(self.mMarkSort...);
        visit(self.mMarkColor...);
        visit(self.mTribe...);
        visit(self.mMaster..., Text(21));
        visit(self.mGrade...);
        visit(self.mPerson...);
    }
};
