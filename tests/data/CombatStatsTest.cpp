/*
 * Checks a character's stats, fighting power and move speed as computed by S03_DATA_OBJECT. For
 * stats and power, Rules calculates the same figures a second time from the same tables and
 * records, guided by a row of Lines for each stat. The fixture loads the sample tables, dresses a
 * character through Wear and Grow, and lets ExpectAsWritten compare both sides, for handmade
 * characters and then for random ones. Worked examples with fixed numbers guard against a mistake
 * shared by both. Results are floats cut to whole numbers, so even the order of additions is part
 * of what is compared.
 */
#include "core/E_STAT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemAbilityRows.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>
#include <random>

using namespace engine;
using Tables = S03_DATA_OBJECT;
using enum E_STAT_TYPE;

namespace {

// The order matters. The values index Whole, WithoutBuffs, Lines and the animal getters, and stat
// - 1 is the buff row, from 1 for Attack to 7 for Critical. Ranges rely on it too: stat <= Defense
// picks the four stats that the sin state multiplies.
enum Stat { Life, Mana, Attack, Defense, Success, Block, ElementAttack, ElementDefense, Critical, StatCount };

using Asked = int32_t (Tables::*)(const G_AVATAR_INFO&, const G_OBJECT_FOR_AVATAR&) const;
constexpr Asked Whole[] = {
    &Tables::GET_LIFE_WITH_MY_CHARACTER,
    &Tables::GET_MANA_WITH_MY_CHARACTER,
    &Tables::GET_ATTACK_POWER_WITH_MY_CHARACTER,
    &Tables::GET_DEFENSE_POWER_WITH_MY_CHARACTER,
    &Tables::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER,
    &Tables::GET_ATTACK_BLOCK_WITH_MY_CHARACTER,
    &Tables::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER,
    &Tables::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER,
    &Tables::GET_CRITICAL_WITH_MY_CHARACTER,
};
// The two nulls keep the indices in step with Stat. ExpectAsWritten skips them, so
// Rules::WithoutBuffs is not asked for Life or Mana.
constexpr Asked WithoutBuffs[] = {
    nullptr,
    nullptr,
    &Tables::GET_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_ATTACK_BLOCK_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf,
    &Tables::GET_CRITICAL_WITH_MY_CHARACTER_NoneBuf,
};

using ByNumber = int32_t (Tables::*)(int32_t) const;
using ByItem = int32_t (Tables::*)(const ITEM_FACTOR&) const;

/// A stat's line in the rules of the game. Letters say how upgrades raise it, a place for each equipment slot.
struct Line {
    // Getters by item number and by character level. Critical has no level getter, so Level must
    // not be called for it; Base and Animal return before they would.
    ByNumber item, level;
    E_STAT_TYPE code;
    // The position in the string is the slot number. In " FF F F T" slots 1, 2, 4 and 6 have F and
    // slot 8 has T; a space, or a slot past the end, means that upgrades add nothing.
    std::string_view slots;
    // Extra amounts for items of sin level 3 under the letters F and C, and G when it is read as
    // F. A row without these letters may leave both null, as Mana does.
    ByItem step, fix;
    // Item types that count as jewels for this stat when they sit in a socket.
    std::vector<int32_t> jewels;
    // Key for the ability of the item in slot 10; with E_None, Cap gives 0.
    E_STAT_TYPE cap;
    // Codes asked of the costume in slot 9, once for its statistics and once for the additional
    // ones. Defense has two, and both count.
    std::vector<E_STAT_TYPE> costume;
    E_STAT_TYPE set;
};
// One row for each Stat, in the order of the enum, because rows are found by Lines[stat]. A new
// stat needs its row at the same position here and in the two getter tables above.
const Line Lines[] = {
    {&Tables::GET_STAMINA_WITH_ITEM_DATA,
     &Tables::GET_LIFE_WITH_LEVEL_DATA,
     E21_C_Stamina,
     " CT",
     &Tables::GET_STAMINA_SET_VAL,
     &Tables::GET_ABILITY_FIX_LIFE_SET_VAL,
     {34},
     E21_C_Stamina,
     {E12_A_C_Stamina},
     E12_A_C_Stamina},
    {&Tables::GET_MANA_WITH_ITEM_DATA,
     &Tables::GET_MANA_WITH_LEVEL_DATA,
     E22_C_Mana,
     "   T",
     nullptr,
     nullptr,
     {},
     E22_C_Mana,
     {E13_A_C_Mana},
     E13_A_C_Mana},
    {&Tables::GET_ATTACK_POWER_WITH_ITEM_DATA,
     &Tables::GET_ATTACK_POWER_WITH_LEVEL_DATA,
     E5_AttackPower,
     "     F",
     &Tables::GET_ATTACK_POWER_SET_VAL,
     &Tables::GET_ABILITY_FIX_ATTACK_POWER_SET_VAL,
     {32, 46},
     E_None,
     {E5_AttackPower},
     E5_AttackPower},
    {&Tables::GET_DEFENSE_POWER_WITH_ITEM_DATA,
     &Tables::GET_DEFENSE_POWER_WITH_LEVEL_DATA,
     E6_Defense,
     " FF F F T",
     &Tables::GET_DEFENSE_POWER_SET_VAL,
     &Tables::GET_ABILITY_FIX_DEFFENCE_POWER_SET_VAL,
     {33},
     E_None,
     {E6_Defense, E19_C_ExtraDefense},
     E6_Defense},
    {&Tables::GET_ATTACK_SUCCESS_WITH_ITEM_DATA,
     &Tables::GET_ATTACK_SUCCESS_WITH_LEVEL_DATA,
     E7_AttackSuccess,
     "    FF",
     &Tables::GET_ATTACK_SUCCESS_POWER_SET_VAL,
     &Tables::GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL,
     {35},
     E_None,
     {E14_A_C_AttackSuccess},
     E7_AttackSuccess},
    {&Tables::GET_ATTACK_BLOCK_WITH_ITEM_DATA,
     &Tables::GET_ATTACK_BLOCK_WITH_LEVEL_DATA,
     E8_Evasion,
     "  F   F",
     &Tables::GET_ATTACK_BLOCK_SET_VAL,
     &Tables::GET_ABILITY_FIX_ATTACK_BLOCK_SET_VAL,
     {36},
     E8_Evasion,
     {E15_A_C_Evasion},
     E8_Evasion},
    {&Tables::GET_ELEMENT_ATTACK_POWER_WITH_ITEM_DATA,
     &Tables::GET_ELEMENT_ATTACK_POWER_WITH_LEVEL_DATA,
     E9_ElementalPower,
     " E      F",
     &Tables::GET_ELEMENT_ATTACK_POWER_SET_VAL,
     &Tables::GET_ABILITY_FIX_ELEMENT_POWER_SET_VAL,
     {37},
     E9_ElementalPower,
     {E16_A_C_ElementalPower},
     E9_ElementalPower},
    {&Tables::GET_ELEMENT_DEFENSE_POWER_WITH_ITEM_DATA,
     &Tables::GET_ELEMENT_DEFENSE_POWER_WITH_LEVEL_DATA,
     E10_ElementalDefense,
     " G F",
     &Tables::GET_ELEMENT_DEFENSE_POWER_SET_VAL,
     &Tables::GET_ABILITY_FIX_ELEMENT_DEFENCE_SET_VAL,
     {38},
     E10_ElementalDefense,
     {E17_A_C_ElementalDefense},
     E10_ElementalDefense},
    {&Tables::GET_CRITICAL_WITH_ITEM_DATA,
     nullptr,
     E_None,
     "",
     nullptr,
     nullptr,
     {39},
     E11_Critical,
     {E18_C_Critical},
     E11_Critical},
};

/// The rules step by step and as plainly as they read, with none of the game's own sums. Floats have 32 bits and are
/// added in the written order.
class Rules {
public:
    // The three records are kept by reference and must outlive this object. The set totals and the
    // sin state, however, are taken here once, so a change of equipment calls for a new Rules.
    Rules(const Tables& data, const G_AVATAR_INFO& who, const G_OBJECT_FOR_AVATAR& seen)
        : data(data), who(who), seen(seen), sets(AVATAR_EXTENSIONS::Get_AvatarTotalSetStatInfo(who)),
          sin(UtilitySetting::Get_SinSetState(who)) {}

