#pragma once

#include "records/Wire.h"

/// One item as the server keeps it; index 0 is an empty slot.
struct ITEM_FACTOR : WireRecord<ITEM_FACTOR> {
    int32_t mIndex = 0;
    int32_t mDuplication = 0;
    int32_t mImprove = 0;
    int32_t mMelt = 0;
    int32_t mImproveSafeNum = 0;
    int32_t mImproveSafeDate = 0; // a soul animal's hunger; a costume's added stat grades, digit by digit
    int32_t mExperience = 0;
    engine::Array<int32_t> mSocketInfo; // jewels in 0 to 3, the transcendence mark in 4
    int32_t mUpgradeIndex = 0;          // what an upgrade turns it into

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mIndex...);
        visit(self.mDuplication...);
        visit(self.mImprove...);
        visit(self.mMelt...);
        visit(self.mImproveSafeNum...);
        visit(self.mImproveSafeDate...);
        visit(self.mExperience...);
        visit(self.mSocketInfo..., Size(5));
        visit.Local(self.mUpgradeIndex...);
    }

    /// Unlike most records, this one starts over whole.
    void Initialize() {
        *this = {};
        WireRecord::Initialize();
    }
};
