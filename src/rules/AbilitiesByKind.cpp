/*
 * Sorts an item into one kind, lists the stats that it has as rows and turns the value of a row
 * into text. ListAbilities fills the list and AbilityValue then reads one row of it; both ask
 * KindOf anew, so the item has to be the same in both calls. Small tables that pair a stat with a
 * member pointer drive the listing of most kinds, and the value functions look the stat up in them
 * or ask the game data directly. Items without a kind of their own go to the general rules. The
 * last part lists what jewels in sockets raise.
 */
#include "rules/AbilitiesByKind.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CastleSiege.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemAbilityRows.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"

#include <set>

using namespace engine;
using enum E_STAT_TYPE;

namespace {

using UtilitySetting::Abilities;

// Picks the branch in ListAbilities, AbilityValue and HasNoValue. A new kind has to be considered
// in all three: the last two treat what they don't name by a default.
enum class Kind { Costume, SiegeCostume, Animal, Pet, Jewel, AnimalEquip, PetEquip, Bracelet, Cap, Other };

// The first match wins, so the order of the tests is part of the rule. How the item is worn comes
// first, and a costume or companion never reaches the tests by type below.
Kind KindOf(const ITEM_FACTOR& item) {
    const ITEM_DATA& data = Data().GET_ITEM_DATA(item.mIndex);
    switch (UtilitySetting::HowWorn(item.mIndex)) {
    case WornAs::SoulAnimal:
        return Kind::Animal;
    case WornAs::Pet:
        return Kind::Pet;
    case WornAs::Costume:
        return Kind::Costume;
    case WornAs::SiegeCostume:
        return Kind::SiegeCostume;
    default:
        break;
    }
    if (UtilitySetting::Check_Jewel(item.mIndex))
        return Kind::Jewel;
    if (UtilitySetting::IsValidSoulAnimalEquipByType(data.mTypeInfo[1]))
        return Kind::AnimalEquip;
    if (UtilitySetting::Check_CanPetJewelEquipableItem(item.mIndex))
        return Kind::PetEquip;
    if (UtilitySetting::IsWristType(data.mTypeInfo[1]))
        return Kind::Bracelet;
    // This test takes the whole item and not just its index, so two items with the same index can
    // end up in different kinds.
    return UtilitySetting::Check_StatHaveCap(item) ? Kind::Cap : Kind::Other;
}

// Costumes

struct CostumeOption {
    E_STAT_TYPE kind;
    // The second argument is the field of the item that packs the options: mExperience for
    // PlainOptions, mImproveSafeDate for SpecialOptions and ExtraOptions. An entry in the wrong
    // table would be read from the wrong field.
    float (S03_DATA_OBJECT::*level)(int32_t item, int32_t options) const;
};
// The order here is the order of the rows.
constexpr CostumeOption PlainOptions[] = {
    {E5_AttackPower, &S03_DATA_OBJECT::GetCostumeAttackPowerUp},
    {E6_Defense, &S03_DATA_OBJECT::GetCostumeDefensePowerUp},
    {E12_A_C_Stamina, &S03_DATA_OBJECT::GetCostumeLifeUp},
    {E13_A_C_Mana, &S03_DATA_OBJECT::GetCostumeManaUp},
    {E14_A_C_AttackSuccess, &S03_DATA_OBJECT::GetCostumeAttackSuccessUp},
    {E15_A_C_Evasion, &S03_DATA_OBJECT::GetCostumeAttackBlockUp},
    {E16_A_C_ElementalPower, &S03_DATA_OBJECT::GetCostumeElementAttackPowerUp},
    {E17_A_C_ElementalDefense, &S03_DATA_OBJECT::GetCostumeElementDefensePowerUp},
};
constexpr CostumeOption SpecialOptions[] = {
    {E18_C_Critical, &S03_DATA_OBJECT::GetCostumeCritical},
    {E19_C_ExtraDefense, &S03_DATA_OBJECT::GetCostumeAddDefensePowerUp},
};
constexpr CostumeOption ExtraOptions[] = {
    {E30_DamageIncrease, &S03_DATA_OBJECT::GetCostumeDamageIncrease},
    {E31_DamageDecrease, &S03_DATA_OBJECT::GetCostumeDamageDecrease},
    {E28_CriticalDamageIncrease, &S03_DATA_OBJECT::GetCostumeCriticalDamageIncrease},
    {E29_CriticalDamageDecrease, &S03_DATA_OBJECT::GetCostumeCriticalDamageDecrease},
};

/// A strong bonus to life or mana takes two rows, with half of it in each.
bool IsSplit(E_STAT_TYPE kind, const ITEM_FACTOR& costume) {
    // The level decides and not the amount: at exactly 2, ListCostume adds two rows and
    // CostumeValue halves what a row shows. Both have to ask here, or the rows would no longer add
    // up to the bonus.
    const S03_DATA_OBJECT& data = Data();
    return (kind == E12_A_C_Stamina && data.GetCostumeLifeUp(costume.mIndex, costume.mExperience) == 2) ||
           (kind == E13_A_C_Mana && data.GetCostumeManaUp(costume.mIndex, costume.mExperience) == 2);
}

// Tests levels and not amounts: a level above 0 earns a row, and CostumeValue fetches the amount
// later. A costume with attack at level 1 and life at level 2 gets one attack row and then two
// rows of E12_A_C_Stamina.
void ListCostume(Abilities& rows, const ITEM_FACTOR& costume) {
    const S03_DATA_OBJECT& data = Data();
    for (const auto& [kind, level] : PlainOptions)
        if ((data.*level)(costume.mIndex, costume.mExperience) > 0)
            rows.insert(rows.end(), IsSplit(kind, costume) ? 2 : 1, kind);
    for (const auto& [kind, level] : SpecialOptions)
        if ((data.*level)(costume.mIndex, costume.mImproveSafeDate) > 0)
            rows.push_back(kind);
    if (data.GetCostumeStunDefense(costume.mIndex, costume.mImproveSafeDate) > 0)
        rows.push_back(E20_C_StunResist);
    // A siege costume gets this row whatever its options say, so the same stat may already stand
    // further up.
    if (UtilitySetting::Is_SiegeCostumeItemIndex(costume.mIndex))
        rows.push_back(E12_A_C_Stamina);
}

// Both formats bring their own signs and brackets. A bonus of exactly 0 leaves the second part
// out: 12 and 0 give "12", 12 and 3 give "12(+3)".
std::string WithBonus(std::string_view format, std::string_view bonusFormat, float value, float bonus) {
    return Format(format, value) + (bonus == 0 ? "" : Format(bonusFormat, bonus));
}

std::string CostumeValue(const ITEM_FACTOR& costume, E_STAT_TYPE kind) {
    // Halves the value and the addition alike. A split life bonus of 300 with an addition of 50
    // gives "150(+25)" in both of its rows.
    const float share = IsSplit(kind, costume) ? 0.5f : 1;
    const float value = Data().Get_CostumeItemStatistics(kind, costume) * share;
    const float bonus = Data().Get_CostumeItemAdditionalStatistics(kind, costume) * share;
    switch (kind) {
    case E5_AttackPower:
    case E12_A_C_Stamina:
    case E13_A_C_Mana:
    case E14_A_C_AttackSuccess:
    case E15_A_C_Evasion:
    case E16_A_C_ElementalPower:
    case E17_A_C_ElementalDefense:
        return WithBonus("{0:N0}", "(+{0:N0})", value, bonus);
    case E6_Defense:
        // The fraction is cut off before formatting, so 12.7 counts as 12 and is not left to the
        // rounding of the format.
        return WithBonus("{0:N0}", "(+{0:N0})", std::trunc(value), bonus);
    case E18_C_Critical:
        return WithBonus("{0:n1}%", "(+{0:n1}%)", value, bonus);
    case E19_C_ExtraDefense:
        // The bonus is cut before WithBonus compares it with 0, so an addition of 0.4 disappears
        // instead of showing as "(+0)".
        return WithBonus("{0}", "(+{0:N0})", std::trunc(value), std::trunc(bonus));
    case E20_C_StunResist:
        return WithBonus("{0:n1}", "(+{0:n1})", value, bonus);
    // Stats from ExtraOptions end up here and give an empty text; CostumeExtraValue is the one
    // that formats them.
    default:
        return {};
    }
}

// Companions

struct AnimalStat {
    E_STAT_TYPE kind;
    // Returns a percentage; AnimalValue prints it with two decimals and a percent sign.
    float (S03_DATA_OBJECT::*percent)(int32_t item, int32_t stage, int32_t experience, int32_t satiety) const;
};
constexpr AnimalStat AnimalStats[] = {
    {E5_AttackPower, &S03_DATA_OBJECT::GetAnimalAttackPowerUp},
    {E6_Defense, &S03_DATA_OBJECT::GetAnimalDefensePowerUp},
    {E12_A_C_Stamina, &S03_DATA_OBJECT::GetAnimalLifeUp},
    {E13_A_C_Mana, &S03_DATA_OBJECT::GetAnimalManaUp},
    {E14_A_C_AttackSuccess, &S03_DATA_OBJECT::GetAnimalAttackSuccessUp},
    {E15_A_C_Evasion, &S03_DATA_OBJECT::GetAnimalAttackBlockUp},
    {E16_A_C_ElementalPower, &S03_DATA_OBJECT::GetAnimalElementAttackPowerUp},
    {E17_A_C_ElementalDefense, &S03_DATA_OBJECT::GetAnimalElementDefensePowerUp},
};
// Passed as the satiety wherever an animal's stats are asked for, so rows and values don't depend
// on how hungry the animal is at the moment.
constexpr int32_t Fed = 1;

// Asks with an experience of 1 instead of the animal's own, so the rows follow from its index and
// stage alone. AnimalValue uses the real experience.
void ListAnimal(Abilities& rows, const ITEM_FACTOR& animal) {
    for (const auto& [kind, percent] : AnimalStats)
        if ((Data().*percent)(animal.mIndex, animal.mImprove, 1, Fed) > 0)
            rows.push_back(kind);
}

// Shows the percentage and, in brackets, the fixed points that come with it. A stat that is not in
// AnimalStats gives an empty text.
std::string AnimalValue(const ITEM_FACTOR& animal, E_STAT_TYPE kind) {
    const AnimalStat* stat = std::ranges::find(AnimalStats, kind, &AnimalStat::kind);
    if (stat == std::end(AnimalStats))
        return {};
    // A negative result means that there are no points to show and drops the brackets; 0 is still
    // shown, as "(+0)".
    const int32_t points =
        UtilitySetting::GetFixedAnimalStatValue(kind, animal.mIndex, animal.mImprove, animal.mExperience, Fed);
    return Format("{0:n2}%", (Data().*stat->percent)(animal.mIndex, animal.mImprove, animal.mExperience, Fed)) +
           (points < 0 ? "" : Format("(+{0:n0})", points));
}

// The two functions measure different things: `points` is what the pet has by its own experience,
// `ofJewel` what a given jewel adds to that pet. PetValue needs just the first, PetValueWithJewel
// both.
struct PetStat {
    E_STAT_TYPE kind;
    float (S03_DATA_OBJECT::*points)(int32_t item, int32_t experience) const;
    float (S03_DATA_OBJECT::*ofJewel)(int32_t item, int32_t jewel) const;
};
constexpr PetStat PetStats[] = {
    {E5_AttackPower, &S03_DATA_OBJECT::GetPetAttackPowerUp, &S03_DATA_OBJECT::GetPetJewelAttackUp},
    {E6_Defense, &S03_DATA_OBJECT::GetPetDefensePowerUp, &S03_DATA_OBJECT::GetPetJewelDefenseUp},
    {E12_A_C_Stamina, &S03_DATA_OBJECT::GetPetLifeUp, &S03_DATA_OBJECT::GetPetJewelLifeUp},
    {E13_A_C_Mana, &S03_DATA_OBJECT::GetPetManaUp, &S03_DATA_OBJECT::GetPetJewelManaUp},
};

void ListPet(Abilities& rows, const ITEM_FACTOR& pet) {
    // Stands in for the pet's own experience, so a young pet already lists the stats that it is
    // still going to gain. PetValue reads the real experience and may show 0 in such a row.
    constexpr int32_t grown = 1000000;
    for (const auto& [kind, points, ofJewel] : PetStats)
        if ((Data().*points)(pet.mIndex, grown) > 0)
            rows.push_back(kind);
}

// The cast drops the fraction: 120.9 points show as "120". Rows that ListAbilities appended from
// the pet's jewel and that are not in PetStats give an empty text here.
std::string PetValue(const ITEM_FACTOR& pet, E_STAT_TYPE kind) {
    const PetStat* stat = std::ranges::find(PetStats, kind, &PetStat::kind);
    return stat == std::end(PetStats) ? ""
                                      : std::to_string(int32_t((Data().*stat->points)(pet.mIndex, pet.mExperience)));
}

// What has its stats in the table of items

struct TableStat {
    E_STAT_TYPE kind;
    int32_t ITEM_DATA::*value;
    // Needed where one field means different stats: mAttackPower is E5_AttackPower in a red jewel
    // and E24_J_ExtraAttackPower in a darkstone. Without the type, either jewel would list both.
    E_ITEM_TYPE of = E_ITEM_TYPE::E_NONE; // only jewels of this type; none for all
};
using enum E_ITEM_TYPE;
constexpr TableStat JewelStats[] = {
    {E1_Stat_Helth, &ITEM_DATA::mVitality},
    {E21_C_Stamina, &ITEM_DATA::mStamina, E_34_JEWEL_GREEN},
    {E2_Stat_Ki, &ITEM_DATA::mKi},
    {E3_Stat_Power, &ITEM_DATA::mStrength},
    {E4_Stat_Agility, &ITEM_DATA::mWisdom},
    {E5_AttackPower, &ITEM_DATA::mAttackPower, E_32_JEWEL_RED},
    {E6_Defense, &ITEM_DATA::mDefensePower, E_33_JEWEL_PERPLE},
    {E7_AttackSuccess, &ITEM_DATA::mAttackSuccess, E_35_JEWEL_TOPAZ},
    {E8_Evasion, &ITEM_DATA::mAttackBlock, E_36_JEWEL_JASPER},
    {E9_ElementalPower, &ITEM_DATA::mElementAttackPower, E_37_JEWEL_ONYX},
    {E10_ElementalDefense, &ITEM_DATA::mElementDefensePower, E_38_JEWEL_LAZURITE},
    {E11_Critical, &ITEM_DATA::mCritical, E_39_JEWEL_AMETHYST},
    {E24_J_ExtraAttackPower, &ITEM_DATA::mAttackPower, E_46_JEWEL_DARKSTONE},
};
// mKi counts as E22_C_Mana here, while the tables for animal equipment and bracelets list it as
// E2_Stat_Ki.
constexpr TableStat PetEquipStats[] = {
    {E5_AttackPower, &ITEM_DATA::mAttackPower},
    {E6_Defense, &ITEM_DATA::mDefensePower},
    {E21_C_Stamina, &ITEM_DATA::mStamina},
    {E22_C_Mana, &ITEM_DATA::mKi},
};
// Has the same pairs of stat and field as BraceletStats, in another order. TableValue looks the
// values of both kinds up in BraceletStats, so a stat that is added here has to be added there
// too, or its row shows 0.
constexpr TableStat AnimalEquipStats[] = {
    {E1_Stat_Helth, &ITEM_DATA::mVitality},
    {E2_Stat_Ki, &ITEM_DATA::mKi},
    {E3_Stat_Power, &ITEM_DATA::mStrength},
    {E4_Stat_Agility, &ITEM_DATA::mWisdom},
    {E21_C_Stamina, &ITEM_DATA::mStamina},
    {E13_A_C_Mana, &ITEM_DATA::mMana},
    {E5_AttackPower, &ITEM_DATA::mAttackPower},
    {E6_Defense, &ITEM_DATA::mDefensePower},
    {E14_A_C_AttackSuccess, &ITEM_DATA::mAttackSuccess},
    {E15_A_C_Evasion, &ITEM_DATA::mAttackBlock},
    {E16_A_C_ElementalPower, &ITEM_DATA::mElementAttackPower},
    {E17_A_C_ElementalDefense, &ITEM_DATA::mElementDefensePower},
    {E11_Critical, &ITEM_DATA::mCritical},
};
constexpr TableStat BraceletStats[] = {
    {E5_AttackPower, &ITEM_DATA::mAttackPower},
    {E6_Defense, &ITEM_DATA::mDefensePower},
    {E21_C_Stamina, &ITEM_DATA::mStamina},
    {E1_Stat_Helth, &ITEM_DATA::mVitality},
    {E2_Stat_Ki, &ITEM_DATA::mKi},
    {E3_Stat_Power, &ITEM_DATA::mStrength},
    {E4_Stat_Agility, &ITEM_DATA::mWisdom},
    {E13_A_C_Mana, &ITEM_DATA::mMana},
    {E14_A_C_AttackSuccess, &ITEM_DATA::mAttackSuccess},
    {E15_A_C_Evasion, &ITEM_DATA::mAttackBlock},
    {E16_A_C_ElementalPower, &ITEM_DATA::mElementAttackPower},
    {E17_A_C_ElementalDefense, &ITEM_DATA::mElementDefensePower},
    {E11_Critical, &ITEM_DATA::mCritical},
};

// Adds a row for a field above 0, in the order of the table. It appends and never clears, which
// ListBracelet relies on when it tries one item after another.
template <size_t count> void ListTable(Abilities& rows, int32_t item, const TableStat (&stats)[count]) {
    const ITEM_DATA& data = Data().GET_ITEM_DATA(item);
    for (const TableStat& stat : stats)
        if ((stat.of == E_NONE || int32_t(stat.of) == data.mTypeInfo[1]) && data.*stat.value > 0)
            rows.push_back(stat.kind);
}

/// A plain piece may have nothing yet: the rows are those of the best of its kind.
void ListAnimalEquip(Abilities& rows, int32_t item) {
    // Goes from the item to its type and from there to the most enhanced piece of that type. The
    // values still come from the item itself, so a plain piece can show a row with 0.
    const int32_t type = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
    ListTable(rows, UtilitySetting::GetMaxEnhancedAnimalEquipIndex(type), AnimalEquipStats);
}

/// One without stats shows what it is going to have.
void ListBracelet(Abilities& rows, int32_t item) {
    // Follows the chain of upgrades until an item yields rows: if bracelet 10 has no stats and
    // upgrades to 11 with attack power, the rows are those of 11. An index of 0 or less ends the
    // chain, and `seen` stops one that leads back to itself. The list has to be empty at the
    // start, or the loop doesn't run at all.
    for (std::set<int32_t> seen; rows.empty() && item > 0 && seen.insert(item).second;
         item = Data().GET_ITEM_DATA(item).mUpgradeIndex)
        ListTable(rows, item, BraceletStats);
}

// Serves bracelets and animal equipment. An unknown stat counts as 0 and still gives a text,
// unlike in the functions for costumes and companions.
std::string TableValue(int32_t item, E_STAT_TYPE kind) {
    const TableStat* stat = std::ranges::find(BraceletStats, kind, &TableStat::kind);
    const int32_t value = stat == std::end(BraceletStats) ? 0 : Data().GET_ITEM_DATA(item).*stat->value;
    return Format(kind == E11_Critical ? "{0:0.##}%" : "{0:n0}", value);
}

// The critical value of a jewel is kept in tenths: 25 shows as "+2.5". TableValue prints the same
// stat undivided.
std::string JewelValue(int32_t jewel, E_STAT_TYPE kind) {
    const int32_t value = UtilitySetting::FindValidAbilitiesValue(kind, jewel, {});
    return kind == E11_Critical ? Format("+{0:n1}", float(value) / 10) : Format("+{0:n0}", value);
}

// Looks at the first two sockets, in their order, and skips one without a stat. A cap without
// socket data gets no rows from here.
void ListCap(Abilities& rows, const ITEM_FACTOR& cap) {
    for (int32_t socket = 0; socket < 2 && cap.mSocketInfo; ++socket)
        if (const E_STAT_TYPE kind = UtilitySetting::GetCapSocketKind(cap, socket); kind != E_None)
            rows.push_back(kind);
}

} // namespace

