/*
 * Looks up the table row of each thing a character wears once, then turns those rows into parts of
 * its stats. The constructor fills the caches that the other methods read: the rows with their
 * level and wrist tests, the weapon costume's sockets and the set bonuses. Nothing refreshes them,
 * so a changed level or item needs a new Outfit. A caller hands a running float from one Add
 * method to the next; the order matters for rounding, and because the sin set may multiply what
 * came before.
 */
#include "data/Outfit.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemAbilityRows.h"
#include "rules/SinItems.h"

using Slot = S15_GAME_DEF;
using Upgrades = CombatStat::Upgrades;

namespace {

constexpr int32_t CriticalOption = 9999;

// Both are indexed by the grade of the sin set. Place 0 stands for no set and changes nothing: a
// factor of 1, an addition of 0.
constexpr float SinSetFactors[] = {1, 1.05f, 1.07f, 1.09f, 1.11f, 1.15f};
constexpr float SinSetCriticals[] = {0, 1, 1.5f, 2, 5, 7.5f};

} // namespace

Outfit::Outfit(const S03_DATA_OBJECT& data, const G_AVATAR_INFO& avatar) : data(data), avatar(avatar) {
    for (int32_t slot = 0; slot < int32_t(worn.size()); ++slot) {
        const ITEM_FACTOR& item = slot < Slot::SlotCount ? avatar.mEquipInfo[slot] //
                                                         : avatar.mEquipInfo_2[slot - Slot::SlotCount];
        const ITEM_DATA& row = data.GET_ITEM_DATA(item.mIndex);
        // A character may be one level short: a row of level 50 fits from level 49.
        worn[size_t(slot)] = {&item, &row, avatar.mLevel >= row.mLevel - 1,
                              UtilitySetting::IsWristType(row.mTypeInfo[1])};
    }

    const ITEM_FACTOR& costume = Item(Slot::EQUIP_SLOT_19_WEAPON_COSTUME);
    // Without a weapon costume no socket is open. A closed one looks up item 0 below, so every
    // pointer is set and the sums need no null test.
    const int32_t open = costume.mIndex >= 1 ? Contents().WeaponCostumeSoketCount : 0;
    for (int32_t socket = 0; socket < int32_t(weaponCostume.size()); ++socket)
        weaponCostume[size_t(socket)] = &data.GET_ITEM_DATA(socket < open ? costume.mSocketInfo[socket] : 0);

    setBonuses = AVATAR_EXTENSIONS::Get_AvatarTotalSetStatInfo(avatar);
}

int32_t Outfit::SetBonus(E_STAT_TYPE stat) const {
    const auto found = setBonuses.find(stat);
    return found == setBonuses.end() ? 0 : found->second;
}

int32_t Outfit::PrimaryOfItems(const PrimaryStat& stat, int32_t first, int32_t last) const {
    int32_t sum = 0;
    for (int32_t slot = first; slot <= last; ++slot)
        if (const Worn& item = worn[size_t(slot)]; item.fits)
            sum += item.data->*stat.item;
    return sum;
}

int32_t Outfit::PrimaryOfWeaponCostume(const PrimaryStat& stat) const {
    int32_t sum = 0;
    for (const ITEM_DATA* socket : weaponCostume)
        sum += socket->*stat.item;
    return sum;
}

float Outfit::AddItems(float value, const CombatStat& stat, bool whole) const {
    for (int32_t slot = 0; slot < Slot::SlotCount; ++slot) {
        const Worn& item = worn[size_t(slot)];
        if (!item.Counts())
            continue;
        value += float(item.data->*stat.item);
        // Upgrades go in right after the item's own value and before the next slot, which fixes
        // the order of the float additions.
        for (const CombatStat::UpgradedSlot& upgraded : stat.upgradedSlots)
            if (upgraded.slot == slot)
                value = AddUpgrades(value, stat, upgraded.upgrades, item, whole);
    }
    return value;
}

