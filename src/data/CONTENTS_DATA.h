#pragma once

#include "data/Table.h"

/// One switch of the game's contents, with its numbers.
struct CONTENTS_DATA {
    int32_t mIndex = 0;
    bool mActive = false;
    std::string mDetailType;
    std::vector<int32_t> mScales;
    std::vector<int32_t> mOptions;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mActive);
        cell(mDetailType);
        cell.Skip();
        cell(mScales);
        cell.Skip();
        cell(mOptions);
        cell.Skip(2);
    }

    // Rules of single rows; any other row gives the default.
    int32_t GetMaxCharacter() const { return mIndex == 24 && !mScales.empty() ? mScales[0] : 6; }
    int32_t GetMaxShowCharacter() const { return mIndex == 30 && !mOptions.empty() ? mOptions[0] : 6; }
    bool CheckIsLevelAchieve() const; // the chosen server has the event of level achievements
};
