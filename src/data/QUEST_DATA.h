#pragma once

#include "data/Table.h"

/// One quest of a tribe's story.
struct QUEST_DATA {
    int32_t mIndex = 0;
    std::string mSubject;
    int32_t mStep = 0; // in its tribe's chain
    int32_t mTribe = 0;
    int32_t mLevel = 99999; // nobody reaches a missing quest
    int32_t mType = 0;
    engine::Fixed<int32_t, 4> mSummonInfo;
    engine::Fixed<int32_t, 4> mSolution;
    engine::Fixed<int32_t, 15> mReward; // five rewards of three values each
    int32_t mStartNPCNumber = 0, mStartNPCZoneNumber = 0;
    int32_t mProcessNPCNumber = 0, mProcessNPCZoneNumber = 0;
    int32_t mEndNPCNumber = 0, mEndNPCZoneNumber = 0;
    using Speech = engine::Fixed<std::string, 15>; // line by line
    Speech mStartSpeech, mProcessSpeech, mSuccessSpeech, mCallSpeech;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell.Localized(mSubject);
        cell(mStep, mTribe, mLevel, mType);
        cell.Bracketed(mSummonInfo, mSolution, mReward);
        cell(mStartNPCNumber, mStartNPCZoneNumber, mProcessNPCNumber, mProcessNPCZoneNumber, mEndNPCNumber,
             mEndNPCZoneNumber);
        cell.LocalizedLines(mStartSpeech);
        cell.LocalizedLines(mProcessSpeech);
        cell.LocalizedLines(mSuccessSpeech);
        cell.LocalizedLines(mCallSpeech);
    }
};
