/*
 * Runs a war between two tribes through a ring of four timed stages: quiet, open, fighting, over.
 * Greet starts the ticking; Tick books itself again each second and calls Enter when a stage's
 * time is up. On the front, Fall gives points and lets the fallen come back, while in other zones
 * FightElsewhere makes the points up. The stage, the battle and the fighters' points are in
 * zone.war, the tribes' points and the told state in zone.world.
 */
#include "testworld/zone/Wars.h"

#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/LevelBattles.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/GuildLife.h"
#include "testworld/zone/Melees.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

using UtilitySetting::LevelBattle, UtilitySetting::LevelBattles;

constexpr int32_t FirstFighter = 20, Soldiers = 19;

enum Change : int32_t { MinutesLeft = 1, Begins = 3, SecondsLeft, PointsAre, Over, Quiet };
enum State : int32_t { None, Open, Fighting };
struct Stage {
    Change change;
    State state;
    double seconds;
};
// The change is what is told on entering the stage, the seconds are how long it lasts; one round
// takes 1815 seconds.
constexpr Stage Stages[] = {{Quiet, None, 900}, {MinutesLeft, Open, 300}, {Begins, Fighting, 600}, {Over, None, 15}};

const Stage& Now(const Zone& zone) {
    return Stages[zone.war.stage];
}
double Left(const Zone& zone) {
    return zone.war.since + Now(zone).seconds - zone.now;
}
const LevelBattle& BattleOf(const Zone& zone) {
    return LevelBattles[zone.war.battle];
}
size_t BattleFor(int32_t level) {
    // Finds the first battle whose highest level is not below this one, which needs the list
    // sorted by highest. Levels above them all get the last battle.
    const auto found = std::ranges::lower_bound(LevelBattles, level, {}, &LevelBattle::highest);
    return std::min(size_t(found - LevelBattles), std::size(LevelBattles) - 1);
}
bool IsThere(const Zone& zone) {
    return zone.number == BattleOf(zone).zone;
}

// The sides

int32_t OwnTribe(const Zone& zone) {
    return AVATAR_EXTENSIONS::GetTribe_Look(zone.character);
}
/// Vagabonds have left theirs.
engine::Array<int32_t> LookOf(int32_t tribe) {
    constexpr int32_t vagabonds = 4;
    return tribe == vagabonds ? engine::Array<int32_t>{1, 1} : engine::Array<int32_t>{tribe, 0};
}
int32_t OtherTribe(const Zone& zone) {
    // The tribes face each other in a ring: 1 meets 2, 2 meets 3, 3 meets 1, and vagabonds, being
    // 4, meet 2.
    return OwnTribe(zone) % 3 + 1;
}
int32_t TribeOf(const Zone& zone, int32_t index) {
    // The player is no stroller, so his index finds none and yields his own tribe.
    const Stroller* soldier = FindStroller(const_cast<Zone&>(zone), index);
    return soldier ? soldier->side : OwnTribe(zone);
}

void Tell(Zone& zone, Change change, int32_t value = 0) {
    const int32_t battle = BattleOf(zone).index;
    zone.world.mTribeLevelBattleState[battle] = Now(zone).state;
    // Minutes are rounded up, so 241 seconds left show as 5; outside the open stage the time is 0.
    zone.world.mTribeLevelBattleTime[battle] = Now(zone).state == Open ? int32_t(std::ceil(Left(zone) / 60)) : 0;
    TellChange(zone, change, {.index = battle, .value = value}, Concerns(zone, BattleOf(zone).zone));
}

// Points

int32_t& PointsOf(Zone& zone, int32_t tribe) {
    return zone.world.mTribeLevelBattlePoint(BattleOf(zone).index, tribe - 1);
}

/// The three best, and the player.
void TellRanking(Zone& zone) {
    constexpr int32_t ranking = 13;
    std::vector<std::pair<int32_t, int32_t>> best;
    for (const auto& [index, points] : zone.war.points)
        best.emplace_back(points, index);
    std::ranges::sort(best, std::greater());
    // With fewer than three scorers the list is filled up with zeros, and the test for points
    // above 0 leaves those places blank.
    best.resize(3);
    std::array<NewsPerson, 3> people;
    for (size_t place = 0; place < people.size(); ++place)
        if (const auto [points, index] = best[place]; points > 0) {
            const Stroller* soldier = FindStroller(zone, index);
            people[place] = About(soldier ? soldier->look : zone.own);
        }
    zone.Tell(NewsAre, ranking, people[0], best[0].first, people[1], best[1].first, people[2], best[2].first,
              zone.war.points[Zone::OwnIndex]);
}

void Score(Zone& zone, int32_t by) {
    constexpr int32_t worth = 10;
    zone.war.points[by] += worth;
    PointsOf(zone, TribeOf(zone, by)) += worth;
    Tell(zone, PointsAre);
    TellRanking(zone);
}

int32_t Winner(Zone& zone) {
    const int32_t own = OwnTribe(zone), other = OtherTribe(zone);
    // A draw goes to the player's tribe.
    return PointsOf(zone, own) >= PointsOf(zone, other) ? own : other;
}

// Falling and rising

/// Each tribe in front of its own tents; the player's is the southern one.
Spot CampSpot(const Zone& zone, int32_t place, int32_t tribe) {
    constexpr float fromMiddle = 63, apart = 5;
    // Places pair up: 0 and 1 share a column at -22.5 on opposite sides, and 18 stands at 22.5.
    const float across = (float(place / 2) - 4.5f) * apart;
    return {across, tribe == OwnTribe(zone) ? -fromMiddle : fromMiddle};
}