    // Multipliers reach only what has been added before them, so a step moved up or down changes
    // the result. Jewels are gathered apart and join at the end, which keeps the sin state, buffs,
    // animal and pet from raising them.
    int32_t Whole(Stat stat) const {
        float v = Base(stat) + 0;
        float jewels = 0;
        // For ElementDefense the letter G is read as F here, which adds the extra amounts of sin
        // level 3. The other two calculations leave them out.
        FirstPass(stat, v, jewels, stat == ElementDefense, 1);
        v += Cap(stat);
        v = SinAndCostume(stat, v);
        v = Potions(stat, v);
        // The buff is a percentage: 12 in row 1 multiplies the attack gathered so far by 1.12.
        // Life and Mana have no buff row.
        if (stat >= Attack)
            v = v * (float(seen.mSkillBuffInfo(stat - 1, 0)) * 0.01f + 1);
        v = Animal(stat, v);

        const ITEM_FACTOR& pet = Slot(0);
        switch (stat) {
        case Life:
            v = AtMostItself(v, data.GetPetLifeUp(pet.mIndex, pet.mExperience));
            v += data.GetPetJewelLifeUp(pet.mIndex, pet.mSocketInfo[0]);
            break;
        case Mana:
            v = AtMostItself(v, data.GetPetManaUp(pet.mIndex, pet.mExperience));
            break;
        case Attack:
            v = AtMostItself(v, data.GetPetAttackPowerUp(pet.mIndex, pet.mExperience));
            v += data.GetPetJewelAttackUp(pet.mIndex, pet.mSocketInfo[0]);
            break;
        case Defense:
            v = AtMostItself(v, data.GetPetDefensePowerUp(pet.mIndex, pet.mExperience));
            v += data.GetPetJewelDefenseUp(pet.mIndex, pet.mSocketInfo[0]);
            break;
        default:
            break;
        }
        v = AnimalFixed(stat, v);
        v = Wrists(stat, v);
        // The check takes no character and answers for the current one, so who gains 500 life from
        // a costume that another record wears.
        if (stat == Life && UtilitySetting::Check_EquipedSiegeCostume())
            v += 500;
        // The set total for Critical is in hundredths of the inner unit, while the other totals
        // count in full.
        v += stat == Critical ? float(Set(E11_Critical)) * 0.01f : float(Set(Lines[stat].set));
        // Mana takes its pet jewel only after wrists and set, unlike Life, Attack and Defense,
        // which add theirs right after the pet. The place matters for rounding.
        if (stat == Mana)
            v += data.GetPetJewelManaUp(pet.mIndex, pet.mSocketInfo[0]);
        // A jewel's critical counts a tenth. With base 3, an item of 2 and a jewel of 5 this is 5
        // + 0.5, which Rest turns into 55.
        return Rest(stat, stat == Critical ? jewels / 10 + v : jewels + v);
    }

    // Besides the buffs, this sum leaves out the slot 10 ability, the animal, the siege costume
    // and the jewels in equipment sockets. A pet adds to Attack and Defense only.
    int32_t WithoutBuffs(Stat stat) const {
        // FirstPass needs somewhere to put the jewels, but this result does not use them.
        float v = Base(stat), jewels = 0;
        FirstPass(stat, v, jewels, false, 1, false);
        v = SinAndCostume(stat, v);
        v = Potions(stat, v);
        // The pet's growth comes from the seen object and its socket from the character. Wear and
        // Grow write slot 0 to both, so the two agree in these tests.
        const ITEM_FACTOR &pet = seen.mEquipInfo[0], &own = Slot(0);
        if (stat == Attack)
            v = AtMostItself(v, data.GetPetAttackPowerUp(pet.mIndex, pet.mExperience));
        if (stat == Defense)
            v = AtMostItself(v, data.GetPetDefensePowerUp(pet.mIndex, pet.mExperience));
        v = Wrists(stat, v);
        v += stat == Critical ? float(Set(E11_Critical)) * 0.01f : float(Set(Lines[stat].set));
        if (stat == Attack)
            v += data.GetPetJewelAttackUp(pet.mIndex, own.mSocketInfo[0]);
        if (stat == Defense)
            v += data.GetPetJewelDefenseUp(own.mIndex, own.mSocketInfo[0]);
        return Rest(stat, v);
    }

