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
        cell(mActive, mDetailType);
        cell.Skip();
        cell(mScales);
        cell.Skip();
        cell(mOptions);
        cell.Skip(2);
    }

    int32_t GetScale(int32_t index) const { return index < int32_t(mScales.size()) ? mScales.at(index) : 1; }
    int32_t GetOption(int32_t index) const { return index < int32_t(mOptions.size()) ? mOptions.at(index) : 0; }

    // Rules of single rows; any other row gives the default.
    int32_t GetMaxCharacter() const { return mIndex == 24 && !mScales.empty() ? mScales[0] : 6; }
    int32_t GetMaxShowCharacter() const { return mIndex == 30 && !mOptions.empty() ? mOptions[0] : 6; }
    bool CheckIsLevelAchieve() const;       // the chosen server has the event of level achievements
    bool CheckPreventExtraOptainUI() const; // the chosen server hides what gives more experience and items
};
