/*
 * Turns one row of an item's ability list into the text that the player reads. GetItemOption takes
 * the kind of row i from the caller's list, fetches the stored value and adds what jewels give.
 * The item's state then picks the writer: PlainItem for one neither improved nor smelted,
 * CapSocket for caps, UpgradedEarring for earrings, UpgradedItem for the rest. JewelStats appends
 * the kinds that jewels bring to the same list, after the row's kind has been read, so an appended
 * kind can be asked for as a row from the next call on.
 */
#include "rules/ItemAbilityRows.h"
#include "rules/ItemKinds.h"

#include "core/E_ITEM_TYPE.h"
#include "core/G_ITEM_JEWEL_STAT.h"
#include "data/CombatStat.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ItemAbilities.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"

using namespace engine;
using enum E_STAT_TYPE;

namespace {

/// How a row shows its value and what is added to it.
struct Look {
    // The scale is applied before the format, so the format sees the number as the player does.
    const char* format;
    const char* unit = "";
    float scale = 1; // of the stored numbers
};
constexpr Look Whole{"n0"}, Percent{"n0", "%"}, FinePercent{"0.##", "%"};
// A stored 250 comes to 2.5 percent in hundredths and to 0.25 percent in thousandths.
constexpr Look Hundredths{"0.00", "%", 0.01f}, Thousandths{"0.00", "%", 0.001f};

std::string Show(const Look& look, float value) {
    return TextValue(value * look.scale).Show(look.format) + look.unit;
}
// One look scales both numbers, so value and bonus have to come in the same stored unit.
std::string ShowBoth(const Look& look, float value, float bonus) {
    return Show(look, value) + " (+" + Show(look, bonus) + ")";
}
std::string ShowBonusIfAny(const Look& look, float value, float bonus) {
    return bonus == 0 ? Show(look, value) : ShowBoth(look, value, bonus);
}

/// What fights against players and monsters give in percent.
bool IsFightPercent(E_STAT_TYPE kind) {
    // LookOf does not know these four and would show them as whole numbers, so PlainItem and
    // UpgradedEarring ask here first and multiply the stored value by 0.01 themselves: 150 becomes
    // 1.5%.
    return kind == E47_PVP_AttackPower_per || kind == E49_PVE_AttackPower_per || kind == E51_PVP_Defense_per ||
           kind == E53_PVE_Defense_per;
}

// Depends on how the number of a kind is stored. E27_CriticalDecrease is kept ten times finer than
// its neighbours, and a kind not named here counts as a plain whole number.
Look LookOf(E_STAT_TYPE kind) {
    switch (kind) {
    case E11_Critical:
        return FinePercent;
    case E27_CriticalDecrease:
        return Thousandths;
    case E33_MoveSpeed:
        return Percent;
    case E25_StunIncrease:
    case E26_StunDecrease:
    case E28_CriticalDamageIncrease:
    case E29_CriticalDamageDecrease:
    case E30_DamageIncrease:
    case E31_DamageDecrease:
    case E32_ElementIncrease:
        return Hundredths;
    default:
        return Whole;
    }
}

/// What raises an ability once the item is improved or smelted. All others stay as they are.
enum class Raise {
    Upgrades,      // improving and smelting
    UpgradesIfAny, // the same, but nothing is shown of none
    Improving,     // alone, and nothing is shown of none
};
// Worn and kind together are the key; the rest says which upgrades count and from when.
struct RaisedAbility {
    WornAs worn;
    E_STAT_TYPE kind;
    Raise by;
    int32_t fromStep = 0; // the sin step before which upgrades leave the character's own stat as it is
};
using enum WornAs;
// No pair of worn and kind occurs twice, so the order is free. For a pair that is missing,
// UpgradedItem does not call UpgradeBonus: a necklace's E6_Defense, say, gains nothing by
// improving.
constexpr RaisedAbility RaisedAbilities[] = {
    {Necklace, E10_ElementalDefense, Raise::Upgrades},
    {Necklace, E22_C_Mana, Raise::Improving, UtilitySetting::SIN_3},
    {Cloak, E6_Defense, Raise::UpgradesIfAny},
    {Cloak, E10_ElementalDefense, Raise::UpgradesIfAny},
    {Cloak, E9_ElementalPower, Raise::UpgradesIfAny, UtilitySetting::SIN_4},
    {Cloak, E21_C_Stamina, Raise::UpgradesIfAny, UtilitySetting::SIN_3},
    {Clothes, E6_Defense, Raise::Upgrades},
    {Clothes, E8_Evasion, Raise::Upgrades},
    {Clothes, E21_C_Stamina, Raise::Improving, UtilitySetting::SIN_3},
    {Gloves, E6_Defense, Raise::Upgrades},
    {Gloves, E7_AttackSuccess, Raise::Upgrades},
    {Ring, E9_ElementalPower, Raise::Upgrades},
    {Ring, E6_Defense, Raise::Improving, UtilitySetting::SIN_3},
    {Boots, E8_Evasion, Raise::Upgrades},
    {Boots, E6_Defense, Raise::Upgrades},
    {Weapon, E5_AttackPower, Raise::Upgrades},
    {Weapon, E7_AttackSuccess, Raise::Upgrades},
};

// Ties a kind to the field of a table row that holds its gain, so that one search serves both
// tables.
template <class Row> struct Gain {
    E_STAT_TYPE kind;
    int32_t Row::*value;
};
// Earrings use this table too, through Get_4SinItemImprovedValue. The fight kinds of
// IsFightPercent are not in it and so gain 0.
constexpr Gain<REINFORCE_INFO> ImproveGains[] = {
    {E5_AttackPower, &REINFORCE_INFO::mAttackPower},
    {E6_Defense, &REINFORCE_INFO::mDefensePower},
    {E7_AttackSuccess, &REINFORCE_INFO::mAttackSuccess},
    {E8_Evasion, &REINFORCE_INFO::mAttackBlock},
    {E9_ElementalPower, &REINFORCE_INFO::mElementAttackPower},
    {E10_ElementalDefense, &REINFORCE_INFO::mElementDefensePower},
    {E11_Critical, &REINFORCE_INFO::mCritical},
    {E21_C_Stamina, &REINFORCE_INFO::mStamina},
    {E22_C_Mana, &REINFORCE_INFO::mMana},
    {E25_StunIncrease, &REINFORCE_INFO::mStunIncrease},
    {E26_StunDecrease, &REINFORCE_INFO::mStunDecrease},
    {E27_CriticalDecrease, &REINFORCE_INFO::mCriticalDecrease},
    {E28_CriticalDamageIncrease, &REINFORCE_INFO::mCriticalDamageIncrease},
    {E29_CriticalDamageDecrease, &REINFORCE_INFO::mCriticalDamageDecrease},
    {E30_DamageIncrease, &REINFORCE_INFO::mDamageIncrease},
    {E31_DamageDecrease, &REINFORCE_INFO::mDamageDecrease},
    {E32_ElementIncrease, &REINFORCE_INFO::mElementIncrease},
    {E33_MoveSpeed, &REINFORCE_INFO::mMoveSpeed},
};
// Shorter than the table for improving: E11_Critical and the kinds from E25_StunIncrease on gain
// nothing by smelting.
constexpr Gain<MELT_INFO> MeltGains[] = {
    {E5_AttackPower, &MELT_INFO::mAttackPower},
    {E6_Defense, &MELT_INFO::mDefensePower},
    {E7_AttackSuccess, &MELT_INFO::mAttackSuccess},
    {E8_Evasion, &MELT_INFO::mAttackBlock},
    {E9_ElementalPower, &MELT_INFO::mElementAttackPower},
    {E10_ElementalDefense, &MELT_INFO::mElementDefensePower},
    {E21_C_Stamina, &MELT_INFO::mStamina},
    {E22_C_Mana, &MELT_INFO::mMana},
};

// A kind without an entry gives 0, so callers may ask for any kind without testing it first.
template <class Row, size_t count> int32_t ValueOf(E_STAT_TYPE kind, const Row& row, const Gain<Row> (&gains)[count]) {
    const Gain<Row>* found = std::ranges::find(gains, kind, &Gain<Row>::kind);
    return found == std::end(gains) ? 0 : row.*found->value;
}

/// Whether tables say what it gains; other items gain a part of their own value.
bool GainsByTable(const ITEM_FACTOR& item) {
    return UtilitySetting::Check_4SinItem(item) || UtilitySetting::Check_7SinItem(item);
}

// Covers the upgrades alone; the caller adds what jewels give. With meltCounts false the smelting
// part drops out, as abilities marked Raise::Improving need.
float UpgradeBonus(E_STAT_TYPE kind, const ITEM_FACTOR& item, WornAs worn, float value, bool meltCounts) {
    // Gains from the tables are finished amounts and do not depend on the item's own value.
    if (GainsByTable(item))
        return float(UtilitySetting::Get_4SinItemImprovedValue(kind, item) +
                     (meltCounts ? UtilitySetting::Get_4SinItemMeltValue(kind, item) : 0));
    // Here the gain is a share of the value for each step. With a part of 0.125, a value of 80 and
    // mImprove 2, improving gives 80 × 0.25 = 20.
    const auto& [improve, melt] = worn == Weapon ? UpgradeParts::OfWeapons : UpgradeParts::OfOthers;
    // Improving and smelting are made whole numbers one by one before they are added, so the sum
    // can differ from converting both at once. The gain of step 3 is added here because
    // GetItemOption adds it only for items without upgrades.
    return float(ToInt(value * (float(item.mImprove) * improve)) +
                 (meltCounts ? ToInt(value * (float(item.mMelt) * melt)) : 0) +
                 UtilitySetting::Get_3SinItemFixedAndImproveValue(kind, item));
}

/// One for each socket and one for the jewel that could be added.
std::array<G_ITEM_JEWEL_STAT, 6> JewelStats(const ITEM_FACTOR& item, UtilitySetting::Abilities& abilities,
                                            int32_t addJewelID) {
    // An empty socket leaves its element as G_ITEM_JEWEL_STAT makes it. GetItemOption goes over
    // those too, so the defaults must add nothing to a row.
    std::array<G_ITEM_JEWEL_STAT, 6> stats;
    // Two jewels of one kind keep an element each, and so both count, but the kind enters the list
    // once: the second finds what the first appended.
    const auto set = [&](G_ITEM_JEWEL_STAT& stat, int32_t jewel) {
        stat.key = UtilitySetting::GetFindJewelStat(jewel);
        stat.value = UtilitySetting::FindValidAbilitiesValue_Jewel(stat.key, jewel);
        stat.itemHave = std::ranges::find(abilities, stat.key) != abilities.end();
        if (!stat.itemHave)
            abilities.push_back(stat.key);
    };
    // The smaller of both keeps the loop inside the item's socket array when that is shorter than
    // the limit. Up to five sockets leave the last element free for the jewel that could be added.
    const int32_t limit = std::min(UtilitySetting::GET_JEWEL_INSTALL_LIMIT(item.mIndex), item.mSocketInfo.Length());
    for (int i = 0; i < limit; ++i)
        if (item.mSocketInfo[i] != 0)
            set(stats[i], item.mSocketInfo[i]);
    // An empty socket is 0, but no added jewel is -1; a 0 here would be looked up like a jewel.
    if (addJewelID != -1)
        set(stats.back(), addJewelID);
    return stats;
}

std::string PlainItem(E_STAT_TYPE kind, float value, float bonus) {
    // Has to precede the general test for a bonus, which would show a whole number without the
    // percent sign.
    if (kind == E11_Critical)
        return ShowBonusIfAny(FinePercent, value, bonus);
    if (IsFightPercent(kind))
        return Show(FinePercent, value * 0.01f);
    if (bonus != 0)
        return ShowBoth(Whole, value, bonus);
    if (kind == E43_Skill_Option_Desc)
        return Show(Percent, value);
    // These read as something added, hence the plus even without a bonus.
    if (kind == E42_Skill_Craft || kind == E44_Skill_First_Add_Option_Pet_Jwel ||
        kind == E45_Skill_Second_Add_Option_Pet_Jwel)
        return "+" + Show(Whole, value);
    return Show(LookOf(kind), value);
}

/// A cap with its stats in its sockets says in its first rows what they give.
std::string CapSocket(const ITEM_FACTOR& cap, int32_t socket) {
    if (socket < 0 || socket > 1)
        return {};
    const int32_t code = cap.mSocketInfo[socket];
    const bool speed = code == 9 || code == 11 || code == 12;
    return Show(speed ? Percent : Whole, float(UtilitySetting::GetCapSocketStat(cap, socket)));
}

// The bonus comes in with the share of the jewels; upgrades are added on top if RaisedAbilities
// has the ability for this way of wearing.
std::string UpgradedItem(E_STAT_TYPE kind, const ITEM_FACTOR& item, WornAs worn, float value, float bonus) {
    const auto* raised = std::ranges::find_if(
        RaisedAbilities, [&](const RaisedAbility& ability) { return ability.worn == worn && ability.kind == kind; });
    if (raised == std::end(RaisedAbilities)) {
        // Comes before LookOf, so that even kinds which are otherwise percentages show as whole
        // numbers on a soul animal.
        if (worn == SoulAnimal)
            return Show(Whole, value);
        if (kind != E11_Critical)
            return Show(LookOf(kind), value);
        // On gloves the number stands without a percent sign.
        return ShowBonusIfAny(worn == Gloves ? Look{"0.##"} : FinePercent, value, bonus);
    }
    // Below the required step the jewels' bonus stays, but upgrades add nothing. E21_C_Stamina on
    // clothes, for example, counts improving from SIN_3 on and leaves out smelting at any step.
    if (UtilitySetting::Get_SinLevelState(item.mIndex) >= raised->fromStep)
        bonus += UpgradeBonus(kind, item, worn, value, raised->by != Raise::Improving);
    // Raise::Upgrades shows the brackets even without a gain, as in "100 (+0)"; the other two then
    // show "100".
    return raised->by == Raise::Upgrades ? ShowBoth(Whole, value, bonus) : ShowBonusIfAny(Whole, value, bonus);
}

std::string UpgradedEarring(E_STAT_TYPE kind, const ITEM_FACTOR& item, float value, float bonus) {
    // Earrings gain by improving alone and always from the table, whatever their step.
    bonus += float(UtilitySetting::Get_4SinItemImprovedValue(kind, item));
    return IsFightPercent(kind) ? ShowBonusIfAny(FinePercent, value * 0.01f, bonus)
                                : ShowBonusIfAny(LookOf(kind), value, bonus);
}

} // namespace

