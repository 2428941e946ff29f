/*
 * A pair of labels for one stat of one item, where the setters only store and the labels keep
 * their old text until RefreshInfo runs.
 */
#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <string>

// The fixed underlying type lets the enum be held by value here without its list of values.
enum class E_STAT_TYPE : int32_t;

/// One thing that an item raises, and by how much.
class UIStatisticsSet : public Component {
public:
    Ref<Label> statisticsName, statisticsValue;

    void SetStatType(E_STAT_TYPE statType) { mStatType = statType; }
    void SetSelectItem(const SELECT_ITEM_DATA& selectInfo) { mSelectItemData = selectInfo; }
    void RefreshInfo() { RefreshInfo(mStatType); }
    void RefreshInfo(E_STAT_TYPE statType);
    std::string GetStatisticsName(E_STAT_TYPE statType) const;
    std::string GetStatisticsValue(E_STAT_TYPE statType, const ITEM_FACTOR& item) const;

    static void Describe(Description& d);

private:
    E_STAT_TYPE mStatType{};
    SELECT_ITEM_DATA mSelectItemData;
};