// Replaces what the list held. The order of the rows matters to callers, since AbilityValue finds
// a stat by its place in the list.
void UtilitySetting::ListAbilities(Abilities& abilities, const ITEM_FACTOR& item, bool showNextTiers) {
    abilities.clear();
    switch (KindOf(item)) {
    case Kind::Costume:
    case Kind::SiegeCostume:
        ListCostume(abilities, item);
        break;
    case Kind::Animal:
        ListAnimal(abilities, item);
        break;
    case Kind::Pet:
        ListPet(abilities, item);
        break;
    case Kind::Jewel:
        ListTable(abilities, item.mIndex, JewelStats);
        break;
    case Kind::AnimalEquip:
        ListAnimalEquip(abilities, item.mIndex);
        break;
    case Kind::PetEquip:
        ListTable(abilities, item.mIndex, PetEquipStats);
        break;
    case Kind::Bracelet:
        ListBracelet(abilities, item.mIndex);
        break;
    case Kind::Cap:
        ListCap(abilities, item);
        break;
    case Kind::Other:
        // The general rules take one entry of the socket data, or 0 when the item has none.
        FindValidAbilitiesIndex(abilities, item.mIndex, item.mImprove, showNextTiers,
                                item.mSocketInfo ? item.mSocketInfo[4] : 0);
    }
    // Runs after the switch for whatever kind the item is, so what a pet's jewel adds comes below
    // the item's own rows.
    FindValidAddAbilitiesIndex_withPetJewel(abilities, item.mIndex, item.mSocketInfo);
}