    // Adds raw points and the worth of the equipment in one number. Level and the stats derived
    // from points are left out: v starts at 0, or at 3 for Critical, rather than at Base.
    int32_t FightingPower() const {
        // The active state of this content row decides whether slots 18 to 37 count at all. The
        // single stats above count those slots regardless of it.
        const bool later = data.GET_CONTENTS_ACTIVE_DATA(200002);
        const bool costume = Contents().OpenWeaponCostumeAddStat;
        int32_t power = who.mStatPoint + who.mVitality + who.mKi + who.mStrength + who.mWisdom + who.mLifePotion +
                        who.mManaPotion + who.mStrengthPotion + who.mWisdomPotion + who.mDrugStatPoint +
                        who.mDrugStatVitality + who.mDrugStatKi + who.mDrugStatStrength + who.mDrugStatWisdom;
        // The four primary stats enter unweighted, so one point of vitality is worth 1 here but 20
        // in Life.
        for (ByNumber primary : {&Tables::GET_VITALITY_WITH_ITEM_DATA, &Tables::GET_KI_WITH_ITEM_DATA,
                                 &Tables::GET_STRENGTH_WITH_ITEM_DATA, &Tables::GET_WISDOM_WITH_ITEM_DATA}) {
            for (int slot = 0; slot < 38; ++slot)
                if (Fits(slot) && (slot < 18 || later))
                    power += (data.*primary)(Slot(slot).mIndex);
            for (int32_t socket : costume ? CostumeSockets() : std::vector<int32_t>())
                power += (data.*primary)(socket);
        }
        power += Set(E1_Stat_Helth) + Set(E2_Stat_Ki) + Set(E3_Stat_Power) + Set(E4_Stat_Agility);

        // Declared outside the loop, so the jewels of all stats share one sum and are cut to a
        // whole number only once, at the end.
        float jewels = 0;
        for (int i = 0; i < StatCount; ++i) {
            const Stat stat = Stat(i);
            // Critical stays in its inner unit here: a beginner's 3 adds 3 to the power, though
            // the stat itself is shown as 30.
            float v = stat == Critical ? 3 : 0;
            // Critical jewels are divided by ten as they are added, because the shared sum no
            // longer tells them apart later.
            FirstPass(stat, v, jewels, false, stat == Critical ? 10 : 1);
            v += Cap(stat);
            v = SinAndCostume(stat, v);
            v = PowerOfCompanions(stat, v);
            v += stat == Critical ? float(Set(E11_Critical)) * 0.01f : float(Set(Lines[stat].set));
            // The later slots come before the earrings here, while Rest takes the earrings first.
            // Both orders are kept as they are for the sake of float rounding.
            for (int slot = 18; later && slot < 38; ++slot)
                if (Fits(slot) && !IsWrist(slot))
                    v += Value(stat, Slot(slot).mIndex);
            for (int slot : {16, 17})
                v = Earring(stat, v, slot);
            for (int32_t socket : costume ? CostumeSockets() : std::vector<int32_t>())
                v += Value(stat, socket);
            // The fraction is dropped for each stat on its own: two stats of 10.6 add 20, not 21.
            power += int32_t(v);
        }
        return power + int32_t(jewels);
    }

private:
    // Slots 0 to 15 are in the first array and 16 to 37 in the second, so slot 19 is
    // mEquipInfo_2[3].
    const ITEM_FACTOR& Slot(int slot) const { return slot < 16 ? who.mEquipInfo[slot] : who.mEquipInfo_2[slot - 16]; }
    // An item may be one level above its wearer. At level 50 an item of level 51 counts and one of
    // level 52 does not.
    bool Fits(int slot) const { return who.mLevel >= data.GET_LEVEL_WITH_ITEM_DATA(Slot(slot).mIndex) - 1; }
    // Goes by the item's type and not by the slot. FirstPass and Rest therefore skip a bracelet
    // wherever it is, and Wrists alone adds its stats.
    bool IsWrist(int slot) const { return UtilitySetting::IsWristTypeWithItemIndex(Slot(slot).mIndex); }
    float Value(Stat stat, int32_t item) const { return float((data.*Lines[stat].item)(item)); }
    // A key without an entry counts as 0. The map is const, so operator[] is not available.
    int32_t Set(E_STAT_TYPE key) const { return sets.contains(key) ? sets.at(key) : 0; }
    // The pet adds at most the value itself, so it can no more than double a stat: 100 with a pet
    // of 150 gives 200, and with a pet of 30 gives 130.
    static float AtMostItself(float v, float pet) { return v < pet ? v + v : v + pet; }

    // Items in the open sockets of slot 19. An empty slot gives an empty list whatever its sockets
    // hold, and zero sockets are dropped. With two sockets open, {a, 0, b} yields only a. The
    // level of the item is not asked here.
    std::vector<int32_t> CostumeSockets() const {
        std::vector<int32_t> items;
        for (int i = 0; Slot(19).mIndex >= 1 && i < Contents().WeaponCostumeSoketCount; ++i)
            if (Slot(19).mSocketInfo[i] >= 1)
                items.push_back(Slot(19).mSocketInfo[i]);
        return items;
    }

    // Sums in whole numbers and converts once at the end. Bracelets are not excluded, so their
    // primary points count in any slot, provided that their level fits.
    float Points(int32_t own, ByNumber getter, E_STAT_TYPE key) const {
        for (int slot = 0; slot < 38; ++slot)
            if (Fits(slot))
                own += (data.*getter)(Slot(slot).mIndex);
        for (int32_t socket : CostumeSockets())
            own += (data.*getter)(socket);
        return float(own + Set(key));
    }
    float Vitality() const {
        return Points(who.mVitality + who.mDrugStatVitality, &Tables::GET_VITALITY_WITH_ITEM_DATA, E1_Stat_Helth);
    }
    float Ki() const { return Points(who.mKi + who.mDrugStatKi, &Tables::GET_KI_WITH_ITEM_DATA, E2_Stat_Ki); }
    float Strength() const {
        return Points(who.mStrength + who.mDrugStatStrength, &Tables::GET_STRENGTH_WITH_ITEM_DATA, E3_Stat_Power);
    }
    float Wisdom() const {
        return Points(who.mWisdom + who.mDrugStatWisdom, &Tables::GET_WISDOM_WITH_ITEM_DATA, E4_Stat_Agility);
    }
    float Level(Stat stat) const { return float((data.*Lines[stat].level)(who.mLevel)); }

    // The brackets fix the order of the float sums: the level is added between the two products.
    // StatPart groups the same products without the level, so the two must be changed together
    // when a factor changes.
    float Base(Stat stat) const {
        switch (stat) {
        case Life:
            return Vitality() * 20 + Level(stat);
        case Mana:
            return Ki() * 15.31f + Level(stat);
        case Attack:
            if (who.mWeapon == 1)
                return (Strength() * 2.65f + Level(stat)) + Ki() * 1.43f;
            if (who.mWeapon == 2)
                return (Strength() * 2.8f + Level(stat)) + Ki() * 1.51f;
            // Any weapon kind but 1 and 2 ends here.
            return (Strength() * 2.51f + Level(stat)) + Ki() * 1.35f;
        case Defense:
            return Wisdom() * 1.63f + Level(stat);
        case Success:
            return Strength() * 1.71f + Level(stat);
        case Block:
            return (Wisdom() * 1.67f + Level(stat)) + Vitality() * 0.9f;
        // In the inner unit; Rest multiplies by ten, which makes 30 for a character with nothing
        // on.
        case Critical:
            return 3;
        default:
            return Level(stat);
        }
    }
    /// What of the base an animal leaves alone, besides the level.
    float StatPart(Stat stat) const {
        switch (stat) {
        case Life:
            // Life and Mana hold back only the character's own points. Points from equipment thus
            // stay in the part that the animal raises, whereas the stats below hold back the
            // points from equipment as well.
            return float(who.mVitality + who.mDrugStatVitality) * 20;
        case Mana:
            return float(who.mKi + who.mDrugStatKi) * 15.31f;
        case Attack:
            if (who.mWeapon == 1)
                return Strength() * 2.65f + Ki() * 1.43f;
            return who.mWeapon == 2 ? Strength() * 2.8f + Ki() * 1.51f : Strength() * 2.51f + Ki() * 1.35f;
        case Defense:
            return Wisdom() * 1.63f;
        case Success:
            return Strength() * 1.71f;
        case Block:
            return Wisdom() * 1.67f + Vitality() * 0.9f;
        default:
            return 0;
        }
    }

