#include "rules/CompanionRules.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "records/ITEM_FACTOR.h"

#include <cmath>

bool CompanionRules::Check_PhoenixPet(int32_t itemIndex) {
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    return item.mTypeInfo[1] == int32_t(E_ITEM_TYPE::E_MYSTIC) && item.m3DDataNumber >= 16 && item.m3DDataNumber <= 18;
}

bool CompanionRules::Check_ExtreamAbsorption(const ITEM_FACTOR& item) {
    constexpr int32_t greedyAnimal = 33; // its model
    if (Check_PhoenixPet(item.mIndex))
        return Data().GetMaxPetExperience(item.mIndex) * 0.5 <= item.mExperience;
    const ITEM_DATA& kind = ItemTable().GET_ITEM_DATA(item.mIndex);
    return kind.mTypeInfo[1] == int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL) && kind.m3DDataNumber == greedyAnimal &&
           Data().GetAnimalTotalGrowthDouble(item.mIndex, item.mExperience, item.mImprove) >= 50;
}

float UtilitySetting::GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience) {
    const int32_t full = Data().GetMaxPetExperience(tItemIndex);
    if (tPetExperience <= 0 || full <= 0)
        return 0;
    if (tPetExperience >= full)
        return 100;
    return double(tPetExperience) / full * 100 >= 99.99 ? 99.99f : float(tPetExperience) / float(full) * 100;
}

std::string UtilitySetting::GrowthText(float percent) {
    return percent >= 100 ? engine::Format("{0:n0}%", percent)
                          : engine::Format("{0}%", std::floor(percent * 100) / 100);
}
