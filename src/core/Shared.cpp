#include "core/Shared.h"

#include "records/ITEM_FACTOR.h"

ITEM_FACTOR UtilitySetting::PREV_CHANGE_EQUIP_ITEM = [] {
    ITEM_FACTOR none;
    none.Initialize();
    return none;
}();