// `row` must be a valid place in a list that ListAbilities filled for this item; it is not
// checked. Siege costumes, pet equipment, caps and other items take the default branch, although
// siege costumes share their listing with costumes.
std::string UtilitySetting::AbilityValue(const ITEM_FACTOR& item, Abilities& abilities, int32_t row) {
    const E_STAT_TYPE kind = abilities[row];
    switch (KindOf(item)) {
    case Kind::Costume:
        return CostumeValue(item, kind);
    case Kind::Animal:
        return AnimalValue(item, kind);
    case Kind::Pet:
        return PetValue(item, kind);
    case Kind::Jewel:
        return JewelValue(item.mIndex, kind);
    case Kind::AnimalEquip:
    case Kind::Bracelet:
        return TableValue(item.mIndex, kind);
    default:
        return GetItemOption(item, abilities, row, false, -1);
    }
}

std::string UtilitySetting::PetValueWithJewel(const ITEM_FACTOR& pet, E_STAT_TYPE ability, int32_t jewel,
                                              const Array<int32_t>& sockets) {
    const PetStat* stat = std::ranges::find(PetStats, ability, &PetStat::kind);
    // Tells the pet's own stats from mere options of the jewel. An option has no value of the pet
    // to stand beside, so one worth 5 shows as "0(+5)".
    const bool grows = stat != std::end(PetStats);
    const int32_t own = grows ? int32_t((Data().*stat->points)(pet.mIndex, pet.mExperience)) : 0;
    // For one of the pet's own stats, a jewel of 0 or less means that none is set and adds
    // nothing. For an option the value comes from the sockets.
    const int32_t more = !grows      ? FindValidAbilitiesValue(ability, jewel, sockets) // an option of the jewel
                         : jewel > 0 ? int32_t((Data().*stat->ofJewel)(pet.mIndex, jewel))
                                     : 0;
    return std::to_string(own) + (more > 0 ? Format("(+{0})", more) : "");
}

