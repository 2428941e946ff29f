#pragma once

#include "data/Table.h"

/// A place that the server field can be entered at.
struct SERVER_FIELD_TELEPORT_INFO {
    int32_t mIndex = 0;
    int32_t mZone = 0;
    float mPosX = 0;
    float mPosZ = 0;
    int32_t mGold = 0;   // its price
    int32_t mString = 0; // a text id

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mZone);
        cell.Lenient(mPosX);
        cell.Skip();
        cell.Lenient(mPosZ);
        cell.Skip();
        cell(mGold, mString);
    }
};
