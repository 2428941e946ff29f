#pragma once

#include "data/Table.h"

/// A word that nobody may write, and what takes its place.
struct BANWORDS_DATA {
    std::string mLanguageType, mBadWords, mChangeWords;

    void Read(TableReader& cell) { cell(mLanguageType, mBadWords, mChangeWords); }
};
