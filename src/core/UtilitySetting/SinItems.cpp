/*
 * Gives the item's step when its first type is 4, and otherwise 0.
 */
#include "core/UtilitySetting.h"

#include "data/S03_DATA_OBJECT.h"

int32_t UtilitySetting::Get_SinLevelState(int32_t itemIndex) {
    const S03_DATA_OBJECT& data = S03_DATA_OBJECT::Instance();
    return data.GET_TYPE_INFO_1_WITH_ITEM_DATA(itemIndex) == 4 ? data.GET_STEP_WITH_ITEM_DATA(itemIndex) : 0;
}