float Outfit::AddUpgrades(float value, const CombatStat& stat, Upgrades upgrades, const Worn& worn, bool whole) const {
    const ITEM_FACTOR& item = *worn.item;
    const bool melts = upgrades != Upgrades::ImprovingFromThirdStep;
    // For these items the amounts come ready from UtilitySetting, so neither upgradeParts nor the
    // tiers below apply.
    if (UtilitySetting::Check_4SinItem(item) || UtilitySetting::Check_7SinItem(item)) {
        value += float(UtilitySetting::Get_4SinItemImprovedValue(stat.upgrade, item));
        return melts ? value + float(UtilitySetting::Get_4SinItemMeltValue(stat.upgrade, item)) : value;
    }

    const bool third = UtilitySetting::Check_3SinItem(item);
    // FromTables gives nothing to the items that are left. The two kinds that begin at the third
    // step give only to those that pass Check_3SinItem.
    if (upgrades == Upgrades::FromTables || (!third && (upgrades == Upgrades::FromThirdStep || !melts)))
        return value;
    const float own = float(worn.data->*stat.item);
    // Each improvement is worth a part of the row's own value: if that part were 0.02, 10
    // improvements of an item with 200 would add 10 * 0.02 * 200 = 40.
    value += float(item.mImprove) * stat.upgradeParts.improving * own;
    if (!melts)
        return value;
    value += float(item.mMelt) * stat.upgradeParts.melting * own;
    // AllButTiers holds back the fixed bonus along with the tiers, unless the caller asks for the
    // whole stat.
    if (!third || (upgrades == Upgrades::AllButTiers && !whole))
        return value;
    return value + float((data.*stat.tiers)(item)) + float((data.*stat.fixed)(item));
}

float Outfit::AddPetOptions(float value) const {
    const Worn& pet = worn[Slot::EQUIP_SLOT_00_PET];
    const auto& sockets = pet.item->mSocketInfo;
    if (!pet.Counts() || sockets[0] != S15_GAME_DEF::PetJewel)
        return value;
    // Sockets 1 and 3 name an option, 2 and 4 hold its value: PetJewel, 9999, 5, 9999, 3 adds 8.
    for (int option : {1, 3})
        if (sockets[option] == CriticalOption)
            value += float(sockets[option + 1]);
    return value;
}

float Outfit::AddJewels(float value, const CombatStat& stat, float parts) const {
    for (int32_t slot = 0; slot < Slot::SlotCount; ++slot) {
        const Worn& item = worn[size_t(slot)];
        const auto& sockets = item.item->mSocketInfo;
        // AddPetOptions reads these sockets as options and values, so for Critical they must not
        // be looked up as jewels too. The stat is known by its address: a copy of
        // CombatStat::Critical would not match.
        const bool petOptions =
            &stat == &CombatStat::Critical && slot == Slot::EQUIP_SLOT_00_PET && sockets[0] == S15_GAME_DEF::PetJewel;
        if (!item.Counts() || petOptions)
            continue;
        for (int socket = 0; socket < Slot::EQUIPMENT_MAX_SOCKET; ++socket) {
            const ITEM_DATA& jewel = data.GET_ITEM_DATA(sockets[socket]);
            const E_ITEM_TYPE type{jewel.mTypeInfo[1]};
            const bool counts = type == stat.jewel || type == stat.secondJewel;
            if (counts && !UtilitySetting::Check_StatHaveCap(*item.item)) // whose sockets hold its changes
                value += float(jewel.*stat.item) / parts;
        }
    }
    return value;
}

float Outfit::AddCap(float value, const CombatStat& stat) const {
    return value + data.GetCapSocketStat(Item(Slot::EQUIP_SLOT_10_DECO_1), stat.cap);
}

