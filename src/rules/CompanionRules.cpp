/*
 * Tells companion items apart by kind and model, and works out how much experience one gains by
 * consuming another. GainFrom does the main sum: it turns the food into experience, adds the fixed
 * amount from GetConsumeExp and cuts the result at the share of full growth that MostByMerging
 * allows. That share depends on Check_ExtreamAbsorption. GetPetExpPer and GrowthText turn a pet's
 * experience into a percentage and its text.
 */
#include "rules/CompanionRules.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CurrentCharacter.h"

#include <algorithm>
#include <cmath>

namespace {

/// Whether an item is of this kind and has one of these models.
bool Looks(int32_t itemIndex, E_ITEM_TYPE kind, std::initializer_list<int32_t> models) {
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    // Compares the 3D model, not the item number, so different items that share a model pass
    // together.
    return item.mTypeInfo[1] == int32_t(kind) && std::ranges::count(models, item.m3DDataNumber) > 0;
}

bool IsPet(int32_t itemIndex) {
    return ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex) == int32_t(E_ITEM_TYPE::E_MYSTIC);
}

double HalfGrown(const ITEM_FACTOR& pet) {
    return Data().GetMaxPetExperience(pet.mIndex) * 0.5;
}

} // namespace

bool CompanionRules::Check_PhoenixPet(int32_t itemIndex) {
    return Looks(itemIndex, E_ITEM_TYPE::E_MYSTIC, {16, 17, 18});
}

bool CompanionRules::Check_PetType1518(int32_t itemIndex) {
    return Looks(itemIndex, E_ITEM_TYPE::E_MYSTIC, {15, 16, 17, 18});
}

bool CompanionRules::Check_EquipmentisPhoenixPet() {
    return Check_PhoenixPet(UtilitySetting::GET_CURRENT_AVATAR().mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_00_PET].mIndex);
}

bool CompanionRules::Check_ExtreamAbsorptionAnimalIndex(int32_t itemIndex) {
    return Looks(itemIndex, E_ITEM_TYPE::E_SOUL_ANIMAL, {33});
}

bool CompanionRules::CheckAbsorptionAnimalMaterial(int32_t itemIndex) {
    return Looks(itemIndex, E_ITEM_TYPE::E_SOUL_ANIMAL, {9, 10, 19, 20, 33, 34});
}

bool CompanionRules::Check_ExtreamAbsorption(const ITEM_FACTOR& item) {
    // A phoenix is measured by bare experience against half its maximum, an animal by a growth
    // figure that also takes in its improvement. Reaching the mark exactly is enough.
    if (Check_PhoenixPet(item.mIndex))
        return HalfGrown(item) <= item.mExperience;
    return Check_ExtreamAbsorptionAnimalIndex(item.mIndex) &&
           Data().GetAnimalTotalGrowthDouble(item.mIndex, item.mExperience, item.mImprove) >= 50;
}

int32_t CompanionRules::GetConsumeExp(int32_t itemIndex) {
    constexpr struct {
        E_ITEM_TYPE kind;
        int32_t grade, experience;
    } gains[] = {{E_ITEM_TYPE::E_MYSTIC, 3, 200000},
                 {E_ITEM_TYPE::E_MYSTIC, 4, 300000},
                 {E_ITEM_TYPE::E_SOUL_ANIMAL, 3, 625000},
                 {E_ITEM_TYPE::E_SOUL_ANIMAL, 4, 937500}};
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    for (const auto& [kind, grade, experience] : gains)
        if (item.mTypeInfo[1] == int32_t(kind) && item.mTypeInfo[0] == grade)
            return experience;
    return 0;
}

int32_t CompanionRules::MostByMerging(const ITEM_FACTOR& eater) {
    // Looks at the eater's stored experience only. What GainFrom gets as already gained doesn't
    // raise the limit from 50 to 70.
    return Check_ExtreamAbsorption(eater) ? 70 : 50;
}

int32_t CompanionRules::GainFrom(const ITEM_FACTOR& food, const ITEM_FACTOR& eater, int32_t gained) {
    constexpr float passedOn = 0.8f;
    const S03_DATA_OBJECT& data = Data();
    const bool isPet = IsPet(eater.mIndex);
    // The eater's kind decides for both sides: improvement is converted to experience for food and
    // eater alike, unless a pet is eating.
    const int32_t behind = isPet ? 0 : data.GetAnimalConsumeImproveModifier(food.mIndex, food.mImprove);
    const int32_t gain =
        engine::RoundHalfEven(float(food.mExperience + behind) * passedOn) + GetConsumeExp(food.mIndex);
    const int32_t all = isPet ? data.GetMaxPetExperience(eater.mIndex) : data.GetMaxTotalAnimalExperience(eater.mIndex);
    // Without a maximum there is nothing to measure the limit against, so the whole gain passes.
    if (all == 0)
        return gain;
    const int32_t learned =
        gained + eater.mExperience + (isPet ? 0 : data.GetAnimalImproveModifier(eater.mIndex, eater.mImprove));
    // Gives the room left below the limit, or 0 once that is used up. With a maximum of 1000000, a
    // limit of 50 percent and 450000 learned, a gain of 280000 shrinks to 50000. The product needs
    // 64 bits, as 70 times a maximum above some 30 million overflows int32_t.
    return std::clamp(int32_t(int64_t(all) * MostByMerging(eater) / 100) - learned, 0, std::max(gain, 0));
}

float UtilitySetting::GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience) {
    const int32_t full = Data().GetMaxPetExperience(tItemIndex);
    if (tPetExperience <= 0 || full <= 0)
        return 0;
    if (tPetExperience >= full)
        return 100;
    // 999999 of 1000000 would be 99.9999, which is held at 99.99 so that 100 stays reserved for
    // full growth.
    return double(tPetExperience) / full * 100 >= 99.99 ? 99.99f : float(tPetExperience) / float(full) * 100;
}

std::string UtilitySetting::GrowthText(float percent) {
    return percent >= 100 ? engine::Format("{0:n0}%", percent)
                          : engine::Format("{0}%", std::floor(percent * 100) / 100);
}