// Adds a fixed part and a second part, both worked out by the data object. The item's step is not
// tested here, and GetItemOption calls this for any item without upgrades. Kinds outside the list,
// E22_C_Mana among them, give 0.
int32_t UtilitySetting::Get_3SinItemFixedAndImproveValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor) {
    const S03_DATA_OBJECT& data = Data();
    switch (findKey) {
    case E5_AttackPower:
        return data.GET_ABILITY_FIX_ATTACK_POWER_SET_VAL(itemfactor) + data.GET_ATTACK_POWER_SET_VAL(itemfactor);
    case E6_Defense:
        return data.GET_ABILITY_FIX_DEFFENCE_POWER_SET_VAL(itemfactor) + data.GET_DEFENSE_POWER_SET_VAL(itemfactor);
    case E7_AttackSuccess:
        return data.GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL(itemfactor) +
               data.GET_ATTACK_SUCCESS_POWER_SET_VAL(itemfactor);
    case E8_Evasion:
        return data.GET_ABILITY_FIX_ATTACK_BLOCK_SET_VAL(itemfactor) + data.GET_ATTACK_BLOCK_SET_VAL(itemfactor);
    case E9_ElementalPower:
        return data.GET_ABILITY_FIX_ELEMENT_POWER_SET_VAL(itemfactor) +
               data.GET_ELEMENT_ATTACK_POWER_SET_VAL(itemfactor);
    case E10_ElementalDefense:
        return data.GET_ABILITY_FIX_ELEMENT_DEFENCE_SET_VAL(itemfactor) +
               data.GET_ELEMENT_DEFENSE_POWER_SET_VAL(itemfactor);
    case E21_C_Stamina:
        return data.GET_ABILITY_FIX_LIFE_SET_VAL(itemfactor) + data.GET_STAMINA_SET_VAL(itemfactor);
    default:
        return 0;
    }
}

