#pragma once

#include "data/Table.h"
#include "engine/base/Text.h"

/// A skill of a raid's boss, mostly by the number of the action that uses it.
struct BOSS_SKILL_INFO {
    int32_t mSkillIndex = 0;
    int32_t mRadius = 0;               // of its area
    engine::Fixed<float, 4> mHitFrame; // frames of 1/30 second, up to the first 0
    int32_t mValue1 = 0, mValue2 = 0;  // what they mean is up to the action

    void Read(TableReader& cell) {
        cell.Key(mSkillIndex);
        cell(mRadius);
        engine::Fixed<std::string, 4> frames;
        cell.BracketedTexts(frames);
        std::ranges::transform(frames, mHitFrame.begin(),
                               [](const auto& frame) { return engine::ParseFloat(frame, 0); });
        cell.Skip();
        cell.Lenient(mValue1, mValue2);
        cell.Skip();
    }
};