void Rise(Zone& zone, int32_t index) {
    Stroller* soldier = FindStroller(zone, index);
    if (!soldier)
        return;
    soldier->look.mLifeInfo[1] = soldier->look.mLifeInfo[0];
    soldier->place = CampSpot(zone, index - FirstFighter, soldier->side);
    Do(*soldier, StandingOf(soldier->look), 0);
    zone.Tell(PlayerComes, index, NumberOf(index), soldier->look);
}

void Fall(Zone& zone, int32_t who, int32_t by) {
    constexpr double restsFor = 9;
    if (by != 0)
        Score(zone, by);
    if (who == Zone::OwnIndex)
        return AwaitRevival(zone);
    // Only the index goes into the delayed call: Rise looks the soldier up again and does nothing
    // if he is gone by then.
    zone.In(restsFor, [who](Zone& later) { Rise(later, who); });
}

// From stage to stage

void Arm(Zone& zone) {
    zone.melee = {.runs = true, .ownSide = OwnTribe(zone), .fallen = Fall};
}

void Enter(Zone& zone, size_t stage) {
    // This still looks at the stage being left. The battle is chosen anew on leaving the quiet and
    // the over stage, and so stays the same from the opening to the end of the fight, even if the
    // player's level changes meanwhile.
    if (Now(zone).state == None) // for those who are as strong as the player now
        zone.war.battle = BattleFor(zone.character.mLevel);
    zone.war.stage = stage % std::size(Stages);
    zone.war.since = zone.now;
    if (Now(zone).state == Fighting) {
        zone.war.points.clear();
        for (int32_t tribe = 1; tribe <= 4; ++tribe)
            PointsOf(zone, tribe) = 0;
        if (IsThere(zone))
            Arm(zone);
    }
    if (Now(zone).change == Over && IsThere(zone)) {
        zone.melee.runs = false;
        Honour(zone, zone.war.points[Zone::OwnIndex]);
    }
    if (Now(zone).change == Quiet && IsFront(zone.number)) // all have seen who has won
        SendHome(zone);
    Tell(zone, Now(zone).change, Now(zone).change == Over ? Winner(zone) : int32_t(Now(zone).seconds / 60));
}

/// Elsewhere the tribes are as good as each other.
void FightElsewhere(Zone& zone) {
    constexpr int32_t interval = 5, worth = 10;
    // Every five seconds one side gets 10 points by an even chance, about 1200 for both together
    // over a whole fight.
    if (int32_t(zone.now) % interval != 0)
        return;
    PointsOf(zone, zone.chance() % 2 ? OwnTribe(zone) : OtherTribe(zone)) += worth;
}

void Tick(Zone& zone) {
    // Books the next tick before any return below, so the chain goes on whatever this one does.
    zone.In(1, Tick);
    const auto left = int32_t(std::ceil(Left(zone)));
    if (left <= 0)
        return Enter(zone, zone.war.stage + 1);
    if (Now(zone).state == Open && left % 60 == 0 && left < Now(zone).seconds) // the first minute has been told
        Tell(zone, MinutesLeft, left / 60);
    if (Now(zone).state != Fighting)
        return;
    IsThere(zone) ? Tell(zone, SecondsLeft, left) : FightElsewhere(zone);
}

/// Points and ranking show once the contest's page is there.
void Greet(Zone& zone) {
    zone.In(1, Tick);
    if (IsFront(zone.number) && OpenFront(zone) != zone.number)
        return SendHomeSoon(zone);
    if (!IsThere(zone) || Now(zone).state != Fighting)
        return;
    // Enter arms the zone when a fight begins there; a player who comes in during the fight gets
    // it armed here.
    Arm(zone);
    zone.In(3, [](Zone& later) {
        Tell(later, PointsAre);
        TellRanking(later);
    });
}

void GoOnByScript(Zone& zone, const app::Arguments&) {
    Enter(zone, zone.war.stage + 1);
}

} // namespace

const Topic Wars{.commands = {{"war", GoOnByScript, "begins the war of two tribes, then goes on to its next part"}},
                 .greet = Greet};

bool IsFront(int32_t zone) {
    return std::ranges::count(LevelBattles, zone, &LevelBattle::zone) > 0;
}

int32_t OpenFront(const Zone& zone) {
    // Vagabonds, whose second tribe number is not 0, take part only in battles after the last one
    // of the tribes.
    const bool takesPart = zone.character.mTribe[1] == 0 || BattleOf(zone).index > UtilitySetting::LastBattleOfTribes;
    return Now(zone).state == None || !takesPart ? 0 : BattleOf(zone).zone;
}

std::vector<Stroller> SoldiersOnFront(Zone& zone) {
    std::vector<Stroller> soldiers = Fighters(zone, Soldiers, 1);
    for (int32_t place = 0; place < Soldiers; ++place) {
        Stroller& soldier = soldiers[place];
        // The ten even places go to the other tribe and the nine odd ones to the player's, which
        // he himself brings up to ten.
        soldier.side = place % 2 ? OwnTribe(zone) : OtherTribe(zone);
        soldier.look.mTribe = LookOf(soldier.side);
        soldier.place = CampSpot(zone, place, soldier.side);
        Put(soldier.look.mG_ACTION_INFO, soldier.place, Toward(soldier.place, {}));
    }
    return soldiers;
}

} // namespace testworld
