#pragma once

#include "data/Table.h"

/// When the hits of a skill land, in frames of 1/30 second from the start of its motion.
struct SKILL_HIT_FRAME_DATA {
    int32_t mSkillIndex = 0;
    int32_t mTotalHit = 0;
    engine::Fixed<int32_t, 3> mHitFrame;

    void Read(TableReader& cell) {
        cell.Key(mSkillIndex);
        cell(mTotalHit);
        cell.Bracketed(mHitFrame);
        cell.Skip();
    }
};