float Outfit::AddSinSetAndCostume(float value, const CombatStat& stat) const {
    const int32_t set = stat.sinSet == CombatStat::SinSet::Nothing ? 0 : data.GetSinItemSetState(avatar);
    const size_t grade = set >= 1 && set <= 5 ? size_t(set) : 0;
    // The factor takes in all of value so far, but not the costume options that follow: at grade
    // 3, 1000 becomes 1090 before they are added.
    if (stat.sinSet == CombatStat::SinSet::Multiplies)
        value *= SinSetFactors[grade];

    const ITEM_FACTOR& costume = Item(Slot::EQUIP_SLOT_09_COSTUME);
    for (E_STAT_TYPE option : {stat.costume, stat.secondCostume})
        value += data.Get_CostumeItemStatistics(option, costume);
    // Kept apart from the loop above: joining the two would change the order of the additions.
    for (E_STAT_TYPE option : {stat.costume, stat.secondCostume})
        value += data.Get_CostumeItemAdditionalStatistics(option, costume);

    return stat.sinSet == CombatStat::SinSet::Adds ? value + SinSetCriticals[grade] : value;
}

float Outfit::AddWristItems(float value, const CombatStat& stat) const {
    for (int32_t slot : {Slot::EQUIP_SLOT_14_EVENT_COSTUME, Slot::EQUIP_SLOT_15_BRACELET})
        if (const Worn& item = worn[size_t(slot)]; item.wrist)
            value += float(item.data->*stat.item);
    return value;
}

float Outfit::AddLaterItems(float value, const CombatStat& stat, int32_t first, int32_t last) const {
    for (int32_t slot = first; slot <= last; ++slot) {
        const Worn& item = worn[size_t(slot)];
        if (!item.Counts())
            continue;
        value += float(item.data->*stat.item);
        if (slot <= Slot::EQUIP_SLOT_17_EARRING_02 && item.item->mImprove >= 1)
            value += float(UtilitySetting::Get_4SinItemImprovedValue(stat.upgrade, *item.item));
    }
    return value;
}

float Outfit::AddWeaponCostume(float value, const CombatStat& stat) const {
    for (const ITEM_DATA* socket : weaponCostume)
        value += float(socket->*stat.item);
    return value;
}

float Outfit::AddSiegeCostume(float value, const CombatStat& stat) const {
    return &stat == &CombatStat::Life && UtilitySetting::Check_EquipedSiegeCostume()
               ? value + UtilitySetting::SIEGE_COSTUME_APPEND_LIFT_VALUE
               : value;
}

float Outfit::AddSetBonus(float value, const CombatStat& stat) const {
    return value + float(SetBonus(stat.set)) * stat.setUnit;
}

// Gives the animal's share alone, not value with the share added. For 1000, with 10 percent and a
// gear set worth 0.05, that is 1000 * (0.1 + 0.05) = 150. A negative animalGear leaves the gear
// set out.
float Outfit::AnimalPart(float value, const CombatStat& stat) const {
    const ITEM_FACTOR& animal = Item(Slot::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (!stat.animalPercent || animal.mIndex == 0)
        return 0;
    const float percent =
        (data.*stat.animalPercent)(animal.mIndex, animal.mImprove, animal.mExperience, animal.mImproveSafeDate);
    return stat.animalGear < 0 ? value * percent * 0.01f
                               : value * (percent * 0.01f + data.GET_ANIMAL_EQUIP_SET_STAT_UP(animal));
}

float Outfit::AddAnimalGear(float value, const CombatStat& stat) const {
    const ITEM_FACTOR& animal = Item(Slot::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (stat.animalGear < 0 || animal.mIndex == 0)
        return value;
    return value + float(data.GET_ITEM_DATA(animal.mSocketInfo[stat.animalGear]).*stat.item);
}

float Outfit::AddAnimalFixed(float value, const CombatStat& stat) const {
    const ITEM_FACTOR& animal = Item(Slot::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (!stat.animalFixed)
        return value;
    // The getter answers -1 for an animal that never gives points; without the max, that would
    // take a point away.
    return value + std::max(0.f, (data.*stat.animalFixed)(animal.mIndex, animal.mImprove, animal.mExperience,
                                                          animal.mImproveSafeDate));
}