    // Walks slots 0 to 15 and adds item values and upgrades to v, but jewels to their own sum.
    // Both are running totals that the caller sets up. jewelParts divides a jewel's value before
    // it is added.
    void FirstPass(Stat stat, float& v, float& jewels, bool cloakSteps, float jewelParts,
                   bool petOptions = true) const {
        const Line& line = Lines[stat];
        for (int slot = 0; slot < 16; ++slot) {
            const ITEM_FACTOR& item = Slot(slot);
            // Bracelets wait for Wrists, which has no level check. Counting them here too would
            // add them twice.
            if (IsWrist(slot) || !Fits(slot))
                continue;
            v += Value(stat, item.mIndex);
            // The strings end at their last letter, so the length is checked before indexing.
            char rule = slot < int(line.slots.size()) ? line.slots[slot] : ' ';
            v = Upgraded(stat, v, item, rule == 'G' && cloakSteps ? 'F' : rule);
            // With 2167 in its first socket, the item in slot 0 uses the rest as pairs of a mark
            // and an amount. {2167, 9999, 12, 9999, 5} adds 12 + 5 = 17 to Critical; a mark other
            // than 9999 adds nothing.
            if (stat == Critical && slot == 0 && item.mSocketInfo[0] == 2167) {
                if (petOptions && item.mSocketInfo[1] == 9999)
                    v += float(item.mSocketInfo[2]);
                if (petOptions && item.mSocketInfo[3] == 9999)
                    v += float(item.mSocketInfo[4]);
                // The other sockets hold marks and amounts, not items, so the jewel search below
                // must not look them up.
                continue;
            }
            // Only the first four sockets can hold jewels. An item for which Check_StatHaveCap
            // holds is passed over, and in slot 10 Cap reads its ability instead.
            for (int i = 0; i < 4 && !UtilitySetting::Check_StatHaveCap(item); ++i)
                for (int32_t type : line.jewels)
                    if (item.mSocketInfo[i] != 0 && data.GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mSocketInfo[i]) == type)
                        jewels += Value(stat, item.mSocketInfo[i]) / jewelParts;
        }
    }

    // Adds what upgrades are worth; the item's plain value is already in v. F counts improve and
    // melt, plus the extra amounts at sin level 3. G does the same without the extras. C counts
    // like F, but only at sin level 3, and T counts only improve, also at that level. E matters
    // only for sin levels 4 to 7.
    float Upgraded(Stat stat, float v, const ITEM_FACTOR& item, char rule) const {
        const Line& line = Lines[stat];
        const float s = Value(stat, item.mIndex), improve = float(item.mImprove), melt = float(item.mMelt);
        const int32_t sinLevel = UtilitySetting::Get_SinLevelState(item.mIndex);
        if (rule == ' ')
            return v;
        // Items of sin levels 4 to 7 take their amounts from tables instead of the percentages
        // below. Every letter leads here; T alone leaves out the melt.
        if (sinLevel >= 4 && sinLevel <= 7) {
            if (item.mImprove >= 1)
                v += float(UtilitySetting::Get_4SinItemImprovedValue(line.code, item));
            return rule == 'T' ? v : v + float(UtilitySetting::Get_4SinItemMeltValue(line.code, item));
        }
        // Share of the item's value for each step of improve and melt. An attack of 200 with
        // improve 10 and melt 5 gains 200 * 0.3 + 200 * 0.021 = 64.2; another stat gains 200 *
        // 0.25 + 200 * 0.042 = 58.4.
        const float a = stat == Attack ? 0.03f : 0.025f, b = stat == Attack ? 0.0042f : 0.0084f;
        // Calls through step and fix, which are null for Mana and Critical. It may run only for a
        // letter whose row fills them.
        const auto steps = [&](float sum) {
            return (sum + float((data.*line.step)(item))) + float((data.*line.fix)(item));
        };
        switch (rule) {
        case 'F':
            v = (v + (improve * a) * s) + (melt * b) * s;
            return sinLevel == 3 ? steps(v) : v;
        case 'G':
            return (v + (improve * a) * s) + (melt * b) * s;
        case 'C':
            return sinLevel == 3 ? steps((v + (improve * a) * s) + (melt * b) * s) : v;
        case 'T':
            return sinLevel == 3 ? v + (improve * a) * s : v;
        default: // E
            return v;
        }
    }

    // Looks at slot 10 alone and does not ask for its level.
    float Cap(Stat stat) const {
        return UtilitySetting::Check_StatHaveCap(Slot(10)) && Lines[stat].cap != E_None
                   ? float(UtilitySetting::GetCapAbility(Slot(10), Lines[stat].cap))
                   : 0;
    }

    // The multiplier comes first, so costume amounts are not raised by it. State 1 gives 5 percent
    // and state 5 gives 15; a state outside 1 to 5 changes nothing.
    float SinAndCostume(Stat stat, float v) const {
        if (stat <= Defense)
            v *= sin == 1 ? 1.05f : sin == 2 ? 1.07f : sin == 3 ? 1.09f : sin == 4 ? 1.11f : sin == 5 ? 1.15f : 1;
        for (E_STAT_TYPE code : Lines[stat].costume)
            v += data.Get_CostumeItemStatistics(code, Slot(9));
        // A second loop on purpose: the two Defense codes are added as plain, plain, additional,
        // additional. One loop for both would change the order of the float sum.
        for (E_STAT_TYPE code : Lines[stat].costume)
            v += data.Get_CostumeItemAdditionalStatistics(code, Slot(9));
        // Critical gets a fixed amount instead of a percentage. State 4 adds 5, which shows as 50
        // after Rest.
        if (stat == Critical)
            v += sin == 1 ? 1 : sin == 2 ? 1.5f : sin == 3 ? 2 : sin == 4 ? 5 : sin == 5 ? 7.5f : 0;
        return v;
    }

    // Fixed amounts for each potion: 11 life potions give 220 life. Wisdom potions serve both
    // Success and Block, 2 for each, and Defense, the element stats and Critical get nothing.
    float Potions(Stat stat, float v) const {
        switch (stat) {
        case Life:
            return v + float(who.mLifePotion * 20);
        case Mana:
            return v + float(who.mManaPotion * 25);
        case Attack:
            return v + float(who.mStrengthPotion * 3);
        case Success:
        case Block:
            return v + float(who.mWisdomPotion * 2);
        default:
            return v;
        }
    }

