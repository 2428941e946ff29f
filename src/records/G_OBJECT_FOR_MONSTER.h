#pragma once

#include "records/G_ACTION_INFO.h"

/// A monster that comes into view.
struct G_OBJECT_FOR_MONSTER : WireRecord<G_OBJECT_FOR_MONSTER> {
    int32_t mIndex = 0; // key of the monster table
    engine::Array<int32_t> mInvincibilityState;
    G_ACTION_INFO mG_ACTION_INFO;
    engine::Array<int32_t> mLifeInfo;  // maximum, current
    std::string mItemSummonAvatarName; // who summoned it with an item
    int32_t mItemSummonType = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mIndex...);
        visit(self.mInvincibilityState..., Size(2));
        visit(self.mG_ACTION_INFO...);
        visit(self.mLifeInfo..., Size(2));
        visit(self.mItemSummonAvatarName..., Text(21));
        visit(self.mItemSummonType...);
    }

    void Initialize() {
        WireRecord::Initialize();
        mIndex = 0;
    }
};
