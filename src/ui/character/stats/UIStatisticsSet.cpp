/*
 * Fills two labels with one stat of the stored item: its name, found from the item's index,
 * improvement and sockets, and its amount, worked out by the data object. Nothing is cached, so
 * both are looked up anew at each refresh.
 */
#include "ui/character/stats/UIStatisticsSet.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilityNames.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIStatisticsSet, Component, statisticsName, statisticsValue);

// The type given here is not stored: a later RefreshInfo() without one goes back to mStatType.
void UIStatisticsSet::RefreshInfo(E_STAT_TYPE statType) {
    SET_LABEL_FIXCOLOR(statisticsName, GetStatisticsName(statType));
    SET_LABEL_FIXCOLOR(statisticsValue, GetStatisticsValue(statType, mSelectItemData.GET_ITEM_FACTOR()));
}

std::string UIStatisticsSet::GetStatisticsName(E_STAT_TYPE statType) const {
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(mSelectItemData);
    return FindValidAbilitiesName(statType, item.mIndex, item.mImprove, -1, item.mSocketInfo);
}

std::string UIStatisticsSet::GetStatisticsValue(E_STAT_TYPE statType, const ITEM_FACTOR& item) const {
    return Format("{0}", Data().GetItemStatistics(statType, item));
}