// A result of -1 marks a row without a number. The lookup is made for three kinds; the rest count
// as having a value without being asked.
bool UtilitySetting::HasNoValue(const ITEM_FACTOR& item, E_STAT_TYPE ability) {
    const Kind kind = KindOf(item);
    return (kind == Kind::SiegeCostume || kind == Kind::PetEquip || kind == Kind::Other) &&
           FindValidAbilitiesValue(ability, item.mIndex, item.mSocketInfo) == -1;
}

void UtilitySetting::ListCostumeExtras(Abilities& abilities, const ITEM_FACTOR& costume) {
    if (!ITEM_EXTENSIONS::Check_IsCostume(costume))
        return;
    // Comes after the test for a costume, so the extras replace the plain rows of a costume but
    // don't wipe the list of another item.
    abilities.clear();
    for (const auto& [kind, level] : ExtraOptions)
        if ((Data().*level)(costume.mIndex, costume.mImproveSafeDate) > 0)
            abilities.push_back(kind);
}

std::string UtilitySetting::CostumeExtraValue(const ITEM_FACTOR& costume, E_STAT_TYPE ability) {
    // Relies on the enum keeping the four stats of ExtraOptions side by side; one outside this
    // range is printed without a percent sign. 1.5 with an addition of 0.5 gives "1.5% (+0.5%)".
    const bool percent = ability >= E28_CriticalDamageIncrease && ability <= E31_DamageDecrease;
    return WithBonus(percent ? "{0:0.0}% " : "{0} ", percent ? "(+{0:0.0}%)" : "(+{0})",
                     Data().Get_CostumeItemStatistics(ability, costume),
                     Data().Get_CostumeItemAdditionalStatistics(ability, costume));
}