// Step 0 returns before the table is asked for a row. Earrings are let in beside the items of
// GainsByTable, since UpgradedEarring relies on this for its gain.
int32_t UtilitySetting::Get_4SinItemImprovedValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor) {
    const bool earring = UtilitySetting::IsKind(itemfactor.mIndex, E_ITEM_TYPE::E_52_EARRING);
    if (itemfactor.mImprove == 0 || !(earring || GainsByTable(itemfactor)))
        return 0;
    return ValueOf(findKey, Data().GET_ITEM_REINFORCE_INFO(itemfactor.mIndex, itemfactor.mImprove), ImproveGains);
}

// Unlike improving, smelting has no exception for earrings: they get 0 unless GainsByTable holds
// for them.
int32_t UtilitySetting::Get_4SinItemMeltValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor) {
    if (itemfactor.mMelt == 0 || !GainsByTable(itemfactor))
        return 0;
    return ValueOf(findKey, Data().GET_ITEM_MELT_INFO(itemfactor.mIndex, itemfactor.mMelt), MeltGains);
}

std::string UtilitySetting::GetItemOption(const ITEM_FACTOR& itemFactor, Abilities& validAbilitiesIndex, int32_t i,
                                          bool showJewelStat, int32_t addJewelID) {
    // A row outside the list becomes E_None instead of reading past its end.
    const E_STAT_TYPE kind = i >= 0 && i < int32_t(validAbilitiesIndex.size()) ? validAbilitiesIndex[i] : E_None;
    const WornAs worn = HowWorn(itemFactor.mIndex);
    const bool cap = Check_StatHaveCap(itemFactor);
    // The sockets of such a cap hold codes of stats, so its value starts at 0 and CapSocket reads
    // the sockets later.
    float value = cap ? 0 : float(FindValidAbilitiesValue(kind, itemFactor.mIndex, itemFactor.mSocketInfo));
    float bonus = 0;
    if (showJewelStat) {
        // Must be settled before the loop, which may change value. With an own value of 100,
        // jewels of 30 and 20 give a bonus of 50; without one, both go into value, which becomes
        // 50, and no brackets appear.
        const bool own = value != 0;
        for (const G_ITEM_JEWEL_STAT& jewel : JewelStats(itemFactor, validAbilitiesIndex, addJewelID))
            if (jewel.key == kind || (own && jewel.key == E24_J_ExtraAttackPower && kind == E5_AttackPower))
                (own ? bonus : value) += jewel.value;
    }
    // A -1 counts as an own value above, so jewels go into the bonus and the -1 can still be
    // recognised here. The row is then empty.
    if (value == -1)
        return {};
    // A cap with stats in its sockets goes on to CapSocket even when it has no upgrades.
    if (itemFactor.mImprove == 0 && itemFactor.mMelt == 0 && !cap)
        return PlainItem(kind, value, bonus + float(Get_3SinItemFixedAndImproveValue(kind, itemFactor)));
    // Decided before the way of wearing, because UpgradedItem would show the number without its
    // plus.
    if (kind == E42_Skill_Craft)
        return "+" + Show(Whole, value);
    if (worn == Cap)
        return CapSocket(itemFactor, i);
    if (worn == Earring)
        return UpgradedEarring(kind, itemFactor, value, bonus);
    // Relies on the order of WornAs: what lies from Necklace to Weapon has upgrades to show, and
    // what lies outside gets an empty row.
    return worn >= Necklace && worn <= Weapon ? UpgradedItem(kind, itemFactor, worn, value, bonus) : "";
}
