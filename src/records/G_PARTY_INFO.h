#pragma once

#include "records/Wire.h"

/// The own character's party.
struct G_PARTY_INFO : WireRecord<G_PARTY_INFO> {
    std::string mPartyName;
    std::string mUniteName; // the party that it is united with
    int32_t mMemberNum = 0;
    int32_t mItemRule = 0;   // how items are shared out
    int32_t mSearchRule = 0; // how others find it
    engine::Array<std::string> mMemberName;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mPartyName..., Text(21));
        visit(self.mUniteName..., Text(21));
        visit(self.mMemberNum...);
        visit(self.mItemRule...);
        visit(self.mSearchRule...);
        visit(self.mMemberName..., Size(5).Kept(), Text(21));
    }
};