    float AnimalPercent(Stat stat) const {
        using Up = float (Tables::*)(int32_t, int32_t, int32_t, int32_t) const;
        // Eight getters in the order of Stat, with none for Critical. Callers must rule out
        // Critical first, or the index runs past the end.
        constexpr Up ups[] = {&Tables::GetAnimalLifeUp,
                              &Tables::GetAnimalManaUp,
                              &Tables::GetAnimalAttackPowerUp,
                              &Tables::GetAnimalDefensePowerUp,
                              &Tables::GetAnimalAttackSuccessUp,
                              &Tables::GetAnimalAttackBlockUp,
                              &Tables::GetAnimalElementAttackPowerUp,
                              &Tables::GetAnimalElementDefensePowerUp};
        const ITEM_FACTOR& animal = Slot(7);
        return (data.*ups[stat])(animal.mIndex, animal.mImprove, animal.mExperience, animal.mImproveSafeDate);
    }
    float Animal(Stat stat, float v) const {
        const ITEM_FACTOR& animal = Slot(7);
        // Comes before AnimalPercent and Level, neither of which can be asked for Critical.
        if (animal.mIndex == 0 || stat == Critical)
            return v;
        // What is left after taking off the base is the gain from equipment, costumes, potions and
        // buffs, and only this is raised. With v 1000, stat part 600 and level 200, the rest is
        // 200; a = 10 and u = 0.05 then add 200 * 0.15 = 30.
        const float rest = (v - StatPart(stat)) - Level(stat), a = AnimalPercent(stat);
        const float u = data.GET_ANIMAL_EQUIP_SET_STAT_UP(animal);
        switch (stat) {
        case Life:
            return (v + rest * (a * 0.01f + u)) + Value(stat, animal.mSocketInfo[0]);
        // The gain in attack is cut to a whole number before it is added, unlike that of Life and
        // Defense. The sockets are fixed too: 0 for Life, 1 for Defense, 2 for Attack.
        case Attack:
            return (v + float(int32_t(rest * (a * 0.01f + u)))) + Value(stat, animal.mSocketInfo[2]);
        case Defense:
            return (v + rest * (a * 0.01f + u)) + Value(stat, animal.mSocketInfo[1]);
        // From here on the animal helps only while mImproveSafeDate is at least 1, and u plays no
        // part. Mana's gain is also cut to a whole number.
        case Mana:
            return animal.mImproveSafeDate >= 1 ? v + float(int32_t(rest * a * 0.01f)) : v;
        default:
            return animal.mImproveSafeDate >= 1 ? v + rest * a * 0.01f : v;
        }
    }
    // Adds an amount that does not depend on the stat's size. Mana, Success, Block and Critical
    // keep f at 0 and pass through unchanged, as does a stat whose animal is absent or has
    // mImproveSafeDate below 1.
    float AnimalFixed(Stat stat, float v) const {
        const ITEM_FACTOR& animal = Slot(7);
        const int32_t item = animal.mIndex, stage = animal.mImprove, grown = animal.mExperience,
                      fed = animal.mImproveSafeDate;
        float f = 0;
        if (stat == Life)
            f = data.GetAnimalLifeUpFixedValue(item, stage, grown, fed);
        if (stat == Attack)
            f = data.GetAnimalAttackPowerUpFixedValue(item, stage, grown, fed);
        if (stat == Defense)
            f = data.GetAnimalDefensePowerUpFixedValue(item, stage, grown, fed);
        if (stat == ElementAttack)
            f = data.GetAnimalElementAttackPowerUpFixedValue(item, stage, grown, fed);
        if (stat == ElementDefense)
            f = data.GetAnimalElementDefensePowerUpFixedValue(item, stage, grown, fed);
        return item != 0 && fed >= 1 && f > 0 ? v + f : v;
    }

    // The counterpart of the animal and pet steps in Whole for the fighting power. The percentage
    // applies to the full v, because there is no base in it to hold back, and the pet's share is
    // not limited to v. For Attack nothing is cut to a whole number before the end.
    float PowerOfCompanions(Stat stat, float v) const {
        const ITEM_FACTOR &animal = Slot(7), &pet = Slot(0);
        if (animal.mIndex != 0 && stat != Critical) {
            const float a = AnimalPercent(stat), u = data.GET_ANIMAL_EQUIP_SET_STAT_UP(animal);
            if (stat == Life || stat == Attack || stat == Defense)
                v = (v + v * (a * 0.01f + u)) + Value(stat, animal.mSocketInfo[stat == Life     ? 0
                                                                               : stat == Attack ? 2
                                                                                                : 1]);
            else if (animal.mImproveSafeDate >= 1)
                v = v + (v * a) * 0.01f;
        }
        switch (stat) {
        case Life:
            v = (v + data.GetPetLifeUp(pet.mIndex, pet.mExperience)) +
                data.GetPetJewelLifeUp(pet.mIndex, pet.mSocketInfo[0]);
            v = Wrists(stat, v);
            return AnimalFixed(stat, UtilitySetting::Check_EquipedSiegeCostume() ? v + 500 : v);
        case Mana:
            v = (v + data.GetPetManaUp(pet.mIndex, pet.mExperience)) +
                data.GetPetJewelManaUp(pet.mIndex, pet.mSocketInfo[0]);
            return Wrists(stat, v);
        case Attack:
            v = (v + data.GetPetAttackPowerUp(pet.mIndex, pet.mExperience)) +
                data.GetPetJewelAttackUp(pet.mIndex, pet.mSocketInfo[0]);
            return AnimalFixed(stat, Wrists(stat, v));
        case Defense:
            v = (v + data.GetPetDefensePowerUp(pet.mIndex, pet.mExperience)) +
                data.GetPetJewelDefenseUp(pet.mIndex, pet.mSocketInfo[0]);
            return AnimalFixed(stat, Wrists(stat, v));
        // These stats take the animal's fixed amount before the wrists, while Attack and Defense
        // take it after them. The order affects only rounding.
        default:
            return Wrists(stat, AnimalFixed(stat, v));
        }
    }

    // Bracelets count in slots 14 and 15 alone and without a level check.
    float Wrists(Stat stat, float v) const {
        for (int slot : {14, 15})
            if (IsWrist(slot))
                v += Value(stat, Slot(slot).mIndex);
        return v;
    }

    // Adds the item's value and, from improve 1 on, a table amount that does not depend on its sin
    // level. Critical is kept out of the table because its code is E_None.
    float Earring(Stat stat, float v, int slot) const {
        if (!Fits(slot) || IsWrist(slot))
            return v;
        v += Value(stat, Slot(slot).mIndex);
        return stat != Critical && Slot(slot).mImprove >= 1
                   ? v + float(UtilitySetting::Get_4SinItemImprovedValue(Lines[stat].code, Slot(slot)))
                   : v;
    }

