/*
 * Leads a duel from the countdown to its end, with zone.opponent as the one sign that it is on: an
 * index, or 0 for nobody. BeginDuel counts down and Start sets it, the two Hit functions exchange
 * blows, and End clears it and heals the opponent. Nobody dies of it, as both sides stop at 1
 * life.
 */
#include "testworld/zone/Duels.h"

#include "testworld/zone/Dealings.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum News : int32_t { FirstCount = 7, Starts = 12, Over = 13 };
constexpr int32_t Fight = 3;                         // as players are seen
constexpr int32_t BlowsToLose = 12, BlowsToWin = 18; // both fight at the player's level, so that it lasts

void End(Zone& zone, Stroller& opponent, int32_t winner) {
    zone.opponent = 0;
    TellTogether(zone, opponent, 0, {});
    TellDealing(zone, Over, DuelAnswer, winner);
    // He gets his full life back, ready for the next duel.
    opponent.look.mLifeInfo[1] = opponent.look.mLifeInfo[0];
    TellLife(zone, PlayerSort, opponent.index, opponent.look.mLifeInfo);
}

void Start(Zone& zone, int32_t opponent) {
    zone.opponent = opponent;
    // The player may have died during the countdown, and has then lost at once.
    if (zone.own.mLifeInfo[1] == 0)
        LoseDuel(zone);
}

} // namespace

void BeginDuel(Zone& zone, Stroller& other) {
    TellTogether(zone, other, Fight, {});
    // From 7 to 12, one number a second: the duel starts after five seconds. The timers keep the
    // index and look the opponent up when needed.
    for (int32_t second = 0; second <= Starts - FirstCount; ++second)
        zone.In(second, [second, index = other.index](Zone& later) {
            TellDealing(later, FirstCount + second, DuelAnswer, index);
            if (FirstCount + second == Starts)
                Start(later, index);
        });
}

bool IsOpponent(const Zone& zone, const Stroller& other) {
    return zone.opponent == other.index;
}

void LoseDuel(Zone& zone) {
    if (Stroller* opponent = FindStroller(zone, zone.opponent))
        End(zone, *opponent, opponent->index);
}

void HitInDuel(Zone& zone, const Stroller& opponent, int32_t action) {
    const auto [kind, damage] =
        RollAgainstPlayer(zone, {.power = PowerToFell(zone, BlowsToLose), .success = opponent.power, .critical = 50});
    TellHit(zone, {PlayerSort, Zone::OwnIndex}, kind, {PlayerSort, opponent.index}, action, damage);
    // What he can lose and still keep 1. With 100 life, a blow of 99 or more ends the duel and
    // leaves him at 1.
    const int32_t left = zone.own.mLifeInfo[1] - 1;
    ChangeLife(zone, -std::min(damage, left));
    if (damage >= left)
        LoseDuel(zone);
}

bool Beat(Zone& zone, Stroller& other, int32_t action, int32_t skill) {
    const auto [kind, rolled] = RollForPlayer(zone, skill, {.block = other.power / 2});
    // A roll as high as the plain attack takes an eighteenth of the full life: 100 of 1800. The
    // product is formed in 64 bits, as it may exceed 32.
    const auto damage = int32_t(int64_t(rolled) * other.look.mLifeInfo[0] / (PlainAttack(zone) * BlowsToWin));
    TellHit(zone, {PlayerSort, other.index}, kind, {PlayerSort, Zone::OwnIndex}, action, damage);
    int32_t& life = other.look.mLifeInfo[1];
    // Stops at 1, which is also the sign of defeat that callers get.
    life = std::max(life - damage, 1);
    TellLife(zone, PlayerSort, other.index, other.look.mLifeInfo);
    return life == 1;
}

void HitOpponent(Zone& zone, Stroller& opponent, int32_t action, int32_t skill) {
    if (Beat(zone, opponent, action, skill))
        End(zone, opponent, Zone::OwnIndex);
}

} // namespace testworld
