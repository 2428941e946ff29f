#pragma once

#include "data/Table.h"

/// What a package item holds.
struct PACKAGE_DATA {
    int32_t mIndex = 0;
    std::string mRef;
    engine::Fixed<int32_t, 10> itemIndexArr; // 0 for an empty place
    engine::Fixed<int32_t, 10> itemAmountArr;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mRef);
        for (int i = 0; i < itemIndexArr.Length(); ++i) {
            cell(itemIndexArr[i]);
            cell(itemAmountArr[i]);
        }
    }
};