    // Ends both kinds of single stat: earrings, then slots 18 to 37, then the weapon costume's
    // sockets. The fraction is dropped only here, and Critical is multiplied by ten first, so 5.5
    // becomes 55 instead of 50.
    int32_t Rest(Stat stat, float total) const {
        for (int slot : {16, 17})
            total = Earring(stat, total, slot);
        for (int slot = 18; slot < 38; ++slot)
            if (Fits(slot) && !IsWrist(slot))
                total += Value(stat, Slot(slot).mIndex);
        for (int32_t socket : CostumeSockets())
            total += Value(stat, socket);
        return int32_t(stat == Critical ? total * 10 : total);
    }

    const Tables& data;
    const G_AVATAR_INFO& who;
    const G_OBJECT_FOR_AVATAR& seen;
    const std::map<E_STAT_TYPE, int32_t> sets;
    const int32_t sin;
};

// The character and the seen object are new for each test, while data and own refer to shared
// state. Tests that write items put them in the shared tables.
class CombatStatsTest : public testing::Test {
protected:
    CombatStatsTest() {
        OpenSampleBundles();
        VDLocalization::RESetup();
        data.LoadCommonCsvData();
        data.LoadCsvData();
        who.Initialize();
        seen.Initialize();
    }

    ITEM_FACTOR& Slot(int slot) { return slot < 16 ? who.mEquipInfo[slot] : who.mEquipInfo_2[slot - 16]; }
    // Leaves experience and mImproveSafeDate alone, so a new item inherits the growth of the one
    // before it until Grow is called.
    void Wear(int slot, int32_t item, int32_t improve = 0, int32_t melt = 0,
              Array<int32_t> sockets = Array<int32_t>(5)) {
        ITEM_FACTOR& worn = Slot(slot);
        worn.mIndex = item;
        worn.mImprove = improve;
        worn.mMelt = melt;
        worn.mSocketInfo = sockets;
        // The getters without buffs read the pet from the seen object, so slot 0 has to be the
        // same in both records.
        if (slot == 0)
            seen.mEquipInfo[0] = worn;
    }
    // Satiety goes to mImproveSafeDate, and leaving it out sets it to 0, which stops most help
    // from an animal.
    void Grow(int slot, int32_t experience, int32_t satiety = 0) {
        Slot(slot).mExperience = experience;
        Slot(slot).mImproveSafeDate = satiety;
        if (slot == 0)
            seen.mEquipInfo[0] = Slot(0);
    }
    int32_t Ask(Stat stat) const { return (data.*Whole[stat])(who, seen); }

    void ExpectAsWritten(const std::string& character) const {
        // Made anew for each comparison, after the equipment is in place, because the constructor
        // fixes the set totals.
        const Rules rules(data, who, seen);
        for (int stat = 0; stat < StatCount; ++stat) {
            EXPECT_EQ(Ask(Stat(stat)), rules.Whole(Stat(stat))) << character << ", stat " << stat;
            if (WithoutBuffs[stat]) {
                EXPECT_EQ((data.*WithoutBuffs[stat])(who, seen), rules.WithoutBuffs(Stat(stat)))
                    << character << ", stat " << stat << " without buffs";
            }
        }
        EXPECT_EQ(data.GET_CHARACTER_FIGHTING_POWER(who, seen), rules.FightingPower()) << character;
    }

    Tables& data = Tables::Instance();
    // The current character. The siege costume and the equipment's move speed follow this record
    // and not who.
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    G_AVATAR_INFO who; // not the current character
    G_OBJECT_FOR_AVATAR seen;
};

TEST_F(CombatStatsTest, CharactersOfTheSampleWorld) {
    who.mLevel = 1;
    // Without points or equipment, nothing but the level is left of Life.
    EXPECT_EQ(Ask(Life), data.GET_LIFE_WITH_LEVEL_DATA(1));
    EXPECT_EQ(Ask(Critical), 30);
    // Only the 3 of Critical remains, as level values do not count as power.
    EXPECT_EQ(data.GET_CHARACTER_FIGHTING_POWER(who, seen), 3);
    ExpectAsWritten("a beginner");

    who.mLevel = 146;
    who.mWeapon = 1;
    who.mVitality = 120, who.mKi = 80, who.mStrength = 301, who.mWisdom = 77;
    who.mDrugStatStrength = 7, who.mLifePotion = 11, who.mWisdomPotion = 3;
    Wear(0, 1012, 0, 0, {2080, 0, 0, 0, 0});
    Grow(0, 90000001);
    Wear(1, 20601, 5, 2);
    // Improve and melt vary with the slot: slot 2 gets 23 and 2, slot 8 gets 29 and 3.
    for (const auto& [slot, item] : {std::pair(2, 20103), {3, 20403}, {4, 20203}, {5, 11103}, {6, 20303}, {8, 20503}})
        Wear(slot, item, 21 + slot, slot % 5, {40102, 40302, 40802, 40801, 0});
    // Row 1 belongs to Attack and row 7 to Critical, the first and the last that Whole reads.
    seen.mSkillBuffInfo(1, 0) = 12;
    seen.mSkillBuffInfo(7, 0) = 3;
    ExpectAsWritten("one in third-step items, with jewels and a pet");

    // Builds on the character before: the pet, slots 1 to 4, 6 and 8, the points and the buffs
    // stay, and only what follows is replaced or added.
    who.mLevel = 169;
    Wear(5, 11104, 8, 4, {40151, 40102, 0, 0, 0});
    Wear(7, 2601, 3, 0, {3501, 3601, 3701, 0, 0});
    Grow(7, 71234567, 5000);
    Wear(9, 6001, 13, 0, {31221, 23150, 12345, 67890, 0});
    Grow(9, 123456780, 214434400);
    Wear(10, 4017, 0, 0, {3, 14, 0, 0, 0});
    Wear(14, 21101);
    Wear(15, 21002);
    Wear(16, 20701, 4);
    Wear(17, 20701, 1);
    Wear(19, 6501, 0, 0, {40151, 40302, 40802, 0, 40102});
    ExpectAsWritten("one with all kinds of equipment");
}

