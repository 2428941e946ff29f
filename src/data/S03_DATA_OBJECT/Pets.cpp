#include "core/UtilitySetting.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/records/ITEM_FACTOR.h"

namespace {

constexpr int32_t Million = 1'000'000;

/// Soul animals grow in three stages. Each starts at 0 experience.
struct Animal {
    int32_t item;
    int32_t stage, lastStage; // in millions
};
constexpr Animal Animals[] = {
    {2601, 100, 120}, {2604, 100, 120}, {2609, 100, 120}, {2610, 100, 120}, {2602, 78, 94},   {2603, 78, 94},
    {2605, 78, 94},   {2606, 78, 94},   {2607, 78, 94},   {2608, 78, 94},   {2633, 200, 240},
};

/// Null for an item that does not grow so.
const Animal* FindAnimal(int32_t item) {
    const Animal* found = std::ranges::find(Animals, item, &Animal::item);
    return found == std::end(Animals) ? nullptr : found;
}

} // namespace

int32_t S03_DATA_OBJECT::GetMaxPetExperience(int32_t tItemIndex) const {
    switch (tItemIndex) {
    case 1002:
    case 1005:
    case 1017:
    case 1018:
        return 40 * Million;
    case 1006:
    case 1007:
    case 1008:
    case 1009:
    case 1058:
        return 80 * Million;
    case 1012:
    case 1013:
    case 1014:
    case 1015:
    case 1026:
        return 160 * Million;
    case 1016:
        return 320 * Million;
    case 1081:
    case 1082:
    case 1083:
        return 640 * Million;
    }
    return 0;
}

float S03_DATA_OBJECT::GetPetGrowth(int32_t tItemIndex, int32_t tPetExperience) const {
    const int32_t most = GetMaxPetExperience(tItemIndex);
    if (most == 0 || tPetExperience <= 0)
        return 0;
    return tPetExperience < most ? float(tPetExperience) / float(most) * 100 : 100;
}

int32_t S03_DATA_OBJECT::GetMaxTotalAnimalExperience(int32_t tItemIndex) const {
    const Animal* animal = FindAnimal(tItemIndex);
    return animal ? (2 * animal->stage + animal->lastStage) * Million : 0;
}

int32_t S03_DATA_OBJECT::GetAnimalImproveModifier(int32_t itemIndex, int32_t improve) const {
    const Animal* animal = FindAnimal(itemIndex);
    return animal && (improve == 2 || improve == 3) ? (improve - 1) * animal->stage * Million : 0;
}

float S03_DATA_OBJECT::GetAnimalTotalGrowth(int32_t tItemIndex, int32_t tItemExperience, int32_t tAnimalImrpove) const {
    const int32_t total = GetMaxTotalAnimalExperience(tItemIndex);
    if (total == 0 || tItemExperience < 0)
        return 0;
    if (tItemExperience >= total)
        return 100;
    const int32_t before = GetAnimalImproveModifier(tItemIndex, tAnimalImrpove);
    return (float(tItemExperience) + float(before)) / float(total) * 100;
}

int32_t S03_DATA_OBJECT::GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(const ITEM_FACTOR& item) const {
    constexpr int32_t complete = 6;
    const bool changes = mITEM_INFO.Has(item.mIndex) && UtilitySetting::CHECK_CAN_PET_JEWEL_INSTALL(item.mIndex);
    if (changes) {
        const double growth = std::ceil(GetPetGrowth(item.mIndex, item.mExperience));
        if (UtilitySetting::GetMysticModelName(item, growth) == complete)
            return item.mIndex;
    }
    return GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex);
}
