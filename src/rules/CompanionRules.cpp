#include "rules/CompanionRules.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"

bool CompanionRules::Check_PhoenixPet(int32_t itemIndex) {
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    return item.mTypeInfo[1] == int32_t(E_ITEM_TYPE::E_MYSTIC) && item.m3DDataNumber >= 16 && item.m3DDataNumber <= 18;
}

float UtilitySetting::GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience) {
    const int32_t full = Data().GetMaxPetExperience(tItemIndex);
    if (tPetExperience <= 0 || full <= 0)
        return 0;
    if (tPetExperience >= full)
        return 100;
    return double(tPetExperience) / full * 100 >= 99.99 ? 99.99f : float(tPetExperience) / float(full) * 100;
}
