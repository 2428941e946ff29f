/*
 * Keeps the player's life, mana, experience, level and stat points, and tells the client of each
 * change. In mLifeInfo and mManaInfo entry 0 is the maximum and entry 1 what is left. Experience
 * flows from GainExperience through Rise to BecomeLevel, which reckons the maximums anew and then
 * fills both up. Whatever alters stats ends in Refresh, and changes to what is left go through
 * ChangeLife and ChangeMana, which clamp, record the value for the next arrival and tell it.
 */
#include "testworld/zone/Growth.h"

#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/CastleSiege.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/LevelGifts.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <numeric>

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;

void TellMana(Zone& zone) {
    zone.Tell(ManaIs, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, zone.own.mManaInfo);
}

/// Levels bring points for the stats, and so do elixirs. What they went into is kept apart.
struct StatPoints {
    int32_t G_AVATAR_INFO::*left;
    // The order is fixed: vitality, ki, strength, wisdom is how TellStatPoints unpacks and sends
    // them, and SpendStatPoints adds the request's four numbers in the same order.
    int32_t G_AVATAR_INFO::*spent[4];
    Told are, done;
};
constexpr StatPoints OfLevels{
    &G_AVATAR_INFO::mStatPoint,
    {&G_AVATAR_INFO::mVitality, &G_AVATAR_INFO::mKi, &G_AVATAR_INFO::mStrength, &G_AVATAR_INFO::mWisdom},
    StatPointsAre,
    StatPointsSpent};
constexpr StatPoints OfElixirs{&G_AVATAR_INFO::mDrugStatPoint,
                               {&G_AVATAR_INFO::mDrugStatVitality, &G_AVATAR_INFO::mDrugStatKi,
                                &G_AVATAR_INFO::mDrugStatStrength, &G_AVATAR_INFO::mDrugStatWisdom},
                               ElixirPointsAre,
                               ElixirPointsSpent};

void TellStatPoints(Zone& zone, const StatPoints& points = OfLevels) {
    const G_AVATAR_INFO& own = zone.character;
    const auto& [vitality, ki, strength, wisdom] = points.spent;
    zone.Tell(points.are, own.*points.left, own.*vitality, own.*ki, own.*strength, own.*wisdom);
}

void BecomeLevel(Zone& zone, int32_t level) {
    // The level stands in two records, the saved character and what is seen of the player, and
    // both must agree.
    zone.character.mLevel = zone.own.mLevel = level;
    zone.Tell(LevelIs, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, level);
    // The maximums must be those of the new level before life and mana are filled up to them
    // below. Adding a whole maximum is enough, since the clamp cuts it: 300 of 500 plus 500 gives
    // 500.
    Refresh(zone);
    if (zone.own.mLifeInfo[1] > 0) // the fallen choose how they revive
        ChangeLife(zone, zone.own.mLifeInfo[0]);
    ChangeMana(zone, zone.own.mManaInfo[0]);
}

void Rise(Zone& zone) {
    constexpr int32_t statPoints = 5;
    const S03_DATA_OBJECT& data = Data();
    const int32_t level = zone.character.mLevel + 1;
    zone.character.mStatPoint += statPoints;
    // The table starts with level 1 at index 0, so reaching level 10 reads entry 9. The caller
    // makes sure that a next level exists, as GainExperience does in its loop.
    zone.character.mSkillPoint += data.mLEVEL_INFO[level - 1].mLevelUpSkillPoint;
    BecomeLevel(zone, level);
    TellStatPoints(zone);
    zone.Tell(SkillPointsAre, zone.character.mSkillPoint);
    GainLevelPoints(zone);
}

// One body serves both kinds of points, chosen by the template argument. A request is granted
// whole or not at all, and the reply repeats the four numbers either way.
template <const StatPoints& points> void SpendStatPoints(Zone& zone, const Request& request) {
    int32_t more[4];
    for (int i = 0; i < 4; ++i)
        more[i] = request.At<int32_t>(4 + 4 * i);
    G_AVATAR_INFO& character = zone.character;
    // Four large numbers could overflow 32 bits, so they are added in 64. Once the sum is known to
    // be at most the points left, it fits into 32 again.
    const int64_t sum = std::accumulate(more, more + 4, int64_t(0));
    // Each number is checked as well as the sum: 10, -5, 0, 0 adds up to 5 but would move points
    // out of a stat.
    const bool allowed = *std::ranges::min_element(more) >= 0 && sum > 0 && sum <= character.*points.left;
    if (allowed) {
        character.*points.left -= int32_t(sum);
        for (int i = 0; i < 4; ++i)
            character.*points.spent[i] += more[i];
        TellStatPoints(zone, points);
        // The stats count towards the maximums of life and mana, so these are reckoned again.
        Refresh(zone);
    }
    zone.Tell(points.done, allowed ? Done : Refused, more[0], more[1], more[2], more[3]);
}

// Steering

