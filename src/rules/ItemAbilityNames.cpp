/*
 * Turns a kind of ability into the text shown for it. Skill texts come from the item's own row,
 * pet jewel options from codes in the socket array, and the rest from a table of text numbers.
 * Tier announcements use that table too, but get their limit and power from NextTier first. An
 * empty string means that there is nothing to show. GetPercentStat stands apart and only formats a
 * number.
 */
#include "rules/ItemAbilityNames.h"

#include "core/E_STAT_TYPE.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "rules/ItemAbilities.h"
#include "rules/SinItems.h"

using namespace engine;
using enum E_STAT_TYPE;

namespace {

constexpr int32_t HighTier = 34; // needs the item's mark of transcendence

struct Name {
    E_STAT_TYPE kind;
    int32_t text;
};
// Searched by kind, so several kinds can share one text, as the plain and _per variants of the
// fight stats do.
constexpr Name Names[] = {
    {E1_Stat_Helth, 100142_text},
    {E2_Stat_Ki, 100143_text},
    {E3_Stat_Power, 100144_text},
    {E4_Stat_Agility, 100145_text},
    {E5_AttackPower, 100123_text},
    {E6_Defense, 100151_text},
    {E7_AttackSuccess, 100124_text},
    {E8_Evasion, 100152_text},
    {E9_ElementalPower, 100153_text},
    {E10_ElementalDefense, 100154_text},
    {E11_Critical, 100155_text},
    {E12_A_C_Stamina, 10165_text},
    {E13_A_C_Mana, 10166_text},
    {E14_A_C_AttackSuccess, 100124_text},
    {E15_A_C_Evasion, 100152_text},
    {E16_A_C_ElementalPower, 100153_text},
    {E17_A_C_ElementalDefense, 100154_text},
    {E18_C_Critical, 100623_text},
    {E19_C_ExtraDefense, 100624_text},
    {E20_C_StunResist, 100625_text},
    {E21_C_Stamina, 10165_text},
    {E22_C_Mana, 10166_text},
    {E23_C_MoveSpeed, 12099_text},
    {E24_J_ExtraAttackPower, 12226_text},
    {E25_StunIncrease, 12380_text},
    {E26_StunDecrease, 12381_text},
    {E27_CriticalDecrease, 12382_text},
    {E28_CriticalDamageIncrease, 12383_text},
    {E29_CriticalDamageDecrease, 12384_text},
    {E30_DamageIncrease, 12385_text},
    {E31_DamageDecrease, 12386_text},
    {E32_ElementIncrease, 12387_text},
    {E33_MoveSpeed, 12099_text},
    {E46_PVP_AttackPower, 12613_text},
    {E47_PVP_AttackPower_per, 12613_text},
    {E48_PVE_AttackPower, 12614_text},
    {E49_PVE_AttackPower_per, 12614_text},
    {E50_PVP_Defense, 12621_text},
    {E51_PVP_Defense_per, 12621_text},
    {E52_PVE_Defense, 12622_text},
    {E53_PVE_Defense_per, 12622_text},
    // What the next tier gives, and when
    {E35_Pass_AttackPower, 11990_text},
    {E36_Pass_Defense, 11991_text},
    {E37_Pass_AttackSuccess, 11992_text},
    {E38_Pass_Evasion, 11993_text},
    {E39_Pass_ElementalPower, 11994_text},
    {E40_Pass_ElementalDefense, 11995_text},
    {E41_Pass_Stamina, 12039_text},
};

/// By the code that a pet's jewel keeps for each option.
std::string PetJewelOption(const Array<int32_t>& sockets, int32_t place) {
    // A missing array is read as code 0, which gives an empty name like other unknown codes.
    switch (sockets ? sockets[place] : 0) {
    case 1008:
        return VDStringTable::Get(302357);
    case 1009:
        return VDStringTable::Get(302358);
    case 1010:
        return VDStringTable::Get(302359);
    case 9999:
        return VDStringTable::Get(12528);
    default:
        return {};
    }
}

} // namespace

std::string UtilitySetting::FindValidAbilitiesName(E_STAT_TYPE type, int32_t itemIndex, int32_t improve, int32_t,
                                                   const Array<int32_t>& mSocket) {
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    // The four kinds handled up to the table search are not in Names, so they must return before
    // it or they would come out empty.
    if (type == E42_Skill_Craft)
        return item.mSkillAddLevel[1] == 0 ? "" : VDStringTable::Get(item.mSkillString);
    if (type == E43_Skill_Option_Desc)
        return item.mSkillOptionDesc == 0 ? "" : VDStringTable::Get(item.mSkillOptionDesc);
    if (type == E44_Skill_First_Add_Option_Pet_Jwel)
        return PetJewelOption(mSocket, 1);
    if (type == E45_Skill_Second_Add_Option_Pet_Jwel)
        return PetJewelOption(mSocket, 3);

    const Name* name = std::ranges::find(Names, type, &Name::kind);
    if (name == std::end(Names))
        return {};
    // Relies on the seven announcement kinds being consecutive in the enum. A kind placed between
    // them would be treated as a tier.
    if (type < E35_Pass_AttackPower || type > E41_Pass_Stamina)
        return VDStringTable::Get(name->text);
    const int32_t mark = mSocket ? mSocket[4] : 0;
    int32_t limit = -1, power = -1;
    // The return value is not needed: a limit that stays at or falls to 0 or below means no
    // further tier.
    NextTier(type, itemIndex, improve, limit, power, mark);
    // With a limit of 34 and no mark the text is left out, while a limit of 33 is shown without
    // one.
    if (limit <= 0 || (limit >= HighTier && mark < 1))
        return {};
    return "    " + VDStringTable::Get(name->text, limit * EHANCE_MULTIPLE_VALUE, power);
}

std::string UtilitySetting::GetPercentStat(int32_t value) {
    // The value is in tenths of a percent: 125 gives 12.5%, and 120 gives 12% because the pattern
    // drops a zero decimal.
    return Format("{0:0.#}%", float(value) / 10);
}
