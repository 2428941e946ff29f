#pragma once

#include "records/Wire.h"

/// One past winner of the battle royal.
struct G_OBJECT_FOR_BATTLE_ROYAL_WINNER : WireRecord<G_OBJECT_FOR_BATTLE_ROYAL_WINNER> {
    int32_t mSeqNo = 0; // of the contest
    std::string mID;    // of the account
    std::string mAvatarName;
    int32_t mPoint = 0;
    int32_t mTribe_1 = 0;
    int32_t mTribe_2 = 0; // 1: a vagabond

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSeqNo...);
        visit(self.mID..., Text(101));
        visit(self.mAvatarName..., Text(21));
        visit(self.mPoint...);
        visit(self.mTribe_1...);
        visit(self.mTribe_2...);
    }

    void Initialize() { *this = {}; }
};
