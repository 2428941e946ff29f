/*
 * Works out which kinds of ability an item has and what each is worth. The FindValidAbilitiesIndex
 * functions fill a list of kinds from the item's data, its jewels or its pet bonuses, and the
 * FindValidAbilitiesValue functions turn a single kind into a number. Both sides use one table
 * that ties each plain stat to a field of ITEM_DATA, so a stat added there is listed and valued
 * alike. Tiers, skills, pet jewel options and earring stats are not in that table and have paths
 * of their own. Two further functions tell how many jewels an item takes and whether a cap carries
 * stats.
 */
#include "rules/ItemAbilities.h"

#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "core/ITEM_DEF.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CastleSiege.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"

using namespace engine;
using enum E_STAT_TYPE;

namespace {

// Given to the pet lookups in place of the pet's own state, so the kinds listed do not change with
// how far this pet has come.
constexpr int32_t GrownPet = 1000000;

// The pointer to a member lets one loop read whichever stat it needs from an item's row.
struct Stat {
    E_STAT_TYPE kind;
    int32_t ITEM_DATA::*value;
};
/// In the order of their rows.
constexpr Stat Stats[] = {
    {E1_Stat_Helth, &ITEM_DATA::mVitality},
    {E21_C_Stamina, &ITEM_DATA::mStamina},
    {E2_Stat_Ki, &ITEM_DATA::mKi},
    {E22_C_Mana, &ITEM_DATA::mMana},
    {E3_Stat_Power, &ITEM_DATA::mStrength},
    {E4_Stat_Agility, &ITEM_DATA::mWisdom},
    {E5_AttackPower, &ITEM_DATA::mAttackPower},
    {E6_Defense, &ITEM_DATA::mDefensePower},
    {E7_AttackSuccess, &ITEM_DATA::mAttackSuccess},
    {E8_Evasion, &ITEM_DATA::mAttackBlock},
    {E9_ElementalPower, &ITEM_DATA::mElementAttackPower},
    {E10_ElementalDefense, &ITEM_DATA::mElementDefensePower},
    {E11_Critical, &ITEM_DATA::mCritical},
    {E25_StunIncrease, &ITEM_DATA::mStunIncrease},
    {E26_StunDecrease, &ITEM_DATA::mStunDecrease},
    {E27_CriticalDecrease, &ITEM_DATA::mCriticalDecrease},
    {E28_CriticalDamageIncrease, &ITEM_DATA::mCriticalDamageIncrease},
    {E29_CriticalDamageDecrease, &ITEM_DATA::mCriticalDamageDecrease},
    {E30_DamageIncrease, &ITEM_DATA::mDamageIncrease},
    {E31_DamageDecrease, &ITEM_DATA::mDamageDecrease},
    {E32_ElementIncrease, &ITEM_DATA::mElementIncrease},
    {E33_MoveSpeed, &ITEM_DATA::mMoveSpeed},
};

/// Of a jewel's stats, the first of these counts.
constexpr E_STAT_TYPE JewelKinds[] = {
    E1_Stat_Helth, E2_Stat_Ki,       E3_Stat_Power, E4_Stat_Agility,   E5_AttackPower,
    E6_Defense,    E7_AttackSuccess, E8_Evasion,    E9_ElementalPower, E10_ElementalDefense,
    E11_Critical,  E21_C_Stamina,    E22_C_Mana,
};

// Each of these needs a case in NextTier. A kind without one would get -1 there and never be
// listed.
constexpr E_STAT_TYPE Announcements[] = {
    E35_Pass_AttackPower,    E36_Pass_Defense,          E37_Pass_AttackSuccess, E38_Pass_Evasion,
    E39_Pass_ElementalPower, E40_Pass_ElementalDefense, E41_Pass_Stamina,
};

// Earrings keep these values in a table of their own, so they need a different member pointer type
// from Stat.
struct FightStat {
    E_STAT_TYPE kind;
    int32_t ITEM_EARRING_INFO_DATA::*value;
};
constexpr FightStat EarringStats[] = {
    {E46_PVP_AttackPower, &ITEM_EARRING_INFO_DATA::mAddDamagePVP},
    {E47_PVP_AttackPower_per, &ITEM_EARRING_INFO_DATA::mAddDamagePVP_Per},
    {E48_PVE_AttackPower, &ITEM_EARRING_INFO_DATA::mAddDamagePVE},
    {E49_PVE_AttackPower_per, &ITEM_EARRING_INFO_DATA::mAddDamagePVE_Per},
    {E50_PVP_Defense, &ITEM_EARRING_INFO_DATA::mAddDamageDefensePVP},
    {E51_PVP_Defense_per, &ITEM_EARRING_INFO_DATA::mAddDamageDefensePVP_Per},
    {E52_PVE_Defense, &ITEM_EARRING_INFO_DATA::mAddDamageDefensePVE},
    {E53_PVE_Defense_per, &ITEM_EARRING_INFO_DATA::mAddDamageDefensePVE_Per},
};

bool IsType(const ITEM_DATA& item, E_ITEM_TYPE type) {
    return item.mTypeInfo[1] == int32_t(type);
}

/// Dark stones raise attack power in a way of their own.
E_STAT_TYPE OwnKind(const ITEM_DATA& item, E_STAT_TYPE kind) {
    return kind == E5_AttackPower && IsType(item, E_ITEM_TYPE::E_46_JEWEL_DARKSTONE) ? E24_J_ExtraAttackPower : kind;
}

/// Null for what is no plain stat.
const Stat* FindStat(E_STAT_TYPE kind) {
    // Both attack power kinds read the same field, so the dark stone kind is looked up as the
    // plain one. Without this it would give null, and the jewel value lookup uses the result
    // unchecked.
    const Stat* found = std::ranges::find(Stats, kind == E24_J_ExtraAttackPower ? E5_AttackPower : kind, &Stat::kind);
    return found == std::end(Stats) ? nullptr : found;
}

int32_t EarringValue(E_STAT_TYPE kind, int32_t item) {
    const FightStat* found = std::ranges::find(EarringStats, kind, &FightStat::kind);
    const ITEM_EARRING_INFO_DATA* earring = Data().mITEM_EARRING_INFO.Find(item);
    // All three must hold before the field is read: a known kind, a row for the item, and the
    // earring type. The -1 stays distinct from an earring whose value is 0.
    if (found == std::end(EarringStats) || !earring || !IsType(Data().GET_ITEM_DATA(item), E_ITEM_TYPE::E_52_EARRING))
        return -1;
    return earring->*found->value;
}

// Jewels often raise a kind that the item or another jewel already has, and each kind gets one
// row.
void AddOnce(UtilitySetting::Abilities& abilities, E_STAT_TYPE kind) {
    if (std::ranges::find(abilities, kind) == abilities.end())
        abilities.push_back(kind);
}

} // namespace

