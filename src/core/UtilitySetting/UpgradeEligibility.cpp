/*
 * Reports a lock for items 6190 to 6192 that have fewer than four costume options, unless the
 * server is a normal one.
 */
#include "core/UtilitySetting.h"
#include "data/S03_DATA_OBJECT.h"

bool UtilitySetting::CheckLockByItemFactor(int32_t mIndex, const ITEM_FACTOR& itemFactor) {
    const S03_DATA_OBJECT& data = S03_DATA_OBJECT::Instance();
    return mIndex >= 6190 && mIndex <= 6192 && data.ServerType() != E_SERVER_TYPE::NORMAL_SERVER &&
           data.GET_MAX_COSTUME_OptionCount(itemFactor) < 4;
}
