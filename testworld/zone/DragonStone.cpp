/*
 * Runs the battle for the stone as a round of three stages, driven by a tick each second. Tick
 * moves to the next stage when the time is up and otherwise, during the battle, lets Fight see
 * whether the player takes, holds or loses the stone. Progress lives in zone.stone, while the
 * result goes into zone.world, where ExperienceByStone reads it. Every way out of a battle leads
 * through End back to the first stage.
 */
#include "testworld/zone/DragonStone.h"

#include "rules/AVATAR_EXTENSIONS.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

constexpr int32_t Plain = 22;
constexpr Spot Stone{56, 419};
constexpr double Holds = 180; // seconds, as long as the client's gauge

// The numbers go out with TellChange. Those without one count on from the last: Begins is 9,
// NobodyWins 12, Quiet 17.
enum Change : int32_t { MinutesLeft = 8, Begins, SecondsLeft = 11, NobodyWins, Taken, Lost, Progress, Won, Quiet };
enum State : int32_t { None, Ahead, Runs }; // as the world's state has it
struct Stage {
    Change change;
    State state;
    double seconds;
};
// Together 2700 + 300 + 600 = 3600 seconds, one hour. The stage that runs must stay last, as GoOn
// relies on it.
constexpr Stage Stages[] = {{Quiet, None, 2700}, {MinutesLeft, Ahead, 300}, {Begins, Runs, 600}};

const Stage& Now(const Zone& zone) {
    return Stages[zone.stone.stage];
}
double Left(const Zone& zone) {
    return zone.stone.since + Now(zone).seconds - zone.now;
}

void Tell(Zone& zone, Change change, int32_t value = 0) {
    TellChange(zone, change, {.value = value}, Concerns(zone, Plain));
}

void Enter(Zone& zone, size_t stage) {
    constexpr int32_t mostPlayers = 50;
    // Also sets taken back to 0, so nobody holds the stone when a stage begins.
    zone.stone = {.stage = stage, .since = zone.now};
    zone.world.mTribeOccupationBattleState = Now(zone).state;
    zone.world.mTribeOccupationBattleMaxPerson = {mostPlayers, mostPlayers, mostPlayers, mostPlayers};
    Tell(zone, Now(zone).change, int32_t(Now(zone).seconds / 60));
    if (Now(zone).state == Runs && zone.number == Plain) // all begin from the same place
        zone.In(2, [](Zone& later) { SendTo(later, Plain); });
}

void End(Zone& zone, Change how) {
    zone.world.mTribeOccupationBattleState = None;
    // The outcome is told before Enter announces the quiet that follows.
    Tell(zone, how);
    Enter(zone, 0);
}

void Win(Zone& zone) {
    constexpr int32_t reward = 2 * 3600;
    zone.world.mTribeOccupationBattleWinTribe = AVATAR_EXTENSIONS::GetTribe_Look(zone.own);
    zone.world.mTribeOccupationBattleWinGuildName = zone.own.mGuildName;
    zone.world.mTribeOccupationBattleWinAvatarName = zone.own.mAvatarName;
    // Qualified, because Now in here means the stage. The reward lasts two hours, longer than one
    // round.
    zone.world.mTribeOccupationBattleRewardTime = testworld::Now() + reward;
    End(zone, Won);
}

// Holding it

bool StandsAtStone(const Zone& zone) {
    constexpr float reach = 14; // the stone itself is 6 wide
    return zone.number == Plain && zone.own.mLifeInfo[1] > 0 && Distance(PlaceOf(zone.own), Stone) < reach;
}

/// Others want it, too.
void SendRival(Zone& zone) {
    constexpr int32_t seeker = 22;
    constexpr float away = 20;
    const float angle = float(zone.chance() % 360) * float(M_PI) / 180;
    // Rivals appear on a circle of 20 around the stone, outside the 14 within which it is held.
    Summon(zone, seeker, {Stone.x + std::sin(angle) * away, Stone.z + std::cos(angle) * away}).angry = true;
}

void Take(Zone& zone) {
    zone.stone.taken = zone.now;
    zone.world.mTribeOccupationBattleOccupatioTribe = AVATAR_EXTENSIONS::GetTribe_Look(zone.own);
    zone.world.mTribeOccupationBattleOccupatioGuildName = zone.own.mGuildName;
    zone.world.mTribeOccupationBattleOccupatioAvatarName = zone.own.mAvatarName;
    Tell(zone, Taken);
}

void Hold(Zone& zone) {
    constexpr int32_t interval = 20;
    // Rounded up, so that 0 is reached only when the full 180 seconds have passed.
    const auto left = int32_t(std::ceil(zone.stone.taken + Holds - zone.now));
    if (left <= 0)
        return Win(zone);
    Tell(zone, Progress, left);
    // With a tick each second this is at 160, 140 and so on down to 20: eight rivals.
    if (left % interval == 0)
        SendRival(zone);
}

void Fight(Zone& zone) {
    Tell(zone, SecondsLeft, int32_t(std::ceil(Left(zone))));
    const bool holds = zone.stone.taken != 0;
    if (StandsAtStone(zone))
        return holds ? Hold(zone) : Take(zone);
    // Leaving or dying costs all the time gathered so far; the next Take starts again at 180.
    if (holds) {
        zone.stone.taken = 0;
        Tell(zone, Lost);
    }
}

// From stage to stage

void GoOn(Zone& zone) {
    // Only the last stage has the state Runs, so stage + 1 stays within Stages.
    Now(zone).state == Runs ? End(zone, NobodyWins) : Enter(zone, zone.stone.stage + 1);
}

void Tick(Zone& zone) {
    zone.In(1, Tick);
    // Checked before Fight: when the battle's time is up nobody wins, even if the player is
    // holding the stone. He must take it in the first 420 of the 600 seconds.
    if (Left(zone) <= 0)
        GoOn(zone);
    else if (Now(zone).state == Runs)
        Fight(zone);
}

/// Whoever left the stone to come here has lost it.
void Greet(Zone& zone) {
    // Stage and start are kept, so the battle continues across zones.
    zone.stone.taken = 0;
    zone.In(1, Tick);
}

void GoOnByScript(Zone& zone, const app::Arguments&) {
    GoOn(zone);
}

} // namespace

const Topic StoneBattles{
    .commands = {{"stone", GoOnByScript, "goes on to the next part of the battle for the stone of the plain"}},
    .greet = Greet};

int32_t ExperienceByStone(const Zone& zone) {
    constexpr int32_t percent = 20; // as text 11190 has it
    return zone.world.mTribeOccupationBattleWinTribe == AVATAR_EXTENSIONS::GetTribe_Look(zone.own) &&
                   zone.world.mTribeOccupationBattleRewardTime > testworld::Now()
               ? percent
               : 0;
}

} // namespace testworld