void SetLevel(Zone& zone, const app::Arguments& with) {
    const double highest = Data().mLEVEL_INFO.Length();
    // The bar starts empty, and unlike Rise this books no stat or skill points for the levels that
    // are skipped.
    zone.character.mExperience = 0;
    BecomeLevel(zone, int32_t(std::clamp(with.Number(0), 1., highest)));
    TellExperience(zone);
}
void SetLife(Zone& zone, const app::Arguments& with) {
    // ChangeLife wants a difference: to have 100 left out of 250 it gets -150. Reaching 0 this way
    // lets the player die as any blow would.
    ChangeLife(zone, int32_t(with.Number(0)) - zone.own.mLifeInfo[1]);
}
void SetMana(Zone& zone, const app::Arguments& with) {
    ChangeMana(zone, int32_t(with.Number(0)) - zone.own.mManaInfo[1]);
}
void AddExperience(Zone& zone, const app::Arguments& with) {
    GainExperience(zone, int32_t(with.Number(0)));
}
void SetPoints(Zone& zone, const app::Arguments& with) {
    zone.character.mStatPoint = int32_t(with.Number(0));
    zone.character.mSkillPoint = int32_t(with.Number(1));
    // Leaving out the third number sets the elixir points to 0 rather than keeping them.
    zone.character.mDrugStatPoint = with.Has(2) ? int32_t(with.Number(2)) : 0;
    TellStatPoints(zone);
    TellStatPoints(zone, OfElixirs);
    zone.Tell(SkillPointsAre, zone.character.mSkillPoint);
}

} // namespace

const Topic Growing{.answers = {{12, SpendStatPoints<OfLevels>}, {141, SpendStatPoints<OfElixirs>}},
                    .commands = {{"level N", SetLevel, "lets the player have that level"},
                                 {"life N", SetLife, "how much the player has left"},
                                 {"mana N", SetMana, "how much the player has left"},
                                 {"experience N", AddExperience, "the player earns so much"},
                                 {"points STAT SKILL [ELIXIR]", SetPoints, "the points that the player may spend"}}};

void Reckon(Zone& zone) {
    const S03_DATA_OBJECT& data = Data();
    // Only the maximums are written here. What is left may lie above a lowered maximum until
    // ChangeLife or ChangeMana clamps it, which Refresh sees to.
    zone.own.mLifeInfo[0] = data.GET_LIFE_WITH_MY_CHARACTER(zone.character, zone.own);
    if (zone.character.mCastleCostumeState == 1) // which only a client reckons by itself
        zone.own.mLifeInfo[0] += UtilitySetting::SIEGE_COSTUME_APPEND_LIFT_VALUE;
    zone.own.mManaInfo[0] = data.GET_MANA_WITH_MY_CHARACTER(zone.character, zone.own);
}

void StartStatsOver(Zone& zone) {
    constexpr int32_t newcomers = 1; // have so much of each
    G_AVATAR_INFO& character = zone.character;
    // A stat of 40 falls to 1 and gives back 39. What elixirs have raised is kept in other fields
    // and stays.
    for (int32_t* stat : {&character.mVitality, &character.mKi, &character.mStrength, &character.mWisdom})
        character.mStatPoint += std::exchange(*stat, newcomers) - newcomers;
    TellStatPoints(zone);
    Refresh(zone);
}

void Refresh(Zone& zone) {
    // Reckon overwrites the maximums, so the old ones are kept to compare with.
    const int32_t life = zone.own.mLifeInfo[0], mana = zone.own.mManaInfo[0];
    Reckon(zone);
    // A change by 0 still clamps and tells: when the maximum falls from 500 to 400, a player with
    // 450 left has 400.
    if (zone.own.mLifeInfo[0] != life)
        ChangeLife(zone, 0);
    if (zone.own.mManaInfo[0] != mana)
        ChangeMana(zone, 0);
}

void ChangeLife(Zone& zone, int32_t by) {
    if (by < 0 && zone.leaves) // or he would arrive fallen
        return;
    engine::Array<int32_t>& life = zone.own.mLifeInfo;
    // Remembered before the change, so that Die is called only on the step from some life to none,
    // and not again when Refresh comes by for somebody who has already fallen.
    const bool lived = life[1] > 0;
    life[1] = std::clamp(life[1] + by, 0, life[0]);
    // The fallen are recorded with a mark of their own instead of 0.
    zone.character.mLogoutInfo[LifeLeft] = life[1] > 0 ? float(life[1]) : Fallen;
    TellLife(zone, PlayerSort, Zone::OwnIndex, life);
    // Dying comes last, when the empty life has been recorded and told.
    if (lived && life[1] == 0)
        Die(zone);
}

void ChangeMana(Zone& zone, int32_t by) {
    engine::Array<int32_t>& mana = zone.own.mManaInfo;
    mana[1] = std::clamp(mana[1] + by, 0, mana[0]);
    zone.character.mLogoutInfo[ManaLeft] = float(mana[1]);
    TellMana(zone);
}

void GainExperience(Zone& zone, int32_t gain) {
    const S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& character = zone.character;
    // The gain may be negative. It takes no level away, and the clamp at the end stops the
    // experience at 0.
    character.mExperience += gain;
    // Asked anew each time, because Rise changes the level and with it the need.
    const auto needed = [&] { return data.GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(character.mLevel); };
    while (character.mLevel < data.mLEVEL_INFO.Length() && character.mExperience >= needed()) {
        // Must come before Rise, or the need of the next level would be taken off. If two levels
        // need 100 and 150, a gain of 260 from nothing raises the player twice and leaves 10.
        character.mExperience -= needed();
        Rise(zone);
    }
    character.mExperience = std::clamp(character.mExperience, 0, needed()); // at the highest level the bar is full
    TellExperience(zone);
}

void TellExperience(Zone& zone) {
    const G_AVATAR_INFO& character = zone.character;
    const ITEM_FACTOR &pet = character.mEquipInfo[0], &animal = character.mEquipInfo[7];
    zone.Tell(ExperienceIs, character.mExperience, pet.mExperience, animal.mImprove, animal.mImproveSafeDate,
              animal.mExperience, character.mExperiencePenalty);
}

} // namespace testworld