int32_t UtilitySetting::NextTier(E_STAT_TYPE announcement, int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                 int32_t& nextPower, int32_t mSocket4) {
    const S03_DATA_OBJECT& data = Data();
    switch (announcement) {
    case E35_Pass_AttackPower:
        return data.GET_ATTACK_POWER_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E36_Pass_Defense:
        return data.GET_DEFENSE_POWER_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E37_Pass_AttackSuccess:
        return data.GET_ATTACK_SUCCESS_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E38_Pass_Evasion:
        return data.GET_ATTACK_BLOCK_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E39_Pass_ElementalPower:
        return data.GET_ELEMENT_ATTACK_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E40_Pass_ElementalDefense:
        return data.GET_ELEMENT_DEFENSE_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    case E41_Pass_Stamina:
        return data.GET_STAMINA_POWER_SET_LEVEL(itemIndex, improve, nextLimit, nextPower, mSocket4);
    default:
        // Both outputs are set here too, so a caller does not go on with old values after an
        // unknown kind.
        nextLimit = nextPower = -1;
        return -1;
    }
}

void UtilitySetting::FindValidAbilitiesIndex(Abilities& abilities, int32_t currItemIndex, int32_t improve,
                                             bool showSin3Oprion, int32_t mSocket4) {
    abilities.clear();
    // Kept as a lambda because it may run twice, for the item and then for another one. The order
    // of the pushes is the order of the rows: plain stats, tiers, then skills.
    const auto add = [&](int32_t number) {
        const ITEM_DATA& item = Data().GET_ITEM_DATA(number);
        for (const Stat& stat : Stats)
            if (item.*stat.value > 0)
                abilities.push_back(OwnKind(item, stat.kind));
        for (E_STAT_TYPE announcement : Announcements) {
            // Reset for each kind, so the result of one lookup cannot leak into the next. A tier
            // is listed only if the lookup returns 0 or more and its power is not 0.
            int32_t limit = -1, power = -1;
            if (showSin3Oprion && NextTier(announcement, number, improve, limit, power, mSocket4) >= 0 && power != 0)
                abilities.push_back(announcement);
        }
        if (item.mSkillAddLevel[1] > 0)
            abilities.push_back(E42_Skill_Craft);
        if (item.mSkillOptionDesc > 0)
            abilities.push_back(E43_Skill_Option_Desc);
    };
    // The second pass runs only when this one found nothing, so it cannot double a row.
    add(currItemIndex);
    // A weapon costume can do what the weapon can from which it is made.
    if (abilities.empty() && IsWeaponCostumeEquipment(currItemIndex))
        add(Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(currItemIndex));
}

