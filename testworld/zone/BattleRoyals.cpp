/*
 * Drives a battle royal through the five stages in Stages, round after round. Greet starts Tick,
 * which has itself called again each second: it enters the next stage once the time is up, and
 * otherwise lets others come or the fight go on. The course of the battle is kept in zone.royal,
 * and the figures shown of it are copied to zone.world before they are sent. On the island the
 * melee reports falls through Fall; in other zones FightElsewhere lets the others fall by the
 * clock. The fight ends early when one side is left.
 */
#include "testworld/zone/BattleRoyals.h"

#include "core/E_BATTLE_FIELD_STATE.h"
#include "data/BARRIER_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "rules/BattleFields.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Melees.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Rankings.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>
#include <set>

namespace testworld {
namespace {

using enum E_BATTLE_FIELD_STATE;

constexpr int32_t Island = SpecialZone::BattleRoyalIsle, Others = 29, PartySize = 4, FirstFighter = 20;

// What the world's state changes by

enum Change : int32_t {
    // Names without a number count on from the one before: MinutesLeft is 92, Quiet 93, MoreCome
    // 94, CircleWaits 100. A name put in between would shift those after it.
    Invites = 91,
    MinutesLeft,
    Quiet,
    MoreCome,
    EntryEnds = 96,
    Over,
    Begins,
    SecondsLeft,
    CircleWaits,
    CircleStands = 102,
    CircleMoves
};
struct Stage {
    Change change;
    E_BATTLE_FIELD_STATE state;
    double seconds;
};
// The order is the course of a round, as Enter steps through it by index. A full round takes 1200
// + 200 + 10 + 600 + 20 = 2030 seconds, less when the fight is decided early.
constexpr Stage Stages[] = {
    {Quiet, NONE, 1200}, {Invites, ENTER_POSSIBLE, 200}, {EntryEnds, ENTER_END, 10}, {Begins, START, 600},
    {Over, END, 20},
};
// Has to stay the index of the START row in Stages.
constexpr size_t Fight = 3;

const Stage& Now(const Zone& zone) {
    return Stages[zone.royal.stage];
}
double Left(const Zone& zone) {
    // Falls below 0 when a tick comes late, which is why Tell cuts it at 0 and Tick asks for 0 or
    // less.
    return zone.royal.since + Now(zone).seconds - zone.now;
}
bool IsThere(const Zone& zone) {
    return zone.number == Island;
}
bool HaveParties(const Zone& zone) {
    return zone.world.mBattleRoyalType == 1;
}

void Tell(Zone& zone, Change change) {
    zone.world.mBattleRoyalState = int32_t(Now(zone).state);
    zone.world.mBattleRoyalRemainTime = int32_t(std::max(Left(zone), 0.));
    TellChange(zone, change, {}, Concerns(zone, Island));
}

// Who fights whom

/// The player's is 1. In parties, the first of the others are his friends.
int32_t SideOf(const Zone& zone, int32_t place) {
    // The player takes the first seat of the first party, hence place + 1. In parties, places 0 to
    // 2 are side 1, 3 to 6 side 2, and 27 and 28 make up side 8. Alone, place 0 is side 2 and
    // place 28 side 30, so nobody shares side 1 with the player.
    return HaveParties(zone) ? (place + 1) / PartySize + 1 : place + 2;
}
int32_t PlaceOf(int32_t index) {
    return index - FirstFighter;
}
bool IsFriend(const Zone& zone, int32_t place) {
    // Place -1 would come out as side 1 in both kinds of battle, so an index below FirstFighter
    // must be ruled out first.
    return place >= 0 && SideOf(zone, place) == 1;
}
std::string NameOf(const Zone& zone, int32_t index) {
    return index == Zone::OwnIndex ? zone.own.mAvatarName : FighterName(zone, PlaceOf(index));
}
bool PlayerStands(const Zone& zone) {
    // His life counts on the island alone; in another zone it says nothing about the battle.
    return zone.royal.playerFights && (!IsThere(zone) || zone.own.mLifeInfo[1] > 0);
}

std::set<int32_t> SidesLeft(const Zone& zone) {
    // A set, so a party counts once however many of it still stand. Its size is the number of
    // sides left, and its first element the lowest side.
    std::set<int32_t> sides;
    for (int32_t place = 0; place < int32_t(zone.royal.stands.size()); ++place)
        if (zone.royal.stands[place])
            sides.insert(SideOf(zone, place));
    if (PlayerStands(zone))
        sides.insert(1);
    return sides;
}

int32_t CountStanding(const Zone& zone) {
    return int32_t(std::ranges::count(zone.royal.stands, true)) + PlayerStands(zone);
}

// The party

enum MemberState : int32_t { Alive, Fallen };

void TellParty(Zone& zone) {
    if (!HaveParties(zone))
        return;
    const auto name = [](const std::string& name) { return Name{name}; };
    zone.Tell(BattlePartyIs, name(zone.own.mAvatarName), PartySize, name(zone.own.mAvatarName),
              name(FighterName(zone, 0)), name(FighterName(zone, 1)), name(FighterName(zone, 2)));
    // Friends who have not come yet have no entry in stands and are not reported as fallen.
    for (int32_t place = 0; place < PartySize - 1; ++place)
        if (place < int32_t(zone.royal.stands.size()) && !zone.royal.stands[place])
            zone.Tell(BattleMemberIs, name(FighterName(zone, place)), Fallen);
}

void TellWhereFriendsAre(Zone& zone) {
    for (const Stroller& fighter : zone.strollers)
        if (HaveParties(zone) && IsFriend(zone, PlaceOf(fighter.index)))
            zone.Tell(BattleMemberStands, Name{fighter.look.mAvatarName}, fighter.place.x, 0.f, fighter.place.z);
}

/// Whom the player wants to watch comes first; the others around him follow.
void LetWatch(Zone& zone, const Request& request) {
    enum Result : int32_t { Watches, Refused };
    const Stroller* watched = FindStroller(zone, request.TextAt(4, 21));
    // FindStroller may find nobody, so that is tested before his life and side are read.
    const bool possible = watched && watched->look.mLifeInfo[1] > 0 && IsFriend(zone, PlaceOf(watched->index));
    if (!possible)
        return zone.Tell(WatchAnswered, Refused, int32_t(0), int32_t(0), zone.own);
    zone.Tell(WatchAnswered, Watches, watched->index, NumberOf(watched->index), watched->look);
    for (const Stroller& other : zone.strollers)
        if (&other != watched && other.look.mLifeInfo[1] > 0)
            zone.Tell(PlayerComes, other.index, NumberOf(other.index), other.look);
}

// Gifts for those who defeat somebody

/// In this battle everybody strikes harder, and is struck harder.
constexpr ArenaGifts ForAll{.attack = 10, .defense = -10};

void TellBuffs(Zone& zone) {
    constexpr int32_t last = 0;
    engine::Array<int32_t> buffs(8, 2);
    int32_t row = 0;
    for (const auto& [skill, ends] : zone.royal.buffs)
        if (ends > zone.now && row < buffs.Length(0)) {
            buffs(row, 0) = skill;
            // Rounded up, so a gift with 0.3 seconds left still shows 1. The row moves on here,
            // after both of its cells are filled; gifts beyond the eighth row are not sent.
            buffs(row++, 1) = int32_t(std::ceil(ends - zone.now));
        }
    constexpr float attack = ForAll.attack / 100.f, defense = ForAll.defense / 100.f;
    zone.Tell(BattleBuffsAre, attack, defense, 0.f, 0.f, buffs, Name{zone.own.mAvatarName}, last);
}

void Reward(Zone& zone) {
    constexpr int32_t gifts[] = {202, 203, 204, 205};
    constexpr double seconds = 45;
    // The same gift drawn again starts its 45 seconds anew instead of adding to them: won at 100
    // and again at 120, it ends at 165.
    zone.royal.buffs[gifts[zone.chance() % std::size(gifts)]] = zone.now + seconds;
    TellBuffs(zone);
    zone.Tell(BattleKillsAre, ++zone.royal.kills);
}

// The end

void AddFame(Zone& zone, const std::string& name, int32_t rank) {
    // Whole numbers: rank 1 brings 100 points, rank 2 brings 50, rank 3 brings 33. A name not yet
    // known starts at 0.
    zone.royal.fame[name] += 100 / std::max(rank, 1);
}

void Enter(Zone& zone, size_t stage);

/// The last five wear a crown over their heads, each a lesser one than who won after him.
void TellWinners(Zone& zone) {
    constexpr int rows = 256;
    constexpr int32_t last = 0, best = 50, step = 10; // the points that crowns are known by
    engine::Array<G_OBJECT_FOR_BATTLE_ROYAL_WINNER> winners(rows);
    for (int row = 0; row < rows; ++row) {
        winners[row].Initialize();
        if (row >= int(zone.royal.lastWinners.size()))
            continue;
        // The latest winner has the highest number: of three winners, the rows get 3, 2 and 1,
        // with 50, 40 and 30 points. From the sixth row on the points stay at 0.
        winners[row].mSeqNo = int32_t(zone.royal.lastWinners.size()) - row;
        winners[row].mAvatarName = zone.royal.lastWinners[row];
        winners[row].mPoint = std::max(best - row * step, 0);
    }
    zone.Tell(BattleWinnersAre, winners, last);
}

void CrownWinners(Zone& zone) {
    const std::set<int32_t> sides = SidesLeft(zone);
    // When time runs out with several sides standing, the lowest one wins, so the player's does if
    // it still stands. With nobody left it is 0, which no side has, and no winner is named.
    const int32_t side = sides.empty() ? 0 : *sides.begin();
    std::string winner;
    // Everyone of the winning side gets the points, the fallen too. Counting down leaves the
    // lowest place as the name that is announced: for side 2 in parties that is place 3. The
    // player, if it is his side, replaces it.
    for (int32_t place = Others - 1; place >= 0; --place)
        if (SideOf(zone, place) == side)
            AddFame(zone, winner = FighterName(zone, place), 1);
    if (side == 1)
        AddFame(zone, winner = zone.own.mAvatarName, 1);
    if (!winner.empty()) {
        zone.royal.lastWinners.insert(zone.royal.lastWinners.begin(), winner);
        zone.Tell(BattleIsWonBy, Name{winner});
        TellWinners(zone);
    }
}

void EndIfDecided(Zone& zone) {
    // The stage is asked for as well, because more may fall after the fight is decided, and each
    // of them would otherwise push the battle on by another stage.
    if (zone.royal.stage == Fight && SidesLeft(zone).size() <= 1)
        Enter(zone, Fight + 1);
}

/// One of the player's side, or he himself; it is out with the last of them.
void TellLoss(Zone& zone, const Name& name, int32_t rank) {
    if (HaveParties(zone))
        zone.Tell(BattleMemberIs, name, Fallen);
    // In parties the player may have fallen while a friend still stands; then his side is not out
    // yet.
    if (!SidesLeft(zone).contains(1))
        zone.Tell(PlayerIsOut, rank);
}

void Note(Zone& zone, int32_t who, int32_t by) {
    enum How : int32_t { Defeated, LeftInCircle };
    const std::string fallen = NameOf(zone, who), victor = NameOf(zone, by);
    const Name name{fallen};
    // The fallen one is already struck from the standing, so his own rank is one more than the
    // sides left. When all fight alone, the first of 30 to fall leaves 29 and gets rank 30.
    const int32_t rank = int32_t(SidesLeft(zone).size()) + 1;
    AddFame(zone, fallen, rank);
    by == 0 ? zone.Tell(SomebodyFalls, name, name, LeftInCircle)
            : zone.Tell(SomebodyFalls, Name{victor}, name, Defeated);
    zone.Tell(FightersLeft, zone.world.mBattleRoyalNowPerson = CountStanding(zone));
    if (who == Zone::OwnIndex || IsFriend(zone, PlaceOf(who)))
        TellLoss(zone, name, rank);
    if (by == Zone::OwnIndex)
        Reward(zone);
}

void Fall(Zone& zone, int32_t who, int32_t by) {
    // Marked as fallen first, because Note works out the rank and the number of fighters from
    // those who still stand. The end is checked last, so that the player reads of this fall before
    // he reads of the winner.
    if (who == Zone::OwnIndex)
        zone.royal.playerFights = false;
    else
        zone.royal.stands[PlaceOf(who)] = false;
    Note(zone, who, by);
    EndIfDecided(zone);
}

// The circle

const BARRIER_DATA* Circle(const Zone& zone, int32_t later = 0) {
    // Null when the table has no such circle, which callers have to test.
    return Data().mBARRIER_DATA.Find(zone.world.mBattleRoyalBarrierIndex + later);
}

bool CircleIsMoving(const Zone& zone) {
    return zone.world.mBattleRoyalBarrierState == 1;
}

void PutCircle(Zone& zone, const engine::Vec3& middle, float radius) {
    G_WORLD_INFO& world = zone.world;
    world.mBattleRoyalBarrierPosX = middle.x;
    world.mBattleRoyalBarrierPosY = middle.y;
    world.mBattleRoyalBarrierPosZ = middle.z;
    world.mBattleRoyalBarrierRadius = radius;
    if (!IsThere(zone))
        return;
    // IsOutside measures against the melee's circle, so here it has to follow the one in the
    // world's state. Elsewhere the melee is left as it is.
    zone.melee.middle = {middle.x, middle.z};
    zone.melee.radius = radius;
}

/// Elsewhere nobody needs to know.
void TellOnIsland(Zone& zone, Change change) {
    if (IsThere(zone))
        TellChange(zone, change);
}

void TellCircle(Zone& zone, bool moves) {
    // Each wait and each move is timed from here, so every change between the two has to pass
    // through this function.
    zone.royal.circleSince = zone.now;
    zone.world.mBattleRoyalBarrierState = moves;
    zone.world.mBattleRoyalBarrierNextIndex = zone.world.mBattleRoyalBarrierIndex + 1;
    zone.world.mBattleRoyalBarrierRemainDurationTime = 0;
    TellOnIsland(zone, moves ? CircleMoves : CircleStands);
}

void BeginCircle(Zone& zone) {
    zone.world.mBattleRoyalBarrierIndex = 1;
    if (const BARRIER_DATA* first = Circle(zone)) {
        zone.world.mBattleRoyalBarrierRemainWaitTime = int32_t(first->mWaitTimeSec);
        PutCircle(zone, first->mPos, first->mRadius);
    }
    TellCircle(zone, false);
}

/// Stands, then closes in on the next one.
void MoveCircle(Zone& zone) {
    const BARRIER_DATA *now = Circle(zone), *next = Circle(zone, 1);
    const float passed = float(zone.now - zone.royal.circleSince);
    // The last circle has no next one and stays where it is.
    if (!now || !next)
        return;
    if (!CircleIsMoving(zone)) {
        // With a wait of 60 seconds, 40 are left after 20; once 60 have passed, the circle starts
        // to move and the clock is set anew.
        zone.world.mBattleRoyalBarrierRemainWaitTime = int32_t(now->mWaitTimeSec - passed);
        return passed < now->mWaitTimeSec ? TellOnIsland(zone, CircleWaits) : TellCircle(zone, true);
    }
    // Cut at 1, so a late tick does not carry the circle past its goal. After 15 of 30 seconds the
    // part is 0.5, and a radius going from 100 to 60 is then 80.
    const float part = std::min(passed / now->mDurationTimeSec, 1.f);
    PutCircle(zone, glm::mix(now->mPos, next->mPos, part), std::lerp(now->mRadius, next->mRadius, part));
    zone.world.mBattleRoyalBarrierRemainDurationTime = int32_t(passed * 1000);
    if (part < 1)
        return;
    // Moved on only when the circle has reached the next one's place and size, so the new wait
    // begins without a jump.
    ++zone.world.mBattleRoyalBarrierIndex;
    TellCircle(zone, false);
}

bool IsOutside(const Zone& zone, Spot place) {
    return Distance(place, zone.melee.middle) >= zone.melee.radius;
}

void HurtPlayerOutside(Zone& zone, int32_t thousandths) {
    // Thousandths of the full life, and at least 1: at 20, a full life of 5000 loses 100, and one
    // of 30 loses 1 instead of 0.
    const int32_t damage = std::max(zone.own.mLifeInfo[0] * thousandths / 1000, 1);
    // Written with its namespace because the PlaceOf above, which takes an index, hides the one
    // for avatars.
    if (zone.own.mLifeInfo[1] <= 0 || !IsOutside(zone, testworld::PlaceOf(zone.own)))
        return;
    zone.Tell(CircleHurts, damage);
    // Set before the life changes, so that a death here is not put down to whoever struck him
    // last; Note takes 0 for the circle.
    zone.struckBy = 0;
    ChangeLife(zone, -damage);
}

void HurtThoseOutside(Zone& zone) {
    const BARRIER_DATA* circle = Circle(zone);
    if (!circle)
        return;
    // Whether the melee runs is asked for each fighter, since a fall can decide the battle halfway
    // through the loop.
    for (Stroller& fighter : zone.strollers)
        if (zone.melee.runs && IsOutside(zone, fighter.place))
            Wound(zone, fighter, std::max(fighter.look.mLifeInfo[0] * circle->mTicDamage / 1000, 1), 0);
    if (zone.melee.runs)
        HurtPlayerOutside(zone, circle->mTicDamage);
}

// From stage to stage

void Arm(Zone& zone) {
    // This replaces the whole melee, its circle too, so the circle is put back from the world's
    // state right after.
    zone.melee = {.runs = true, .ownSide = 1, .fallen = Fall};
    const G_WORLD_INFO& world = zone.world;
    PutCircle(zone, {world.mBattleRoyalBarrierPosX, world.mBattleRoyalBarrierPosY, world.mBattleRoyalBarrierPosZ},
              world.mBattleRoyalBarrierRadius);
}

/// The battle begins, for whoever is there.
void TellFight(Zone& zone) {
    TellParty(zone);
    Tell(zone, Begins);
    zone.Tell(BattleKillsAre, zone.royal.kills);
    zone.Tell(FightersLeft, zone.world.mBattleRoyalNowPerson);
    TellChange(zone, CircleWaits);
    TellChange(zone, CircleIsMoving(zone) ? CircleMoves : CircleStands);
}

void Begin(Zone& zone) {
    // Set before CountStanding, which counts the player by it. The circle must begin before Arm,
    // which takes its place and size from the world's state.
    zone.royal.playerFights = IsThere(zone);
    zone.royal.kills = 0;
    zone.royal.buffs.clear();
    zone.world.mBattleRoyalNowPerson = CountStanding(zone);
    BeginCircle(zone);
    if (!IsThere(zone))
        return Tell(zone, Begins);
    Arm(zone);
    TellFight(zone);
}

/// Another one comes to the island.
void Admit(Zone& zone) {
    const auto place = int32_t(zone.royal.stands.size());
    zone.royal.stands.push_back(true);
    zone.world.mBattleRoyalNowPerson = place + 1 + IsThere(zone);
    if (!IsThere(zone))
        return;
    // The new one was added to stands before this and still stands, so he is the last in the list
    // of those on the island.
    zone.strollers.push_back(FightersOnIsland(zone).back());
    const Stroller& fighter = zone.strollers.back();
    zone.Tell(PlayerComes, fighter.index, NumberOf(fighter.index), fighter.look);
    Live(zone, zone.strollers.size() - 1);
}

void AdmitAll(Zone& zone) {
    while (zone.royal.stands.size() < Others)
        Admit(zone);
    Tell(zone, MoreCome);
}

void Enter(Zone& zone, size_t stage) {
    BattleRoyalState& royal = zone.royal;
    // After the last stage, 4 + 1 wraps around to 0, the quiet one.
    royal.stage = stage % std::size(Stages);
    royal.since = zone.now;
    zone.world.mBattleRoyalMinPerson = 2;
    zone.world.mBattleRoyalMaxPerson = Others + 1;
    if (Now(zone).state == ENTER_POSSIBLE) {
        // The standing of the last battle is kept through the end and the quiet stage and is
        // cleared when a new one invites.
        royal.stands.clear();
        zone.world.mBattleRoyalNowPerson = 0;
    }
    if (Now(zone).state == ENTER_END)
        AdmitAll(zone);
    if (Now(zone).state == START)
        return Begin(zone);
    if (Now(zone).state == END) {
        // Stops the melee before the winners are crowned, but leaves alone one that runs in
        // another zone.
        zone.melee.runs = zone.melee.runs && !IsThere(zone);
        CrownWinners(zone);
    }
    if (Now(zone).state == NONE && IsThere(zone))
        SendHome(zone);
    Tell(zone, Now(zone).change);
}

/// The minutes that are announced.
void Await(Zone& zone) {
    const auto left = int32_t(std::ceil(Left(zone)));
    // About one second in four brings somebody, some 50 chances in the 200 seconds for 29 places.
    // AdmitAll fills those still open when entry ends.
    if (zone.royal.stands.size() < Others && zone.chance() % 4 == 0) {
        Admit(zone);
        Tell(zone, MoreCome);
    }
    if (left % 60 != 0)
        return;
    zone.world.mBattleRoyaTime = left / 60;
    Tell(zone, MinutesLeft);
}

/// Without the player, they fall one after the other.
void FightElsewhere(Zone& zone) {
    constexpr int32_t interval = 6;
    // They fall in the order of their places, one every six seconds. Alone, 28 of them fall before
    // place 28 is left as the winner, which takes about 168 seconds.
    const auto next = std::ranges::find(zone.royal.stands, true);
    zone.royal.playerFights = false;
    if (int32_t(zone.now) % interval == 0 && next != zone.royal.stands.end())
        *next = false;
    zone.world.mBattleRoyalNowPerson = CountStanding(zone);
    EndIfDecided(zone);
}

void FightOn(Zone& zone) {
    MoveCircle(zone);
    if (!IsThere(zone))
        return FightElsewhere(zone);
    HurtThoseOutside(zone);
    TellWhereFriendsAre(zone);
    // The circle may just have decided the battle, and then Enter has already told the new stage.
    if (zone.royal.stage == Fight)
        Tell(zone, SecondsLeft);
}

void Tick(Zone& zone) {
    // Asked for first, so the clock runs on whatever the rest of the tick does.
    zone.In(1, Tick);
    if (Left(zone) <= 0) {
        // Changed before Enter, so the invitation already goes out with the new kind.
        if (Now(zone).state == NONE) // each time of the other kind
            zone.world.mBattleRoyalType = 1 - zone.world.mBattleRoyalType;
        Enter(zone, zone.royal.stage + 1);
    } else if (Now(zone).state == ENTER_POSSIBLE)
        Await(zone);
    else if (Now(zone).state == START)
        FightOn(zone);
}

void Greet(Zone& zone) {
    zone.In(1, Tick);
    TellWinners(zone);
    if (!IsThere(zone))
        return;
    const bool isOut = zone.royal.stage == Fight && !zone.royal.playerFights; // fallen, or away meanwhile
    if (Now(zone).state == NONE || Now(zone).state == END || isOut)
        return SendHomeSoon(zone);
    if (zone.royal.stage == Fight) {
        // Begin is not called for one who comes back to a running fight: his kills and gifts and
        // the circle stay as they were, and just the melee is set up again.
        Arm(zone);
        zone.In(1, TellFight); // once there is a board to show it on
    } else {
        zone.In(1, TellParty);
    }
}

// What is asked for

/// Each of the others is seen there as he is on the island.
RANK_AVATAR_INFO_FACTOR Ranked(const Zone& zone, const std::vector<Stroller>& fighters, const std::string& name) {
    if (name == zone.own.mAvatarName)
        return RankedPlayer(zone);
    auto entry = Fresh<RANK_AVATAR_INFO_FACTOR>();
    const auto fighter = std::ranges::find(fighters, name, [](const Stroller& each) { return each.look.mAvatarName; });
    // A name that is not among the fighters is shown with the player's tribe and level.
    const G_OBJECT_FOR_AVATAR& look = fighter == fighters.end() ? zone.own : fighter->look;
    entry.mAvatarName = name;
    entry.mTribe_1 = look.mTribe[0];
    entry.mTribe_2 = look.mTribe[1];
    entry.mLevel = look.mLevel;
    return entry;
}

void TellRanking(Zone& zone, const Request&) {
    constexpr int rows = 129;
    std::vector<std::pair<int32_t, std::string>> best;
    for (const auto& [name, points] : zone.royal.fame)
        best.emplace_back(points, name);
    // Most points first; equal points are ordered by name, backwards.
    std::ranges::sort(best, std::greater());
    const std::vector<Stroller> fighters = Fighters(zone, Others, 1);
    engine::Array<RANK_AVATAR_INFO_FACTOR> ranks(rows);
    int32_t own = 0;
    for (int place = 0; place < rows; ++place) {
        ranks[place] = Fresh<RANK_AVATAR_INFO_FACTOR>();
        if (place >= int(best.size()))
            continue;
        const auto& [points, name] = best[place];
        ranks[place] = Ranked(zone, fighters, name);
        ranks[place].mFightingPower = points;
        if (name == zone.own.mAvatarName)
            own = place + 1;
    }
    // Looked up apart from the table, so his points are right even when he is below the 129 rows
    // and own stays 0.
    const auto fame = zone.royal.fame.find(zone.own.mAvatarName);
    zone.Tell(BattleRanksAre, ranks, own, fame == zone.royal.fame.end() ? 0 : fame->second);
}

void DefeatOthers(Zone& zone) {
    for (Stroller& fighter : zone.strollers)
        if (!IsFriend(zone, PlaceOf(fighter.index)))
            Wound(zone, fighter, fighter.look.mLifeInfo[1], 0);
}

void GoOnByScript(Zone& zone, const app::Arguments& with) {
    if (with.Has(0))
        zone.world.mBattleRoyalType = int32_t(with.Choice(0));
    // In a running fight on the island the others are struck down, and the battle then ends
    // through Fall as it would otherwise. In any other case the next stage is entered at once.
    const bool fights = zone.royal.stage == Fight && IsThere(zone) && zone.melee.runs;
    fights ? DefeatOthers(zone) : Enter(zone, zone.royal.stage + 1);
}

} // namespace

const Topic BattleRoyals{
    .answers = {{127, [](Zone& zone, const Request&) { TellWinners(zone); }},
                {128, [](Zone& zone, const Request&) { TellBuffs(zone); }},
                {129, [](Zone& zone, const Request&) { zone.Tell(BattleCircleIs, zone.world); }},
                {138, TellRanking},
                {142, LetWatch}},
    .commands = {{"battle [alone|parties]", GoOnByScript, "begins a battle royal, then goes on to its next part"}},
    .greet = Greet};

ArenaGifts GiftsOfArena(const Zone& zone) {
    if (!IsThere(zone) || !zone.melee.runs)
        return {};
    constexpr int32_t grade = 1;
    ArenaGifts gifts = ForAll;
    for (const auto& [skill, ends] : zone.royal.buffs) {
        // Gifts that have ended stay in the map until the next battle begins, so their end is
        // compared each time.
        const int32_t given = ends > zone.now ? skill : 0;
        gifts.attack += Data().GetAttackPowerUp(given, grade);
        gifts.defense += Data().GetDefensePowerUp(given, grade);
        gifts.critical += Data().GetCriticalUp(given, grade);
    }
    return gifts;
}

std::vector<Stroller> FightersOnIsland(Zone& zone) {
    constexpr float radius = 70;
    // Made for everyone who has come, and the fallen are taken out afterwards, so the others keep
    // their index and side. If place 1 has fallen, indexes 20 and 22 remain.
    std::vector<Stroller> fighters = Fighters(zone, int32_t(zone.royal.stands.size()), radius);
    for (int32_t place = 0; place < int32_t(fighters.size()); ++place)
        fighters[place].side = SideOf(zone, place);
    std::erase_if(fighters, [&](const Stroller& fighter) { return !zone.royal.stands[PlaceOf(fighter.index)]; });
    return fighters;
}

bool AdmitsFighters(const Zone& zone, int32_t next) {
    return next != Island ||
           (Now(zone).state == ENTER_POSSIBLE && UtilitySetting::SuitsBattleField(zone.character.mLevel));
}

} // namespace testworld
