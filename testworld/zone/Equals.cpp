/*
 * Makes a character what a diligent player of a given level would be. BecomeEqual writes
 * attributes, gear and companion into the record and needs no zone. The command calls it first,
 * because LearnSkills counts the points by the new level, then hands out drinks and sends the
 * player to the zone where he already is.
 */
#include "testworld/zone/Equals.h"

#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

/// The last two digits of weapons and of clothes, which are made alike for all tribes.
struct Gear {
    int32_t level, weapon, clothes;
};
// Each row holds from its level up to the next one's. The levels must ascend, since GearFor
// searches for the first that is too high.
constexpr Gear Best[] = {{20, 2, 3}, {30, 12, 4}, {40, 13, 5}, {50, 14, 6}, {113, 15, 7}};
constexpr int32_t FirstEnhanced = 20, LevelsAStep = 3;

// Steps back from the first row above the level: for 45 that is the row of 50, so he gets that of
// 40. Below 20 the first row serves, from 113 on the last.
const Gear& GearFor(int32_t level) {
    const auto above = std::ranges::find_if(Best, [&](const Gear& gear) { return gear.level > level; });
    return above == std::begin(Best) ? *above : *std::prev(above);
}

void Wear(G_AVATAR_INFO& character, int32_t level) {
    const auto& [from, weapon, clothes] = GearFor(level);
    // Tribe 1 with weapon 2 gives 10000 + 1000 + 200 = 11200, and at level 40 the item 11213. His
    // robes are then 23110 + 5 = 23115, gloves 23125, boots 23135.
    const int32_t tribe = character.mTribe[0], weapons = 10000 + 1000 * tribe + 100 * character.mWeapon;
    const int32_t robes = 23010 + 100 * tribe, gloves = robes + 10, boots = gloves + 10;
    const std::pair<int32_t, int32_t> worn[] = {
        {2, robes + clothes}, {4, gloves + clothes}, {5, weapons + weapon}, {6, boots + clothes}};
    for (const auto& [slot, item] : worn) {
        character.mEquipInfo[slot] = Item(item);
        // One step for every three levels above 20: 10 at level 50, none at 22.
        character.mEquipInfo[slot].mImprove = std::max(level - FirstEnhanced, 0) / LevelsAStep;
    }
}

void RaiseCompanion(ITEM_FACTOR& companion, int32_t level) {
    constexpr int32_t tiger = 1002, met = 7;
    companion = Item(tiger);
    const int32_t grown = Data().GetMaxPetExperience(tiger);
    int64_t learned = 0;
    // Adds up what each level since 7 has asked for, in 64 bits because the sum may outgrow 32. It
    // stops once the companion is fully grown, and the excess is cut off below.
    for (int32_t since = met; since < level && learned < grown; ++since)
        learned += Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(since);
    companion.mExperience = int32_t(std::min<int64_t>(learned, grown));
}

void Study(Zone& zone, int32_t skill, int32_t points) {
    const int32_t left = zone.character.mSkillPoint - points;
    // Goes by the points really left, not by the number of calls. It also ends when LearnSkill
    // refuses, and then the rest stays unspent.
    while (zone.character.mSkillPoint > left && LearnSkill(zone, skill))
        ;
}

/// Half of his points are in the best art that all can choose at his level, the others in what strengthens him. With
/// that art he hunts.
void LearnSkills(Zone& zone) {
    constexpr int32_t common = 3, levelForGreatAttacks = 40, attacks = 6;
    const S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = zone.character;
    const int32_t tribe = own.mTribe[0], weapon = own.mWeapon;
    // The first three rows of skills are kept, all later ones cleared, so that what he learnt
    // before does not mix with the new.
    std::fill(own.mSkillInfo.begin() + common * own.mSkillInfo.Length(1), own.mSkillInfo.end(), 0);
    std::fill_n(own.mAutoHuntInfo.begin(), attacks, 0);
    own.mSkillPoint = 0;
    for (int32_t level = 0; level < own.mLevel; ++level)
        own.mSkillPoint += data.mLEVEL_INFO[level].mLevelUpSkillPoint;
    // Kept aside because each Study lowers mSkillPoint, while the shares are parts of the whole.
    // Of 101 points 50, 25 and 25 are meant to be spent.
    const int32_t points = own.mSkillPoint;
    Study(zone,
          own.mLevel < levelForGreatAttacks ? data.GetAttack02SkillIndex(tribe, weapon)
                                            : data.GetAttack05SkillIndex(tribe, weapon),
          points / 2);
    Study(zone, data.GetWeaponBuffSkillIndex(tribe, weapon), points / 4);
    Study(zone, data.GetTribeCommonBuffSkillIndex(tribe), points / 4);
}

void BecomeByScript(Zone& zone, const app::Arguments& with) {
    constexpr int32_t tonic = 25, elixir = 37, dew = 30, many = 99;
    G_AVATAR_INFO& own = zone.character;
    // The upper bound is the number of rows in mLEVEL_INFO, which LearnSkills reads up to the
    // level.
    BecomeEqual(own, int32_t(std::clamp(with.Number(0), 20., double(Data().mLEVEL_INFO.Length()))));
    LearnSkills(zone);
    for (const int32_t drink : {tonic, elixir, dew})
        Give(zone, Item(drink, many));
    own.mItemHotkeyInfo[0] = own.mLevel < 113 ? tonic : elixir;
    own.mItemHotkeyInfo[1] = dew;
    own.mLogoutInfo[LifeLeft] = own.mLogoutInfo[ManaLeft] = 0;
    SendTo(zone, zone.number); // who comes again is seen as he is now
}

} // namespace

const Topic Equals{
    .commands = {{"equal LEVEL", BecomeByScript, "makes the player one of that level who has kept up his gear"}}};

void BecomeEqual(G_AVATAR_INFO& character, int32_t level) {
    character.mLevel = level;
    // Five points for each level: at 40 he has 40, 40 and 120.
    character.mVitality = character.mKi = level;
    character.mStrength = 3 * level;
    Wear(character, level);
    RaiseCompanion(character.mEquipInfo[0], level);
}

} // namespace testworld
