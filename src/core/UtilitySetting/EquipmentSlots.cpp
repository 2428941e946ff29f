/*
 * Turns down negative item indexes before the table lookup, then judges by the item's second type.
 */
#include "core/UtilitySetting.h"

#include "data/S03_DATA_OBJECT.h"

bool UtilitySetting::IsValidSoulAnimalEquip(int32_t itemIndex) {
    return itemIndex >= 0 &&
           IsValidSoulAnimalEquipByType(S03_DATA_OBJECT::Instance().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex));
}