/// What both calculations could have wrong together.
TEST_F(CombatStatsTest, WorkedExamples) {
    who.mLevel = 50;
    const int32_t item = 90001, jewel = 90002, bracelet = 90003, cloth = 90004;
    data.mITEM_INFO[item].mCritical = 2;
    data.mITEM_INFO[jewel].mCritical = 5;
    // The second number is the type that Lines lists as a critical jewel.
    data.mITEM_INFO[jewel].mTypeInfo = {1, 39};
    // The same jewel sits in the first and the fifth socket. (3 + 2 + 5 / 10) * 10 makes 55;
    // counting both would make 60.
    Wear(11, item, 0, 0, {jewel, 0, 0, 0, jewel});
    EXPECT_EQ(Ask(Critical), 55) << "the fifth socket holds no jewel";
    // 5 * 1.1 + 0.5 is 6, shown as 60. Raising the jewel as well would give 6.05, which shows as
    // 60 too once the fraction is dropped.
    seen.mSkillBuffInfo(7, 0) = 10;
    EXPECT_EQ(Ask(Critical), 60) << "buffs leave jewels alone";

    const int32_t life = Ask(Life);
    data.mITEM_INFO[cloth].mVitality = 1;
    data.mITEM_INFO[cloth].mStamina = 100;
    data.mITEM_INFO[cloth].mLevel = 51;
    Wear(2, cloth);
    // One vitality is worth 20 life, and the stamina adds its 100. Level 51 is the highest that a
    // character of level 50 can use.
    EXPECT_EQ(Ask(Life), life + 120);
    data.mITEM_INFO[cloth].mLevel = 52;
    EXPECT_EQ(Ask(Life), life);

    data.mITEM_INFO[bracelet] = data.mITEM_INFO[cloth];
    // Type 49 makes it a bracelet. It is a copy of the cloth, so its level is still 52.
    data.mITEM_INFO[bracelet].mTypeInfo = {1, 49};
    Wear(2, 0);
    Wear(14, bracelet);
    // Wrists adds the 100 stamina without asking for the level, but Points does ask, and the
    // vitality stays out.
    EXPECT_EQ(Ask(Life), life + 100) << "whatever its level";
    data.mITEM_INFO[bracelet].mLevel = 1;
    Wear(14, 0);
    Wear(3, bracelet);
    // FirstPass skips a bracelet in slot 3 and Wrists does not look there, so the stamina is lost.
    // Points still finds the vitality, worth 20.
    EXPECT_EQ(Ask(Life), life + 20) << "at another place only its points count";

    own.mCastleCostumeState = 1;
    // 500 for the costume on top of the 20 from the bracelet still in slot 3.
    EXPECT_EQ(Ask(Life), life + 520) << "the current character's costume";
    // Put back before the fighting power is asked, since that sum adds the same 500.
    own.mCastleCostumeState = 0;

    who.mStatPoint = 5;
    const int32_t power = data.GET_CHARACTER_FIGHTING_POWER(who, seen);
    // The jewel's 5 / 10 stands alone in the shared sum and is cut to 0. The 1 is the bracelet's
    // vitality.
    EXPECT_EQ(power, 5 + 1 + 3 + 2) << "points, vitality, critical, and a half for the jewel that does not count";
}

TEST_F(CombatStatsTest, EquipmentMakesFaster) {
    data.mITEM_INFO[90001].mMoveSpeed = 20;
    data.mITEM_INFO[90002].mMoveSpeed = 30;
    own.Initialize();
    own.mEquipInfo[6].mIndex = 90001;
    own.mEquipInfo[11].mIndex = 90002;
    data.RefreshEquipmentMoveSpeed();
    // Item speeds are in hundredths: 20 + 30 gives 0.5.
    EXPECT_EQ(data.GetSlotEquipMoveSpeecd(), 0.5f);

    data.mITEM_INFO[90003].mTypeInfo = {4, 52};
    data.mREINFORCE_INFO[90003].push_back({.mIndex = 90003, .mReinforceLevel = 2, .mMoveSpeed = 7});
    // These are slots 17 and 18. The reinforce row gives 7, and 0.57 shows that it counts once,
    // not twice.
    own.mEquipInfo_2[1].mIndex = own.mEquipInfo_2[2].mIndex = 90003; // an earring, and one where it does not belong
    own.mEquipInfo_2[1].mImprove = own.mEquipInfo_2[2].mImprove = 2;
    own.mEquipInfo_2[3].mSocketInfo = {90001, 0, 90002, 0, 0};
    Contents().WeaponCostumeSoketCount = 2;
    data.RefreshEquipmentMoveSpeed();
    EXPECT_EQ(data.m_fEquipmentMoveSpeed, 0.57f) << "no weapon costume yet";
    // An item in slot 19 brings its sockets to life. Two are open, so only the first item's 20 is
    // added, and the 30 in the third stays out.
    own.mEquipInfo_2[3].mIndex = 6501;
    data.RefreshEquipmentMoveSpeed();
    EXPECT_EQ(data.m_fEquipmentMoveSpeed, 0.77f) << "its third socket is closed";

    seen.mEquipInfo[10].mIndex = 4017;
    seen.mEquipInfo[10].mSocketInfo = {9, 0, 0, 0, 0};
    EXPECT_FLOAT_EQ(data.GetEquipMoveSpeed(seen), 0.1f);
}

