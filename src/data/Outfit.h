#pragma once

#include "data/CombatStat.h"

#include <array>
#include <map>

/// All that a character wears, looked up once, and what it adds to combat stats. Stats are floats that depend on
/// the order of their additions, so each operation takes what there is so far and gives it with its own part added.
///
/// An item counts from one level below its own. What is worn at the wrists counts apart from the rest.
class Outfit {
public:
    /// The character must outlive it.
    Outfit(const S03_DATA_OBJECT& data, const G_AVATAR_INFO& avatar);

    const S03_DATA_OBJECT& data;
    const G_AVATAR_INFO& avatar;

    const ITEM_FACTOR& Item(int32_t slot) const { return *worn[size_t(slot)].item; }
    int32_t SetBonus(E_STAT_TYPE stat) const;

    /// The primary value of all items in these slots, the wrists included.
    int32_t PrimaryOfItems(const PrimaryStat& stat, int32_t first, int32_t last) const;
    int32_t PrimaryOfWeaponCostume(const PrimaryStat& stat) const;

    /// Slots 0 to 15, with their upgrades: all of them for the whole stat.
    float AddItems(float value, const CombatStat& stat, bool whole = false) const;
    /// The critical options of a pet's jewel.
    float AddPetOptions(float value) const;
    /// The jewels in slots 0 to 15.
    float AddJewels(float value, const CombatStat& stat, float parts = 1) const;
    float AddCap(float value, const CombatStat& stat) const;
    /// The grade of the whole sin set, and the costume.
    float AddSinSetAndCostume(float value, const CombatStat& stat) const;
    float AddWristItems(float value, const CombatStat& stat) const;
    /// Slots from 16 on.
    float AddLaterItems(float value, const CombatStat& stat, int32_t first, int32_t last) const;
    float AddWeaponCostume(float value, const CombatStat& stat) const;
    float AddSiegeCostume(float value, const CombatStat& stat) const; // of the current character, whoever wears this
    float AddSetBonus(float value, const CombatStat& stat) const;

    /// What a soul animal makes of so much of a stat.
    float AnimalPart(float value, const CombatStat& stat) const;
    /// The piece of the animal's equipment that raises the stat itself.
    float AddAnimalGear(float value, const CombatStat& stat) const;
    /// Points that the animal adds whatever the character has.
    float AddAnimalFixed(float value, const CombatStat& stat) const;

private:
    struct Worn {
        const ITEM_FACTOR* item = nullptr;
        const ITEM_DATA* data = nullptr;
        bool fits = false;  // the character's level admits it
        bool wrist = false; // and is not counted with the others
        bool Counts() const { return fits && !wrist; }
    };
    float AddUpgrades(float value, const CombatStat& stat, CombatStat::Upgrades upgrades, const Worn& worn,
                      bool whole) const;

    std::array<Worn, 38> worn;
    std::array<const ITEM_DATA*, 5> weaponCostume; // what its sockets hold
    std::map<E_STAT_TYPE, int32_t> setBonuses;
};