void UtilitySetting::FindValidAbilitiesIndex_WithJewel(Abilities& abilities, const ITEM_FACTOR& itemFactor,
                                                       int32_t addJewelId) {
    // This call clears the list, so it has to come before the jewels are added. Socket 4 goes
    // along as the extra argument of the tier lookups. Kinds that only jewels bring end up after
    // the item's own rows.
    FindValidAbilitiesIndex(abilities, itemFactor.mIndex, itemFactor.mImprove, true, itemFactor.mSocketInfo[4]);
    for (int i = 0; i < S15_GAME_DEF::EQUIPMENT_MAX_SOCKET; ++i)
        if (itemFactor.mSocketInfo[i] != 0)
            AddOnce(abilities, GetFindJewelStat(itemFactor.mSocketInfo[i]));
    if (addJewelId != 0)
        AddOnce(abilities, GetFindJewelStat(addJewelId));
}

void UtilitySetting::FindValidAbilitiesIndexForPet(Abilities& abilities, const ITEM_FACTOR& itemInfo,
                                                   const Array<int32_t>& jewelSocketInfo) {
    abilities.clear();
    const int32_t pet = itemInfo.mIndex, jewel = itemInfo.mSocketInfo[0];
    const S03_DATA_OBJECT& data = Data();
    // The pet's bonus and its jewel's are added together, so a kind is listed even if only the
    // jewel gives it.
    if (data.GetPetAttackPowerUp(pet, GrownPet) + data.GetPetJewelAttackUp(pet, jewel) > 0)
        abilities.push_back(E5_AttackPower);
    if (data.GetPetDefensePowerUp(pet, GrownPet) + data.GetPetJewelDefenseUp(pet, jewel) > 0)
        abilities.push_back(E6_Defense);
    if (data.GetPetLifeUp(pet, GrownPet) + data.GetPetJewelLifeUp(pet, jewel) > 0)
        abilities.push_back(E12_A_C_Stamina);
    if (data.GetPetManaUp(pet, GrownPet) + data.GetPetJewelManaUp(pet, jewel) > 0)
        abilities.push_back(E13_A_C_Mana);
    // The first entry of the array is taken as the jewel's item index; the options follow from
    // entry 1.
    if (jewelSocketInfo)
        FindValidAddAbilitiesIndex_withPetJewel(abilities, jewelSocketInfo[0], jewelSocketInfo);
}

void UtilitySetting::FindValidAddAbilitiesIndex_withPetJewel(Abilities& abilities, int32_t currItemIndex,
                                                             const Array<int32_t>& mSocket) {
    // Appends without clearing, as the pet's own rows are already in the list. Other jewels have
    // no such options.
    if (currItemIndex != S15_GAME_DEF::PetJewel || !mSocket)
        return;
    // Entries 2 and 4 hold the values of the two options, and entries 1 and 3 the codes from which
    // their names are chosen. Each option is tested alone, so the second can appear without the
    // first.
    if (mSocket[2] > 0)
        abilities.push_back(E44_Skill_First_Add_Option_Pet_Jwel);
    if (mSocket[4] > 0)
        abilities.push_back(E45_Skill_Second_Add_Option_Pet_Jwel);
}

