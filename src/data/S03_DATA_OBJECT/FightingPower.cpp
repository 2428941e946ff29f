/*
 * Sums up a character's points and gear into one number. GET_CHARACTER_FIGHTING_POWER builds a
 * short-lived FightingPower, whose Total starts from the character's own points, adds four primary
 * stats and nine combat stats, and puts the jewels on top. The two Of overloads do the work per
 * stat by passing requests to Outfit, and both depend on the two switches read in the constructor.
 */
#include "data/Outfit.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"

using namespace engine;
using Slot = S15_GAME_DEF;

namespace {

constexpr int32_t LaterSlots = 200002; // the switch that opens the slots behind the earrings

/// All points that a character has, whether they are spent or not.
int32_t OwnPoints(const G_AVATAR_INFO& avatar) {
    // Moving a point from mStatPoint to mVitality changes nothing: 5 + 10 and 4 + 11 both give 15.
    return avatar.mStatPoint + avatar.mVitality + avatar.mKi + avatar.mStrength + avatar.mWisdom + avatar.mLifePotion +
           avatar.mManaPotion + avatar.mStrengthPotion + avatar.mWisdomPotion + avatar.mDrugStatPoint +
           avatar.mDrugStatVitality + avatar.mDrugStatKi + avatar.mDrugStatStrength + avatar.mDrugStatWisdom;
}

/// Adds up what equipment and companions give: neither levels, points, potions nor buffs.
class FightingPower {
public:
    FightingPower(const S03_DATA_OBJECT& data, const G_AVATAR_INFO& avatar)
        : outfit(data, avatar), laterSlots(data.GET_CONTENTS_ACTIVE_DATA(LaterSlots)),
          weaponCostume(Contents().OpenWeaponCostumeAddStat) {}

    int32_t Total() const {
        int32_t total = OwnPoints(outfit.avatar);
        for (const PrimaryStat* stat :
             {&PrimaryStat::Vitality, &PrimaryStat::Ki, &PrimaryStat::Strength, &PrimaryStat::Wisdom})
            total += Of(*stat);
        // Jewels stay a float across all nine stats and are converted once at the end, so their
        // fractions add up. Each stat's own value is converted before it joins the total.
        float jewels = 0;
        for (const CombatStat* stat :
             {&CombatStat::Life, &CombatStat::Mana, &CombatStat::AttackPower, &CombatStat::DefensePower,
              &CombatStat::AttackSuccess, &CombatStat::AttackBlock, &CombatStat::ElementAttackPower,
              &CombatStat::ElementDefensePower, &CombatStat::Critical}) {
            total += ToInt(Of(*stat));
            jewels = outfit.AddJewels(jewels, *stat, stat->tenths);
        }
        return total + ToInt(jewels);
    }

private:
    int32_t Of(const PrimaryStat& stat) const {
        const int32_t last = laterSlots ? Slot::EQUIP_SLOT_37_TECHNIQUE_PARTS_05 : Slot::EQUIP_SLOT_17_EARRING_02;
        return outfit.PrimaryOfItems(stat, Slot::EQUIP_SLOT_00_PET, last) +
               (weaponCostume ? outfit.PrimaryOfWeaponCostume(stat) : 0) + outfit.SetBonus(stat.set);
    }

    // The value is handed from step to step, and each step may build on what it receives, so keep
    // the order. AnimalPart returns just the share to add, hence the +=; the Add methods return
    // the new value.
    float Of(const CombatStat& stat) const {
        float value = outfit.AddItems(stat.start, stat);
        // Compares addresses, not contents: it works because Total passes the shared stat objects
        // themselves. A copy of Critical would miss the pet options.
        if (&stat == &CombatStat::Critical)
            value = outfit.AddPetOptions(value);
        value = outfit.AddCap(value, stat);
        value = outfit.AddSinSetAndCostume(value, stat);
        value += outfit.AnimalPart(value, stat);
        value = outfit.AddAnimalGear(value, stat);
        // A stat without a pet function skips the siege costume too, and takes the fixed animal
        // values before the wrist items instead of after them.
        if (stat.pet) {
            value = AddPet(value, stat);
            value = outfit.AddWristItems(value, stat);
            value = outfit.AddSiegeCostume(value, stat);
            value = outfit.AddAnimalFixed(value, stat);
        } else {
            value = outfit.AddAnimalFixed(value, stat);
            value = outfit.AddWristItems(value, stat);
        }
        value = outfit.AddSetBonus(value, stat);

        if (laterSlots)
            value = outfit.AddLaterItems(value, stat, Slot::EQUIP_SLOT_18_UNDEFINE_01,
                                         Slot::EQUIP_SLOT_37_TECHNIQUE_PARTS_05);
        // The earrings are added with the switch on or off; only slots 18 to 37 depend on it.
        value = outfit.AddLaterItems(value, stat, Slot::EQUIP_SLOT_16_EARRING_01, Slot::EQUIP_SLOT_17_EARRING_02);
        return weaponCostume ? outfit.AddWeaponCostume(value, stat) : value;
    }

    /// Unlike in the stat itself, all that it gives counts.
    float AddPet(float value, const CombatStat& stat) const {
        const ITEM_FACTOR& pet = outfit.Item(Slot::EQUIP_SLOT_00_PET);
        // The stat holds pointers to the lookup methods. Only pet is tested by the caller, so a
        // stat that sets pet must set petJewel as well.
        value += (outfit.data.*stat.pet)(pet.mIndex, pet.mExperience);
        return value + (outfit.data.*stat.petJewel)(pet.mIndex, pet.mSocketInfo[0]);
    }

    const Outfit outfit;
    const bool laterSlots, weaponCostume;
};

} // namespace

int32_t S03_DATA_OBJECT::GET_CHARACTER_FIGHTING_POWER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                      const G_OBJECT_FOR_AVATAR&) const {
    return FightingPower(*this, tG_AVATAR_INFO).Total();
}
