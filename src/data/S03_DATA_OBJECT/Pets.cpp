/*
 * Works out what a pet gives from its item number and its experience. The Pets table says which
 * bonuses a pet has and when it is grown; the bonus getters choose a pair of amounts and PetGives
 * scales it. Phoenixes are recognised by their model number or by CompanionRules and get larger
 * amounts and an extra option. Bonuses from a pet's jewels depend on the kind of pet but not on
 * its experience.
 */
#include "core/E_STAT_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CompanionRules.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemUse.h"

namespace {

// The largest product below, 640 million, still fits an int32_t; anything above 2147 million would
// not.
constexpr int32_t Million = 1000000;

struct Pet {
    int32_t item;
    int32_t grown; // with so much experience
    // The rows below fill these by position, so changing the order here would silently swap the
    // bonuses of every pet.
    bool attack, defense, life, mana;
};
constexpr Pet Pets[] = {
    {1002, 40 * Million, true, false, false, false}, {1005, 40 * Million, false, false, true, true},
    {1006, 80 * Million, true, true, false, false},  {1007, 80 * Million, true, false, true, false},
    {1008, 80 * Million, true, false, false, true},  {1009, 80 * Million, false, true, true, false},
    {1012, 160 * Million, true, true, true, false},  {1013, 160 * Million, true, true, false, true},
    {1014, 160 * Million, true, false, true, true},  {1015, 160 * Million, false, true, true, true},
    {1016, 320 * Million, true, true, true, true},   {1017, 40 * Million, true, false, false, false},
    {1018, 40 * Million, false, false, true, true},  {1026, 160 * Million, true, true, false, true},
    {1058, 80 * Million, true, true, false, false},  {1081, 640 * Million, true, true, true, true},
    {1082, 640 * Million, false, true, true, true},  {1083, 640 * Million, false, false, true, true},
};
constexpr int32_t GreatPet = 1016;
constexpr int32_t AttackPhoenix = 16, CriticalPhoenix = 17, DefensePhoenix = 18; // their models

const Pet* FindPet(int32_t item) {
    const Pet* found = std::ranges::find(Pets, item, &Pet::item);
    return found == std::end(Pets) ? nullptr : found;
}

/// What a pet comes near to while it grows, and what it gives once it is grown.
struct PetStat {
    float growing, grown;
};

// The member pointer picks which of the four flags to test, so one function serves all four
// bonuses. Growth is linear up to the first amount and then jumps to the second: pet 1012 with 80
// of its 160 million and the pair 1000 and 1100 gives 500, just short of grown almost 1000, and
// grown 1100. Unknown pets, missing flags and experience below 1 give 0.
float PetGives(bool Pet::*given, int32_t item, int32_t experience, const PetStat& stat) {
    const Pet* pet = FindPet(item);
    if (!pet || !(pet->*given) || experience < 1)
        return 0;
    return experience < pet->grown ? float(experience) / float(pet->grown) * stat.growing : stat.grown;
}

/// 1 to 5 for the one kind of phoenix that has the option.
float PhoenixOption(const S03_DATA_OBJECT& data, int32_t model, int32_t item, int32_t experience) {
    // The model decides, not the item number, so a phoenix of another kind gets 0 and not the
    // lowest value of 1.
    if (data.GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(item) != model)
        return 0;
    // Growth comes as a percentage: 0 gives 1, 50 gives 1 + 4 * 0.5 = 3, and 100 gives 5.
    return 1 + 4 * std::min(data.GetPetGrowth(item, experience) * 0.01f, 1.f);
}

float PetJewel(const S03_DATA_OBJECT& data, E_STAT_TYPE stat, int32_t pet, int32_t jewel) {
    // The jewel's value is multiplied by the pet's scale, so a value of 10 becomes 30 at scale 3.
    // A negative value comes out as 0.
    return std::max(UtilitySetting::FindValidAbilitiesValue_Jewel(stat, jewel) * data.GetPetOptionScale(pet), 0.f);
}

} // namespace

// Returns 0 for an item that is no pet in the table. The growth methods test for that before they
// divide by it.
int32_t S03_DATA_OBJECT::GetMaxPetExperience(int32_t tItemIndex) const {
    const Pet* pet = FindPet(tItemIndex);
    return pet ? pet->grown : 0;
}

// Percentage from 0 to 100: pet 1002 with 10 of its 40 million is at 25. Near the end this is
// finer than GetPetGrowth, where 639999999 of 640000000 already rounds to 100 because a float
// cannot hold the difference.
double S03_DATA_OBJECT::GetPetGrowthDouble(int32_t tItemIndex, int32_t tPetExperience) const {
    const int32_t grown = GetMaxPetExperience(tItemIndex);
    if (tPetExperience < 1 || grown < 1)
        return 0;
    return tPetExperience < grown ? double(tPetExperience) / grown * 100 : 100;
}

float S03_DATA_OBJECT::GetPetGrowth(int32_t tItemIndex, int32_t tPetExperience) const {
    const int32_t grown = GetMaxPetExperience(tItemIndex);
    if (tPetExperience < 1 || grown < 1)
        return 0;
    return tPetExperience < grown ? float(tPetExperience) / float(grown) * 100 : 100;
}

