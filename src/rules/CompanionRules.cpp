#include "rules/CompanionRules.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"

bool CompanionRules::Check_PhoenixPet(int32_t itemIndex) {
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    return item.mTypeInfo[1] == int32_t(E_ITEM_TYPE::E_MYSTIC) && item.m3DDataNumber >= 16 && item.m3DDataNumber <= 18;
}
