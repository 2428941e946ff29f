#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"

int32_t S03_DATA_OBJECT::GET_MAX_COSTUME_OptionCount(const ITEM_FACTOR&) const {
    NOT_BUILT();
}
