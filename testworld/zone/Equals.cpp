#include "testworld/zone/Equals.h"

#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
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
constexpr Gear Best[] = {{20, 2, 3}, {30, 12, 4}, {40, 13, 5}, {50, 14, 6}, {113, 15, 7}};
constexpr int32_t FirstEnhanced = 20, LevelsAStep = 3;

const Gear& GearFor(int32_t level) {
    const auto above = std::ranges::find_if(Best, [&](const Gear& gear) { return gear.level > level; });
    return above == std::begin(Best) ? *above : *std::prev(above);
}

void Wear(G_AVATAR_INFO& character, int32_t level) {
    const auto& [from, weapon, clothes] = GearFor(level);
    const int32_t kind = 10000 + 1000 * character.mTribe[0] + 100 * character.mWeapon;
    const std::pair<int32_t, int32_t> worn[] = {
        {2, 23110 + clothes}, {3, 23120 + clothes}, {5, kind + weapon}, {6, 23130 + clothes}};
    for (const auto& [slot, item] : worn) {
        character.mEquipInfo[slot] = Item(item);
        character.mEquipInfo[slot].mImprove = std::max(level - FirstEnhanced, 0) / LevelsAStep;
    }
}

void RaiseCompanion(ITEM_FACTOR& companion, int32_t level) {
    constexpr int32_t tiger = 1002, met = 7;
    companion = Item(tiger);
    const int32_t grown = Data().GetMaxPetExperience(tiger);
    int64_t learned = 0;
    for (int32_t since = met; since < level && learned < grown; ++since)
        learned += Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(since);
    companion.mExperience = int32_t(std::min<int64_t>(learned, grown));
}

/// Whatever serves his weapon, as far as his points go.
void LearnAll(Zone& zone) {
    constexpr int32_t attacks = 2;
    G_AVATAR_INFO& own = zone.character;
    for (int32_t level = 0; level < own.mLevel; ++level)
        own.mSkillPoint += Data().mLEVEL_INFO[level].mLevelUpSkillPoint;
    const int32_t weapon = 1 + 3 * (own.mTribe[0] - 1) + own.mWeapon;
    for (const auto& [number, skill] : Data().mSKILL_INFO)
        if (skill.mTypeInfo[0] == attacks && skill.mTribeInfo[1] == weapon)
            while (LearnSkill(zone, number))
                ;
}

void BecomeByScript(Zone& zone, const app::Arguments& with) {
    constexpr int32_t tonic = 25, elixir = 37, dew = 30, many = 99;
    G_AVATAR_INFO& own = zone.character;
    BecomeEqual(own, int32_t(std::clamp(with.Number(0), 20., double(Data().mLEVEL_INFO.Length()))));
    LearnAll(zone);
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
    character.mVitality = character.mKi = level;
    character.mStrength = 3 * level;
    Wear(character, level);
    RaiseCompanion(character.mEquipInfo[0], level);
}

} // namespace testworld
