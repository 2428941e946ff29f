#pragma once

#include "data/Table.h"

/// Somebody of a town or field who talks, trades or gives quests.
struct NPC_DATA {
    int32_t mIndex = 0;
    std::string mName;                        // a text id, in digits
    engine::Fixed<std::string, 25> mChatInfo; // five pages of five lines
    int32_t mTribe = 0;
    int32_t m2DDataNumber = 0;       // its picture
    int32_t m3DDataNumber = 0;       // its model
    engine::Fixed<int32_t, 3> mSize; // diameter and height, in tenths

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName);
        cell.BracketedTexts(mChatInfo);
        cell(mTribe, m2DDataNumber, m3DDataNumber);
        cell.Bracketed(mSize);
    }
};