int32_t ItemLookup::GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(const ITEM_FACTOR& item) const {
    if (!mITEM_INFO.Has(item.mIndex))
        return 0;
    // Rounded up, so a pet with the least experience already counts as 1 percent here.
    const float growth = std::ceil(Data().GetPetGrowth(item.mIndex, item.mExperience));
    // When a pet can take jewels and its model name comes out as 6, the item number itself serves
    // as the picture number. Otherwise the number stored for the item is used.
    if (UtilitySetting::CHECK_CAN_PET_JEWEL_INSTALL(item.mIndex) &&
        UtilitySetting::GetMysticModelName(item, growth) == 6)
        return item.mIndex;
    return GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex);
}

// The pair is chosen by model first, then for pet 1016, then for the rest. The choice does not
// grant the bonus: PetGives still returns 0 when the pet's attack flag is off.
float S03_DATA_OBJECT::GetPetAttackPowerUp(int32_t tItemIndex, int32_t tPetExperience) const {
    const bool phoenix = GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(tItemIndex) == AttackPhoenix;
    return PetGives(&Pet::attack, tItemIndex, tPetExperience,
                    phoenix                  ? PetStat{1600, 1920}
                    : tItemIndex == GreatPet ? PetStat{1200, 1320}
                                             : PetStat{1000, 1100});
}

float S03_DATA_OBJECT::GetPetDefensePowerUp(int32_t tItemIndex, int32_t tPetExperience) const {
    const bool phoenix = GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(tItemIndex) == AttackPhoenix;
    return PetGives(&Pet::defense, tItemIndex, tPetExperience,
                    phoenix                  ? PetStat{3200, 3840}
                    : tItemIndex == GreatPet ? PetStat{2400, 2640}
                                             : PetStat{2000, 2200});
}

// Here any phoenix that CompanionRules knows gets the highest pair, where the attack bonus asks
// for one model.
float S03_DATA_OBJECT::GetPetLifeUp(int32_t tItemIndex, int32_t tPetExperience) const {
    return PetGives(&Pet::life, tItemIndex, tPetExperience,
                    CompanionRules::Check_PhoenixPet(tItemIndex) ? PetStat{3200, 3840}
                    : tItemIndex == GreatPet                     ? PetStat{2400, 2640}
                                                                 : PetStat{2000, 2200});
}

// Outside the two special cases a pet that is half grown gives 900 and a grown one 1980.
float S03_DATA_OBJECT::GetPetManaUp(int32_t tItemIndex, int32_t tPetExperience) const {
    return PetGives(&Pet::mana, tItemIndex, tPetExperience,
                    CompanionRules::Check_PhoenixPet(tItemIndex) ? PetStat{2520, 2772}
                    : tItemIndex == GreatPet                     ? PetStat{2160, 2376}
                                                                 : PetStat{1800, 1980});
}

float S03_DATA_OBJECT::GetPetJewelAttackUp(int32_t nPetIndex, int32_t nJewelIndex) const {
    return PetJewel(*this, E_STAT_TYPE::E5_AttackPower, nPetIndex, nJewelIndex);
}

float S03_DATA_OBJECT::GetPetJewelDefenseUp(int32_t nPetIndex, int32_t nJewelIndex) const {
    return PetJewel(*this, E_STAT_TYPE::E6_Defense, nPetIndex, nJewelIndex);
}

float S03_DATA_OBJECT::GetPetJewelLifeUp(int32_t nPetIndex, int32_t nJewelIndex) const {
    return PetJewel(*this, E_STAT_TYPE::E21_C_Stamina, nPetIndex, nJewelIndex);
}

float S03_DATA_OBJECT::GetPetJewelManaUp(int32_t nPetIndex, int32_t nJewelIndex) const {
    return PetJewel(*this, E_STAT_TYPE::E22_C_Mana, nPetIndex, nJewelIndex);
}

// Multiplies jewel bonuses only. The phoenix test comes first, so it wins over the item numbers,
// and an item that is no pet at all gets 1.
float S03_DATA_OBJECT::GetPetOptionScale(int32_t nPetIndex) const {
    if (CompanionRules::Check_PhoenixPet(nPetIndex))
        return 4;
    return nPetIndex == 1012 ? 2 : nPetIndex == GreatPet ? 3 : 1;
}

// Model 16 has this option and the critical damage increase, both of the same size. Models 17 and
// 18 each have a pair of options of their own below.
float S03_DATA_OBJECT::GetPetDamageIncrease(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, AttackPhoenix, tItemIndex, tPetExperience);
}

float S03_DATA_OBJECT::GetPetCriticalDamageIncrease(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, AttackPhoenix, tItemIndex, tPetExperience);
}

float S03_DATA_OBJECT::GetPetCritical(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, CriticalPhoenix, tItemIndex, tPetExperience);
}

float S03_DATA_OBJECT::GetPetCriticalDecrease(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, CriticalPhoenix, tItemIndex, tPetExperience);
}

float S03_DATA_OBJECT::GetPetDamageDecrease(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, DefensePhoenix, tItemIndex, tPetExperience);
}

float S03_DATA_OBJECT::GetPetCriticalDamageDecrease(int32_t tItemIndex, int32_t tPetExperience) const {
    return PhoenixOption(*this, DefensePhoenix, tItemIndex, tPetExperience);
}
