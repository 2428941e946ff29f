/*
 * Lets many strollers of different sides fight each other and the player. Clash chooses a
 * fighter's next deed from his place in the circle and from Nearest, and its blows lead through
 * Wound to Fall once a life reaches 0; the player's blows come in through HitFighter and take the
 * same way. All of this reads zone.melee, whose callback fallen has to be set before anybody can
 * fall.
 */
#include "testworld/zone/Melees.h"

#include "actors/player/PlayerAction.h"
#include "testworld/Accounts.h"
#include "testworld/Names.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Outlaws.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

// The fighter at place 7 gets index 27. Index 0 has to stay free, since Enemy uses it for nobody.
constexpr int32_t FirstIndex = 20;

bool Lives(const Stroller& fighter) {
    return fighter.look.mLifeInfo[1] > 0;
}

/// Evenly over a disc, however many there are.
Spot SpotOf(int32_t place, float radius) {
    constexpr float turn = 2.4f, most = 30;
    // The root gives equal areas equal numbers of fighters. With a radius of 10, place 0 lies 1.3
    // from the middle and place 29 lies 9.9; from place 30 on the way exceeds the radius. Turning
    // by 2.4 radians, nearly the golden angle, keeps neighbours in number from forming rays.
    const float way = radius * std::sqrt((float(place) + 0.5f) / most);
    return {std::sin(float(place) * turn) * way, std::cos(float(place) * turn) * way};
}

/// The nearest one of another side; his index, 0 for nobody.
struct Enemy {
    int32_t index = 0;
    Spot place;
    float distance = 1e9f;
};

Enemy Nearest(Zone& zone, const Stroller& fighter) {
    Enemy nearest;
    // Only a smaller distance replaces the one found, so among equally near ones the first stays.
    const auto consider = [&](int32_t index, Spot place) {
        if (const float distance = Distance(fighter.place, place); distance < nearest.distance)
            nearest = {index, place, distance};
    };
    for (const Stroller& other : zone.strollers)
        if (other.side != 0 && other.side != fighter.side && Lives(other))
            consider(other.index, other.place);
    // The player is weighed apart from the strollers and last, so a stroller just as near is
    // preferred to him.
    if (IsEnemy(zone, fighter) && zone.own.mLifeInfo[1] > 0)
        consider(Zone::OwnIndex, PlaceOf(zone.own));
    return nearest;
}

/// Among equals it takes some fifty blows. Now and then one of them holds the other.
void StrikeFighter(Zone& zone, const Stroller& fighter, Stroller& other, int32_t blow) {
    constexpr int32_t seals = 20;
    constexpr double held = 6;
    if (zone.chance() % seals == 0) {
        TellHit(zone, {PlayerSort, other.index}, HitKind::Locks, {PlayerSort, fighter.index}, blow, 0);
        return Hold(zone, other, held);
    }
    // One to three percent of the full life, two on average: of 4000 it takes 40, 80 or 120.
    // Multiplying before dividing keeps the percents from being rounded away.
    const int32_t damage = other.look.mLifeInfo[0] * int32_t(1 + zone.chance() % 3) / 100;
    TellHit(zone, {PlayerSort, other.index}, HitKind::Plain, {PlayerSort, fighter.index}, blow, damage);
    Wound(zone, other, damage, fighter.index);
}

void StrikePlayer(Zone& zone, const Stroller& fighter, int32_t blow) {
    const auto [kind, damage] =
        RollAgainstPlayer(zone, {.power = fighter.power, .success = fighter.power, .critical = 50});
    TellHit(zone, {PlayerSort, Zone::OwnIndex}, kind, {PlayerSort, fighter.index}, blow, damage);
    // Set before the life changes, so whatever follows from the loss already finds who struck.
    zone.struckBy = fighter.index;
    ChangeLife(zone, -damage);
}

double Wait(Zone& zone, Stroller& fighter) {
    constexpr int32_t cheers = 47, jumps = 96;
    // Standing is listed twice, so he stands half of the time and cheers or jumps a quarter each,
    // for 2 to 5 at a time.
    const int32_t deeds[] = {StandingOf(fighter.look), StandingOf(fighter.look), cheers, jumps};
    return Do(fighter, deeds[zone.chance() % std::size(deeds)], 2 + zone.chance() % 4);
}

void Fall(Zone& zone, Stroller& fighter, int32_t by) {
    constexpr double lies = 4;
    Do(fighter, PlayerAction::Die, lies);
    TellAction(zone, PlayerSort, fighter.index, fighter.look.mG_ACTION_INFO);
    zone.In(lies, [index = fighter.index](Zone& later) {
        // Looked up again by index, since the stroller may be gone by then. One who has been given
        // life again in the meantime stays.
        if (const Stroller* fallen = FindStroller(later, index); fallen && !Lives(*fallen))
            later.Tell(PlayerGoes, index, NumberOf(index));
    });
    if (by == Zone::OwnIndex)
        CountVictory(zone);
    zone.melee.fallen(zone, fighter.index, by);
}

} // namespace