// Sockets

namespace {

// Keeps a stat unique: a second value overwrites the first and leaves the entry at its old place,
// so nothing is added up.
void Set(std::vector<G_ITEM_JEWEL_STAT>& stats, E_STAT_TYPE kind, float value) {
    if (const auto same = std::ranges::find(stats, kind, &G_ITEM_JEWEL_STAT::key); same != stats.end())
        same->value = value;
    else
        stats.push_back({kind, value, true});
}

// A pet's jewel is taken from the first socket. The jewel's main stats come first and are scaled
// for the pet; its options follow unscaled and overwrite a stat of the same kind.
std::vector<G_ITEM_JEWEL_STAT> PetJewel(int32_t pet, const Array<int32_t>& sockets) {
    constexpr std::pair<E_STAT_TYPE, E_STAT_TYPE> kinds[] = {// in the jewel, and as pets have it
                                                             {E5_AttackPower, E5_AttackPower},
                                                             {E6_Defense, E6_Defense},
                                                             {E21_C_Stamina, E12_A_C_Stamina},
                                                             {E13_A_C_Mana, E13_A_C_Mana}};
    std::vector<G_ITEM_JEWEL_STAT> stats;
    // The stat is looked up under its name in the jewel and stored under that of the pet, so
    // E21_C_Stamina arrives as E12_A_C_Stamina. With a scale of 1.5 a jewel value of 20 becomes
    // 30.
    for (const auto& [inJewel, inPet] : kinds)
        if (const float value = UtilitySetting::FindValidAbilitiesValue_Jewel(inJewel, sockets[0]); value > 0)
            Set(stats, inPet, Data().GetPetOptionScale(pet) * value);
    Abilities options;
    UtilitySetting::FindValidAddAbilitiesIndex_withPetJewel(options, sockets[0], sockets);
    for (const E_STAT_TYPE option : options)
        Set(stats, option, float(UtilitySetting::FindValidAbilitiesValue(option, sockets[0], sockets)));
    return stats;
}

} // namespace

// Pets branch off early because their one jewel can raise several stats, while in other items a
// jewel gives a single stat. Without socket data the list is empty.
std::vector<G_ITEM_JEWEL_STAT> UtilitySetting::ListJewels(int32_t itemIndex, const Array<int32_t>& sockets) {
    std::vector<G_ITEM_JEWEL_STAT> stats;
    if (!sockets)
        return stats;
    if (CHECK_CAN_PET_JEWEL_INSTALL(itemIndex))
        return PetJewel(itemIndex, sockets);
    // Bounded by both the item's limit and the array: with a limit of 3 and 5 entries it reads
    // three, and the rest are ignored even if filled.
    for (int32_t i = 0; i < std::min(GET_JEWEL_INSTALL_LIMIT(itemIndex), sockets.Length()); ++i) {
        // 0 is an empty socket and is skipped without a lookup. Two jewels for the same stat worth
        // 10 and 15 leave one entry of 15.
        const E_STAT_TYPE kind = sockets[i] == 0 ? E_None : GetFindJewelStat(sockets[i]);
        if (kind != E_None)
            Set(stats, kind, FindValidAbilitiesValue_Jewel(kind, sockets[i]));
    }
    return stats;
}
