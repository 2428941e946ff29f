#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// What kind of companion an item is, and what companions gain by taking in others.
class CompanionRules {
public:
    static bool Check_PhoenixPet(int32_t itemIndex);
    static bool Check_PetType1518(int32_t itemIndex); // what a phoenix takes in while it absorbs deeply
    static bool Check_EquipmentisPhoenixPet();        // the one that the current character wears
    static bool Check_ExtreamAbsorptionAnimalIndex(int32_t itemIndex);
    static bool CheckAbsorptionAnimalMaterial(int32_t itemIndex); // what such an animal takes in then
    /// Whether it has grown so far that it only goes on by taking in more than others can.
    static bool Check_ExtreamAbsorption(const ITEM_FACTOR& item);

    /// What everybody of this kind gives, whatever it has learned.
    static int32_t GetConsumeExp(int32_t itemIndex);
    /// How far it can grow by taking in others, in percent.
    static int32_t MostByMerging(const ITEM_FACTOR& eater);
    /// What the eater learns by one more, after it has gained so much already: never more than that allows.
    static int32_t GainFrom(const ITEM_FACTOR& food, const ITEM_FACTOR& eater, int32_t gained);
    static constexpr int32_t PriceToConsume = 1000000; // in silver, for each that is taken in
};

namespace UtilitySetting {

/// How far a pet has grown, in percent. Never 100 for one that is not fully grown.
float GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience);
/// "12.34%", never rounded up.
std::string GrowthText(float percent);

} // namespace UtilitySetting