E_STAT_TYPE UtilitySetting::GetFindJewelStat(int32_t jewelIndex) {
    const ITEM_DATA& jewel = Data().GET_ITEM_DATA(jewelIndex);
    // The order of JewelKinds decides: a jewel with both vitality and critical counts as
    // E1_Stat_Helth. Each kind in that list must also be in Stats, since the result of FindStat is
    // used unchecked.
    for (E_STAT_TYPE kind : JewelKinds)
        if (jewel.*FindStat(kind)->value > 0)
            return OwnKind(jewel, kind);
    return E_None;
}

int32_t UtilitySetting::FindValidAbilitiesValue(E_STAT_TYPE type, int32_t currItemIndex,
                                                const Array<int32_t>& mSockets) {
    // A plain stat returns its field even when that is 0; -1 is left for kinds without a value
    // here.
    if (const Stat* stat = FindStat(type))
        return Data().GET_ITEM_DATA(currItemIndex).*stat->value;
    switch (type) {
    case E12_A_C_Stamina:
        // The siege costume's bonus is a fixed constant, not a field of its row.
        return Is_SiegeCostumeItemIndex(currItemIndex) ? SIEGE_COSTUME_APPEND_LIFT_VALUE : -1;
    case E42_Skill_Craft:
        return Data().GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(currItemIndex);
    case E43_Skill_Option_Desc:
        return Data().GET_SKILL_CRITICAL_WITH_ITEM_DATA(currItemIndex);
    case E44_Skill_First_Add_Option_Pet_Jwel:
        return mSockets ? mSockets[2] : -1;
    case E45_Skill_Second_Add_Option_Pet_Jwel:
        return mSockets ? mSockets[4] : -1;
    default:
        // Tier announcements end up here as well and get -1; their numbers are put into the text
        // by FindValidAbilitiesName.
        return EarringValue(type, currItemIndex);
    }
}

float UtilitySetting::FindValidAbilitiesValue_Jewel(E_STAT_TYPE type, int32_t currItemIndex) {
    const ITEM_DATA& jewel = Data().GET_ITEM_DATA(currItemIndex);
    // Critical is stored in tenths, so 25 gives 2.5. FindValidAbilitiesValue returns the stored
    // 25.
    if (type == E11_Critical)
        return float(jewel.mCritical) / 10;
    // These two kinds are not in Stats, so they must be answered before the lookup below.
    if (type == E12_A_C_Stamina || type == E13_A_C_Mana) // as pets have them
        return float(type == E12_A_C_Stamina ? jewel.mStamina : jewel.mMana);
    // Guards the unchecked FindStat below: a kind outside the jewel list gives -1. A listed kind
    // that this jewel lacks gives 0.
    const bool grants = type == E24_J_ExtraAttackPower || std::ranges::find(JewelKinds, type) != std::end(JewelKinds);
    return grants ? float(jewel.*FindStat(type)->value) : -1;
}

int32_t UtilitySetting::GET_JEWEL_INSTALL_LIMIT(int32_t itemIndex) {
    const ITEM_DATA& item = Data().GET_ITEM_DATA(itemIndex);
    const int32_t grade = item.mTypeInfo[0];
    const WornAs worn = HowWorn(itemIndex);
    // Answered before the grade is tested, so soul animals get 3 sockets at whatever grade.
    if (worn == WornAs::SoulAnimal)
        return 3;
    if (grade != 3 && grade != 4)
        return 0;
    // Pets get their one socket only while contents entry 403 is active, and still need grade 3 or
    // 4.
    if (worn == WornAs::Pet)
        return Data().GET_CONTENTS_ACTIVE_DATA(403) ? 1 : 0;
    if (!Check_IsEquipmentItem(itemIndex))
        return 0;
    const std::vector<int32_t>& scales = JewelSockets(itemIndex).mScales;
    // The first scale is the limit, and an item without scales takes no jewels.
    return scales.empty() ? 0 : scales[0];
}

bool UtilitySetting::Check_StatHaveCap(const ITEM_FACTOR& iteminfo) {
    // A cap with this 3D number counts even when the upgrade check turns it down.
    return HowWorn(iteminfo.mIndex) == WornAs::Cap &&
           (Check_CanCapUpgradeItem(iteminfo) ||
            Data().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(iteminfo.mIndex) == ITEM_DEF::ITEM_CAP_UJA_3D_NUM_51);
}
