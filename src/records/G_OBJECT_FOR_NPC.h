#pragma once

#include "records/G_ACTION_INFO.h"

/// An NPC that comes into view.
struct G_OBJECT_FOR_NPC : WireRecord<G_OBJECT_FOR_NPC> {
    int32_t mIndex = 0; // key of the NPC table
    int32_t mState = 0;
    G_ACTION_INFO mG_ACTION_INFO;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mIndex...);
        visit(self.mState...);
        visit(self.mG_ACTION_INFO...);
    }

    void Initialize() {
        *this = {};
        WireRecord::Initialize();
    }
};