/// Each item raises every stat, and stands in any slot.
TEST_F(CombatStatsTest, AnyEquipmentAddsUpAsWritten) {
    // The seed is fixed, so runs of the same build draw the same characters and a failing number
    // can be found again.
    std::mt19937 random(7);
    // Both ends are included: roll(1, 3) gives 1, 2 or 3. high must not be below low.
    const auto roll = [&](int32_t low, int32_t high) { return low + int32_t(random() % uint32_t(high - low + 1)); };

    // The 0 makes empty sockets turn up among the jewels.
    std::vector<int32_t> items, jewels = {0};
    // Writes a full item row with its upgrade rows and returns the number, so that calls can fill
    // a list. A number from the sample tables is overwritten in the fields set here.
    const auto add = [&](int32_t number, int32_t type) {
        ITEM_DATA& item = data.mITEM_INFO[number];
        item.mTypeInfo = {4, type};
        item.mStep = roll(2, 7);
        // Characters reach from level 1 to 169, so items turn out both usable and too high.
        item.mLevel = roll(1, 110);
        item.m3DDataNumber = type == 22 ? roll(14, 18) : type == 6 ? 51 : 0;
        item.mEquipInfo[1] = type == 6 ? 11 : 1;
        item.mSetUsed = roll(0, 5);
        for (int32_t ITEM_DATA::*stat :
             {&ITEM_DATA::mVitality, &ITEM_DATA::mKi, &ITEM_DATA::mStrength, &ITEM_DATA::mWisdom, &ITEM_DATA::mStamina,
              &ITEM_DATA::mMana, &ITEM_DATA::mAttackPower, &ITEM_DATA::mDefensePower, &ITEM_DATA::mAttackSuccess,
              &ITEM_DATA::mAttackBlock, &ITEM_DATA::mElementAttackPower, &ITEM_DATA::mElementDefensePower,
              &ITEM_DATA::mCritical})
            item.*stat = roll(0, 99);
        for (ITEM_DATA::Tiers ITEM_DATA::*tiers :
             {&ITEM_DATA::mStaminaSET, &ITEM_DATA::mAttackPowerSET, &ITEM_DATA::mDefensePowerSET,
              &ITEM_DATA::mAttackSuccessSET, &ITEM_DATA::mAttackBlockSET, &ITEM_DATA::mElementAttackPowerSET,
              &ITEM_DATA::mElementDefensePowerSET})
            (item.*tiers)[0] = 3;
        for (ITEM_DATA::Tiers ITEM_DATA::*tiers :
             {&ITEM_DATA::mStaminaSETVAL, &ITEM_DATA::mAttackPowerSETVAL, &ITEM_DATA::mDefensePowerSETVAL,
              &ITEM_DATA::mAttackSuccessSETVAL, &ITEM_DATA::mAttackBlockSETVAL, &ITEM_DATA::mElementAttackPowerSETVAL,
              &ITEM_DATA::mElementDefensePowerSETVAL})
            (item.*tiers)[0] = roll(1, 50);
        for (int32_t& fixed : item.mAbilityFix)
            fixed = roll(1, 50);
        // Covers every improve above 0 that the rounds below can roll.
        for (int32_t improve = 1; improve <= 40; ++improve)
            data.mREINFORCE_INFO[number].push_back({.mIndex = number,
                                                    .mReinforceLevel = improve,
                                                    .mStamina = roll(1, 50),
                                                    .mMana = roll(1, 50),
                                                    .mAttackPower = roll(1, 50),
                                                    .mDefensePower = roll(1, 50),
                                                    .mAttackSuccess = roll(1, 50),
                                                    .mAttackBlock = roll(1, 50),
                                                    .mElementAttackPower = roll(1, 50),
                                                    .mElementDefensePower = roll(1, 50),
                                                    .mCritical = roll(1, 50)});
        // Melts 1 to 8 match the range rolled for equipment below.
        for (int32_t melt = 1; melt <= 8; ++melt)
            data.mMELT_INFO[number].push_back({number, melt, roll(1, 50), roll(1, 50), roll(1, 50), roll(1, 50),
                                               roll(1, 50), roll(1, 50), roll(1, 50), roll(1, 50)});
        return number;
    };
    for (int32_t number = 90000; number < 90060; ++number)
        items.push_back(add(number, roll(6, 21)));
    for (int32_t type : {29, 49, 50, 52})
        items.push_back(add(90100 + type, type));
    // This range contains every jewel type named in Lines, and some that no stat counts.
    for (int32_t type = 32; type <= 46; ++type)
        jewels.push_back(add(90200 + type, type));
    const std::vector<int32_t> pets = {1002, 1007, 1012, 1016, 1081, 1082};
    const std::vector<int32_t> animals = {2601, 2602, 2603, 2605, 2609, 2610, 2613, 2619, 2633, 2634};
    for (int32_t pet : pets)
        add(pet, 22);
    for (int32_t animal : animals)
        add(animal, 27);
    // Items for the animal's sockets, with numbers made of piece and improve: piece 1 at 12 is
    // 3613. The numbers put on slot 7 below must stay within these.
    for (int32_t improve = 9; improve <= 15; ++improve)
        for (int32_t piece = 0; piece < 3; ++piece)
            add(3501 + piece * 100 + improve, 40 + piece);
    const int32_t cap = add(90300, 6);
    // Picks one element; the list must not be empty.
    const auto any = [&](const std::vector<int32_t>& from) { return from[size_t(roll(0, int32_t(from.size()) - 1))]; };

    // Stops at the first character that fails, as the later ones would mostly bury the first
    // message.
    for (int round = 0; round < 300 && !HasFailure(); ++round) {
        who.mLevel = roll(1, 169);
        who.mWeapon = roll(1, 3);
        for (int32_t G_AVATAR_INFO::*points :
             {&G_AVATAR_INFO::mVitality, &G_AVATAR_INFO::mKi, &G_AVATAR_INFO::mStrength, &G_AVATAR_INFO::mWisdom,
              &G_AVATAR_INFO::mLifePotion, &G_AVATAR_INFO::mManaPotion, &G_AVATAR_INFO::mStrengthPotion,
              &G_AVATAR_INFO::mWisdomPotion, &G_AVATAR_INFO::mStatPoint, &G_AVATAR_INFO::mDrugStatPoint,
              &G_AVATAR_INFO::mDrugStatVitality, &G_AVATAR_INFO::mDrugStatKi, &G_AVATAR_INFO::mDrugStatStrength,
              &G_AVATAR_INFO::mDrugStatWisdom})
            who.*points = roll(0, 100);
        const int32_t leastImprove = roll(0, 1) * 25; // whole sets of high items are rare otherwise
        // Fills all slots at random, about one in ten empty, without regard to where an item
        // belongs. The slots with a fixed role are overwritten afterwards.
        for (int slot = 0; slot < 38; ++slot)
            Wear(slot, roll(0, 9) ? any(items) : 0, roll(leastImprove, 40), roll(0, 8),
                 {any(jewels), any(jewels), any(jewels), any(jewels), any(jewels)});
        // Half of the pets carry 2167 and read their sockets as pairs. The first mark is 9998 in
        // half of the rolls, so a pair that must be ignored occurs as well.
        Wear(0, any(pets), 0, 0, {roll(0, 1) ? 2167 : any(jewels), roll(9998, 9999), roll(1, 30), 9999, roll(1, 30)});
        Grow(0, roll(0, 200000000));
        Wear(7, any(animals), roll(1, 3), 0, {3501 + roll(9, 15), 3601 + 15, 3701 + 15, 0, 0});
        // 0 is among the values for satiety, which tests both sides of the check for at least 1.
        Grow(7, roll(0, 120000000), roll(0, 2));
        Wear(9, 90129, roll(0, 40), 0, {roll(0, 99999), roll(0, 99999), roll(0, 99999), roll(0, 99999), 0});
        Grow(9, roll(0, 999999999), roll(0, 999999999));
        // The other half keep the random item in slot 10, so both outcomes of Cap can occur.
        if (roll(0, 1))
            Wear(10, cap, 0, 0, {roll(1, 14), roll(1, 14), any(jewels), 0, 0});
        for (int buff = 1; buff <= 7; ++buff)
            seen.mSkillBuffInfo(buff, 0) = roll(0, 30);

        // At most 5, which is the number of sockets that Wear fills; CostumeSockets reads as many
        // as this says.
        Contents().WeaponCostumeSoketCount = roll(0, 5);
        Contents().OpenWeaponCostumeAddStat = roll(0, 1);
        // Switches slots 18 to 37 on or off for the fighting power.
        data.mCONTENTS_ACTIVE_INFO[200002].mActive = roll(0, 1);
        own.mCastleCostumeState = roll(0, 1);
        ExpectAsWritten("character " + std::to_string(round));
    }
}

} // namespace
