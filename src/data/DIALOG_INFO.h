#pragma once

#include "data/Table.h"

/// Something said during a raid, shown with the speaker's picture.
struct DIALOG_INFO {
    int32_t mIndex = 0;
    int32_t mName = 0;        // a text id
    int32_t mDescription = 0; // a text id
    std::string m2DData;      // the picture's name
    int32_t mLifeTime = 0;    // seconds
    float mDelay = 0;         // seconds before it shows

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName, mDescription, m2DData, mLifeTime);
        cell.Lenient(mDelay);
    }
};