std::string FighterName(const Zone& zone, int32_t place) {
    return Beside(zone, NameOfFighter(size_t(place)));
}

/// Many strike at once: each takes a twenty-fifth of the player's life with a blow, and falls by some ten of his.
std::vector<Stroller> Fighters(Zone& zone, int32_t count, float radius) {
    constexpr int32_t blowsToWin = 25, blowsToFall = 8; // of those that land, and not on any armour
    const engine::Array<G_AVATAR_INFO> looks = Accounts::SampleCharacters();
    const int32_t life = blowsToFall * PlainAttack(zone), power = PowerToFell(zone, blowsToWin);
    std::vector<Stroller> fighters;
    for (int32_t place = 0; place < count; ++place) {
        // Looks repeat when there are more fighters than samples: with 4 samples, places 1 and 5
        // look alike. There must be at least one sample. The side is not set here.
        Stroller fighter{.index = FirstIndex + place, .look = AsSeen(looks[place % looks.Length()]), .power = power};
        fighter.look.mAvatarName = FighterName(zone, place);
        fighter.look.mAnimalSummonState = 0;
        fighter.look.mGuildName.clear();
        fighter.look.mGuildMemberCallName.clear();
        fighter.look.mLevel = zone.own.mLevel;
        fighter.look.mLifeInfo[0] = fighter.look.mLifeInfo[1] = life;
        fighter.look.mG_ACTION_INFO.mIndex = StandingOf(fighter.look);
        fighter.place = SpotOf(place, radius);
        Put(fighter.look.mG_ACTION_INFO, fighter.place, Toward(fighter.place, {}));
        fighters.push_back(fighter);
    }
    return fighters;
}

// A side of 0 on either hand means no enmity, so a player without a side is left alone.
bool IsEnemy(const Zone& zone, const Stroller& fighter) {
    return zone.melee.runs && zone.melee.ownSide != 0 && fighter.side != 0 && fighter.side != zone.melee.ownSide;
}

double Clash(Zone& zone, Stroller& fighter) {
    constexpr float margin = 3, leg = 9;
    const Melee& melee = zone.melee;
    if (!melee.runs)
        return Wait(zone, fighter);
    // With a radius of 20, a fighter 18 from the middle is beyond 17 and runs 9 back toward it.
    // The lower bound of 1 serves tiny circles, and also keeps the division away from 0.
    if (const float out = Distance(fighter.place, melee.middle); out > std::max(melee.radius - margin, 1.f))
        return RunTo(fighter, Between(fighter.place, melee.middle, std::min(leg / out, 1.f)));
    const Enemy enemy = Nearest(zone, fighter);
    if (enemy.index == 0)
        return Do(fighter, StandingOf(fighter.look), 1);
    // He runs at most 9 before choosing again, because the enemy moves too: at a distance of 30 he
    // covers 0.3 of the way.
    if (enemy.distance > leg)
        return RunTo(fighter, Between(fighter.place, enemy.place, leg / enemy.distance));
    return Strike(fighter, enemy.place, [&](int32_t blow) {
        // No stroller under that index is taken to mean the player.
        Stroller* other = FindStroller(zone, enemy.index);
        other ? StrikeFighter(zone, fighter, *other, blow) : StrikePlayer(zone, fighter, blow);
    });
}

void HitFighter(Zone& zone, Stroller& fighter, int32_t action, int32_t skill) {
    // A fighter defends with parts of the power he strikes with: 600 gives a defense of 200 and a
    // block of 300.
    const auto [kind, damage] = RollForPlayer(zone, skill, {.defense = fighter.power / 3, .block = fighter.power / 2});
    TellHit(zone, {PlayerSort, fighter.index}, kind, {PlayerSort, Zone::OwnIndex}, action, damage);
    Wound(zone, fighter, damage, Zone::OwnIndex);
}

void Wound(Zone& zone, Stroller& fighter, int32_t damage, int32_t by) {
    int32_t& life = fighter.look.mLifeInfo[1];
    // Blows that land after the end change nothing, so one death leads to one Fall and counts
    // once.
    if (life <= 0 || damage <= 0)
        return;
    life = std::max(life - damage, 0);
    TellLife(zone, PlayerSort, fighter.index, fighter.look.mLifeInfo);
    if (life == 0)
        Fall(zone, fighter, by);
}

} // namespace testworld
