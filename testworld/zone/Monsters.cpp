/*
 * Peoples a zone with monsters and lets them live there. Add starts Think for each, which repeats
 * itself and chooses between wandering and fighting; the local Do records a deed's start, target,
 * speed and time, from which PlaceOf reckons where the monster is at any moment. Hurt leads at
 * life 0 to Fall, which rewards the player, drops things and, unless the monster was summoned, has
 * Appear bring it back. Later steps find a monster by its index or by its position in
 * zone.monsters, so between two greetings entries must not be removed or reordered.
 */
#include "testworld/zone/Monsters.h"

#include "data/MONSTER_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "testworld/zone/Actions.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Companions.h"
#include "testworld/zone/DragonStone.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/GuildLife.h"
#include "testworld/zone/Missions.h"
#include "testworld/zone/Quests.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

// These numbers are sent to the player as mIndex of an action, so they must not be renumbered.
enum Action : int32_t {
    Appears = 1,
    Stands,
    Walks,
    Runs,
    Strikes,
    FliesBack,
    Dies,
    IsHeld = 9,
    MarksPlaces = 551,
    HitsPlaces
};

constexpr int32_t FirstIndex = 100;
// The body lies for 4 seconds and the monster returns 12 after its death. Away must stay the
// longer one, or the message that removes the body would take away the one that has returned.
constexpr double Thinks = 0.3, Lies = 4, Away = 12; // seconds
// Tenth turns the speeds and distances of the monster table into the zone's measure: 55 becomes
// 5.5.
constexpr float Roams = 4, Tenth = 0.1f;

// Spots are counted from the middle of the zone; Greet passes them through FromMiddle.
constexpr struct {
    int32_t monster;
    Spot spot;
} AroundTown[] = {
    // In the granary, at the washing place, behind the houses
    {1, {28, 38}},
    {1, {32, 41}},
    {1, {25, 35}},
    {1, {31, 35}},
    {1, {26, 41}},
    {2, {-28, 32}},
    {2, {-25, 35}},
    {2, {-30, 37}},
    {2, {-26, 31}},
    {3, {28, -38}},
    {3, {39, -34}},
    {3, {30, -34}},
    {3, {37, -37}},
    // Before the gate, west and east of it
    {4, {14, 66}},
    {4, {17, 80}},
    {4, {20, 70}},
    {4, {13, 71}},
    {4, {21, 77}},
    {5, {-36, 79}},
    {5, {-36, 88}},
    {5, {-56, 80}},
    {5, {-33, 84}},
    {14, {-66, 75}},
    {6, {46, 70}},
    {6, {52, 79}},
    {6, {59, 71}},
    {6, {50, 74}},
};

/// Elsewhere a place has four kinds of monsters, each in a quarter of its own, the weakest where one arrives. Four of a
/// kind live close together: whoever has defeated the last finds the first again. Nobody lives so near to a gate that a
/// fight could carry the player into it.
constexpr struct {
    int32_t place; // a land, or a zone whose gates leave other room
    Spot quarters[4][4];
} Homes[] = {{Field,
              {{{-6, -44}, {-5, -38}, {-11, -37}, {-16, -40}}, // beside the road
               {{48, -20}, {50, -10}, {42, -26}, {42, -18}},   // at the shrine
               {{-62, -34}, {-56, -44}, {-66, -44}, {-60, -40}},
               {{-12, 61}, {-6, 58}, {5, 60}, {-5, 50}}}}, // before the way on
             {Cave,
              {{{-5, -58}, {5, -56}, {-4, -50}, {5, -47}},
               {{0, -32}, {-4, -26}, {4, -26}, {0, -20}},
               {{17, 4}, {20, 7}, {23, -2}, {25, 9}},
               {{26, 36}, {18, 34}, {17, 44}, {24, 46}}}},
             {SpecialZone::LanternHollow,
              {{{-5, -58}, {5, -56}, {-4, -50}, {5, -47}},
               {{0, -32}, {-4, -26}, {4, -26}, {0, -20}},
               {{0, 8}, {8, 14}, {-8, 14}, {0, 20}},
               {{0, 52}, {4, 51}, {-4, 51}, {0, 57}}}},
             {SharedField, // around the gates through which all tribes come
              {{{12, -38}, {14, -44}, {10, -50}, {15, -34}},
               {{7, 3}, {4, 10}, {-4, 10}, {-7, 3}},
               {{-48, 42}, {-58, 36}, {-60, 28}, {-54, 40}},
               {{46, 46}, {56, 40}, {58, 32}, {52, 44}}}}};
constexpr Spot DepthOfCave{-20, 32}; // its boss waits there, where automatic combat does not find him from the quarters

/// Who lives in places for that level and above. README.md of the content tells how their strength was found.
struct Dwellers {
    // Each of the four kinds fills the quarter of the same position in Homes. A boss of 0 means
    // there is none.
    int32_t level, kinds[4], boss;
};
// Must stay sorted by level, since DwellersOf takes the last entry that fits.
constexpr Dwellers ForLevel[] = {{20, {6, 7, 8, 10}, 13},
                                 {51, {9, 11, 16, 17}, 0},
                                 {81, {18, 19, 20, 21}, 12},
                                 {113, {22, 23, 24, 25}, 0},
                                 {146, {26, 27, 28, 29}, 0}};

const MONSTER_DATA& KindOf(const Monster& monster) {
    return Data().mMONSTER_INFO.Get(monster.seen.mIndex);
}

Spot Target(const Monster& monster) {
    return {monster.seen.mG_ACTION_INFO.mCoord_2[0], monster.seen.mG_ACTION_INFO.mCoord_2[2]};
}

struct Deed {
    Action action;
    Spot target;
    double seconds = 0; // until it may do something else
    float speed = 0;    // toward the target
    int32_t braking = 0;
};

/// What it does now, from where it is.
void Do(Zone& zone, Monster& monster, const Deed& deed) {
    G_ACTION_INFO& now = monster.seen.mG_ACTION_INFO;
    // Reckoned first, because PlaceOf needs the old start, target, speed and time, which the
    // following lines overwrite.
    const Spot here = PlaceOf(zone, monster);
    // Without a way to go there is no direction, so it keeps looking where it looked.
    Put(now, here, Distance(here, deed.target) > 0.01f ? Toward(here, deed.target) : now.mFront);
    now.mIndex = deed.action;
    now.mCoord_2[0] = deed.target.x;
    now.mCoord_2[2] = deed.target.z;
    now.mSpeed = deed.speed;
    now.mSkillIndex = deed.braking;
    // The target follows from angry, so callers must set or clear that before they call this.
    now.mTargetObjectSort = monster.angry ? PlayerSort : NoSort;
    now.mTargetObjectServerIndex = monster.angry ? Zone::OwnIndex : 0;
    now.mTargetObjectUniqueNumber = monster.angry ? Zone::OwnNumber : 0;
    monster.since = zone.now;
    // Think chooses nothing new until then. Deeds forced from outside, such as Hold, do not wait
    // for it.
    monster.busy = zone.now + deed.seconds;
    TellAction(zone, MonsterSort, monster.index, now);
}

void Go(Zone& zone, Monster& monster, Spot target) {
    // The table has the walking speed first and the running speed second. As the deed has no
    // duration, the next thought may already change it.
    const engine::Fixed<int32_t, 3>& speeds = KindOf(monster).mSpeedInfo;
    const auto [action, speed] = monster.angry ? std::pair(Runs, speeds[1]) : std::pair(Walks, speeds[0]);
    Do(zone, monster, {.action = action, .target = target, .speed = float(speed) * Tenth});
}

/// Bosses wait: wherever they went, somebody would not expect them.
void Wander(Zone& zone, Monster& monster) {
    // It must have arrived before it goes on. Then one thought in ten sets it off, so with 0.3
    // seconds between thoughts it rests about 3 seconds.
    const bool there = Distance(PlaceOf(zone, monster), Target(monster)) < 0.1f;
    if (!there || Data().CHECK_BOSS_MONSTER(monster.seen.mIndex) || zone.chance() % 10 != 0)
        return;
    const float angle = float(zone.chance() % 360) * float(M_PI) / 180, way = Roams * float(zone.chance() % 100) / 100;
    // Measured from home and not from where it stands, so many walks in a row do not carry it
    // further than 4 away.
    Go(zone, monster, {monster.home.x + std::sin(angle) * way, monster.home.z + std::cos(angle) * way});
}

void GiveUp(Zone& zone, Monster& monster) {
    // Cleared before Go, so that it walks home and its deed no longer names the player as target.
    monster.angry = false;
    monster.seen.mLifeInfo[1] = monster.seen.mLifeInfo[0];
    TellLife(zone, MonsterSort, monster.index, monster.seen.mLifeInfo);
    Go(zone, monster, monster.home);
}

/// A shot that flies there the player reports himself.
void Strike(Zone& zone, Monster& monster) {
    constexpr double pause = 2;
    Do(zone, monster, {Strikes, PlaceOf(zone.own), pause});
    if (Shoots(monster))
        return;
    const MONSTER_DATA& kind = KindOf(monster);
    // A kind may hit several times in one strike. The table gives the frames at 30 a second: a hit
    // at frame 15 lands after half a second.
    for (int32_t hit = 0; hit < kind.mTotalHitNum; ++hit)
        zone.In(kind.mHitFrameInfo[hit] / 30., [index = monster.index](Zone& later) {
            const Monster* attacker = FindMonster(later, index);
            // Judged when the hit lands, not when the strike began: a monster that has died or is
            // held by then, or a player who leaps or has gone out of reach, means no harm.
            if (attacker && attacker->seen.mG_ACTION_INFO.mIndex != IsHeld && !LeapsAway(later.own) &&
                CanReach(later, *attacker))
                HurtPlayer(later, *attacker, Strikes);
        });
}

/// Marks places around the player, who had better leave them.
void StrikeAll(Zone& zone, Monster& monster) {
    constexpr int32_t marks = 5;
    constexpr double warning = 2.5, strikes = 1.2, shown = 5;
    constexpr float apart = 4, reach = 2;
    const Spot middle = PlaceOf(zone.own);
    // Eight rows are sent though five are filled; the number of marks goes along with them.
    engine::Array<float> points(8, 3);
    for (int32_t i = 0; i < marks; ++i) {
        // The first mark is the player's own place, the others lie 4 away from it at quarter
        // turns. With a reach of 2, each outer circle just touches the inner one.
        const float angle = float(i) * 2 * float(M_PI) / (marks - 1), way = i == 0 ? 0 : apart;
        points(i, 0) = middle.x + std::sin(angle) * way;
        points(i, 2) = middle.z + std::cos(angle) * way;
    }
    zone.Tell(PlacesMarked, marks, points);
    // No new marking for 5 seconds, which is longer than the whole attack of 3.7.
    monster.marked = zone.now + shown;
    // Busy for the warning and the strikes together, so that Think does not put another deed
    // between them.
    Do(zone, monster, {MarksPlaces, middle, warning + strikes});
    zone.In(warning, [index = monster.index](Zone& later) {
        if (Monster* boss = FindMonster(later, index))
            Do(later, *boss, {HitsPlaces, Target(*boss), strikes});
    });
    // Two hits, about 2.9 and 3.3 seconds after the marking, both while HitsPlaces lasts.
    for (const double frame : {11, 25})
        zone.In(warning + frame / 30, [index = monster.index, points](Zone& later) {
            const Monster* boss = FindMonster(later, index);
            // The player's place at that moment counts. The return lets one hit harm him once,
            // even where two circles meet.
            for (int32_t i = 0; boss && !LeapsAway(later.own) && i < marks; ++i)
                if (Distance(PlaceOf(later.own), {points(i, 0), points(i, 2)}) < reach)
                    return HurtPlayer(later, *boss, HitsPlaces);
        });
}

bool MayStrikeAll(const Zone& zone, const Monster& monster) {
    return Data().CHECK_BOSS_MONSTER(monster.seen.mIndex) && zone.now > monster.marked;
}

void Fight(Zone& zone, Monster& monster) {
    const MONSTER_DATA& kind = KindOf(monster);
    const Spot here = PlaceOf(zone, monster), player = PlaceOf(zone.own);
    // It gives up when the player is dead or when it has itself come too far from home, however
    // near he is.
    if (zone.own.mLifeInfo[1] <= 0 || Distance(here, monster.home) > float(kind.mFollowInfo[0]) * Tenth)
        return GiveUp(zone, monster);
    if (CanReach(zone, monster))
        return MayStrikeAll(zone, monster) && zone.chance() % 3 == 0 ? StrikeAll(zone, monster) : Strike(zone, monster);
    // Heads for a point on its own side of the player, at 0.7 of its reach: with a reach of 2 and
    // 10 between them, it stops 1.4 from him. The bound of 1 keeps it from running away from him.
    const Spot beside = Between(player, here, std::min(1.f, Reach(monster) * 0.7f / Distance(here, player)));
    // Runs anew only if the player has moved noticeably; otherwise each thought would send another
    // action for the same way.
    if (monster.seen.mG_ACTION_INFO.mIndex != Runs || Distance(Target(monster), beside) > 0.5f)
        Go(zone, monster, beside);
}

/// Some attack whoever comes near their place, except those who are far above them.
bool Notices(const Zone& zone, const Monster& monster) {
    constexpr int32_t respect = 10; // levels
    const MONSTER_DATA& kind = KindOf(monster);
    // A monster of level 20 attacks players up to level 29. The distance is taken from its home,
    // so wandering does not widen the area it guards.
    return zone.own.mLifeInfo[1] > 0 && zone.character.mLevel < kind.mItemLevel + respect &&
           Distance(monster.home, PlaceOf(zone.own)) < float(kind.mRadiusInfo[1]) * Tenth;
}

void Think(Zone& zone, size_t who) {
    // Asked for before anything can return, so the thoughts go on while it is dead and serve it
    // again after its return. It is known by position, because a reference may not outlive a
    // growing list.
    zone.In(Thinks, [who](Zone& later) { Think(later, who); });
    Monster& monster = zone.monsters[who];
    if (monster.Life() <= 0 || monster.still)
        return;
    // This only adds anger. It is lost in GiveUp and in Appear.
    monster.angry |= Notices(zone, monster);
    if (zone.now >= monster.busy)
        monster.angry ? Fight(zone, monster) : Wander(zone, monster);
}

// Used for the first time and for each return, so everything a former life may have left is reset
// here.
void Appear(Zone& zone, Monster& monster, int32_t action) {
    monster.angry = false;
    monster.busy = zone.now + 1;
    monster.seen.mLifeInfo[0] = monster.seen.mLifeInfo[1] = KindOf(monster).mLife;
    G_ACTION_INFO& now = monster.seen.mG_ACTION_INFO;
    now.Initialize();
    Put(now, monster.home, monster.still ? 0 : float(zone.chance() % 360));
    // The target equals the start, so that Wander finds it arrived. The clone keeps the two apart
    // when Do writes the target.
    now.mCoord_2 = now.mCoord_1.Clone();
    now.mIndex = action;
    zone.Tell(MonsterComes, monster.index, NumberOf(monster.index), monster.seen);
}

/// A boss returns at once, since quests want him, but with empty hands for a while. A guild pays for each that it
/// calls.
bool CarriesAnything(Zone& zone, const Monster& monster) {
    constexpr double pause = 600;
    const int32_t kind = monster.seen.mIndex;
    if (!Data().CHECK_BOSS_MONSTER(kind) || monster.index == zone.guildRaid.boss)
        return true;
    // The time is kept for the kind, not for the single boss. After a first fall at 0, one at 300
    // leaves nothing and does not renew the time, so one at 650 leaves things again.
    const auto [last, isFirst] = zone.plunder.try_emplace(std::to_string(kind), zone.now);
    if (!isFirst && zone.now < last->second + pause)
        return false;
    last->second = zone.now;
    return true;
}

/// What it carried lies around it.
void Leave(Zone& zone, const Monster& monster) {
    if (!CarriesAnything(zone, monster))
        return;
    const MONSTER_DATA& kind = KindOf(monster);
    const Spot here = PlaceOf(zone, monster);
    const auto drop = [&](int32_t number, int32_t amount, Spot aside) {
        Drop(zone, Item(number, amount), {here.x + aside.x, here.z + aside.z});
    };
    // Chances are parts of a million: 250000 is one in four.
    const auto falls = [&](int32_t chance) { return int32_t(zone.chance() % 1000000) < chance; };
    constexpr int32_t coins = 1;
    const auto& [least, most, often] = kind.mDropMoneyItemInfo.items;
    // Both ends are possible: least 10 and most 20 give 10 plus a remainder of 0 to 10.
    if (falls(often))
        drop(coins, least + int32_t(zone.chance() % uint32_t(most - least + 1)), {0.8f, 0});
    // Pairs of item and chance, ended by item 0 or after a hundred pairs. Each is rolled on its
    // own, so several may fall, and they lie in a row, the third pair's 2 further than the
    // first's.
    for (int32_t i = 0; i + 1 < 200 && kind.mDropExtraItemInfo[i] != 0; i += 2)
        if (falls(kind.mDropExtraItemInfo[i + 1]))
            drop(kind.mDropExtraItemInfo[i], 1, {-0.8f, float(i) / 2});
}

/// Things bring so many percent more from one level to another.
int32_t ExperienceByThings(const G_AVATAR_INFO& character) {
    int32_t percent = 0;
    for (const engine::Array<ITEM_FACTOR>* worn : {&character.mEquipInfo, &character.mEquipInfo_2})
        for (const ITEM_FACTOR& item : *worn) {
            const auto& more = ItemTable().GET_EXP_WITH_ITEM_DATA(item.mIndex);
            // Five groups of lowest level, highest level and percent. At level 30 a group of 20,
            // 40 and 5 adds 5; whatever fits is summed over all things worn.
            for (int32_t i = 0; i + 2 < 15; i += 3)
                if (character.mLevel >= more[i] && character.mLevel <= more[i + 1])
                    percent += more[i + 2];
        }
    return percent;
}

void Fall(Zone& zone, Monster& monster) {
    const MONSTER_DATA& kind = KindOf(monster);
    GrowCompanions(zone, kind.mPetExperience, kind.mBeastExperience);
    // In 64 bits, since the experience is multiplied before it is divided by 100. With 50 percent
    // more, 1000 becomes 1500.
    const int64_t percent = 100 + ExperienceByThings(zone.character) + ExperienceByStone(zone);
    GainExperience(zone, int32_t(kind.mLevelExperience * percent / 100));
    CountDefeat(zone, kind.mIndex);
    CountForMissions(zone, kind.mIndex);
    if (Data().CHECK_BOSS_MONSTER(kind.mIndex))
        Honour(zone, kind.mItemLevel / 10);
    Leave(zone, monster);
    Do(zone, monster, {Dies, PlaceOf(zone, monster)});
    // The position is kept for the return, since FindMonster passes over the dead.
    const size_t who = size_t(&monster - zone.monsters.data());
    zone.In(Lies, [index = monster.index](Zone& later) { later.Tell(MonsterGoes, index, NumberOf(index)); });
    // A summoned one does not return, but its entry stays in the list with a life of 0, so the
    // positions of the others still hold.
    if (!monster.summoned)
        zone.In(Away, [who](Zone& later) { Appear(later, later.monsters[who], Appears); });
}

Monster& Add(Zone& zone, int32_t kind, Spot spot, Action action, bool still = false) {
    // The list may move its entries when it grows, so the returned reference holds only until the
    // next monster is added.
    Monster& monster = zone.monsters.emplace_back();
    monster.still = still;
    // The list has already grown, so the first monster gets index 101.
    monster.index = FirstIndex + int32_t(zone.monsters.size());
    monster.home = spot;
    monster.seen.Initialize();
    monster.seen.mIndex = kind;
    Appear(zone, monster, action);
    // First thoughts are spread over a second, so that not all monsters of a zone act at the same
    // moment.
    zone.In(double(zone.chance() % 100) / 100, [who = zone.monsters.size() - 1](Zone& later) { Think(later, who); });
    return monster;
}

const Dwellers& DwellersOf(int32_t zone) {
    const int32_t level = Data().mZONE_INFO.Get(zone).mMinLevel;
    const Dwellers* found = &ForLevel[0];
    // Level 60 finds the entry for 51. A zone below 20 keeps the first one.
    for (const Dwellers& dwellers : ForLevel)
        if (level >= dwellers.level)
            found = &dwellers;
    return *found;
}

void Greet(Zone& zone) {
    zone.monsters.clear();
    const Land land = LandOf(zone.number);
    const auto dwells = [&](int32_t monster, Spot spot) { Add(zone, monster, FromMiddle(zone.number, spot), Stands); };
    if (land == Town)
        for (const auto& [monster, spot] : AroundTown)
            dwells(monster, spot);
    const Dwellers& dwellers = DwellersOf(zone.number);
    // This one zone is looked up by its own number, the others by their land.
    const int32_t place = zone.number == SpecialZone::LanternHollow ? zone.number : int32_t(land);
    for (const auto& [home, quarters] : Homes)
        for (size_t quarter = 0; home == place && quarter < std::size(quarters); ++quarter)
            for (const Spot& spot : quarters[quarter])
                dwells(dwellers.kinds[quarter], spot);
    if (land == Cave && dwellers.boss != 0)
        dwells(dwellers.boss, DepthOfCave);
}

} // namespace

const Topic Monsters{.greet = Greet};

// It attacks and falls like others, but does not come back.
Monster& Summon(Zone& zone, int32_t kind, Spot spot) {
    Monster& monster = Add(zone, kind, spot, Appears);
    monster.summoned = true;
    return monster;
}

/// It is told once where it stands: a second time it would be put onto itself.
Monster& Erect(Zone& zone, int32_t kind, Spot spot) {
    // Being still, it does not think or fly back, and it looks in direction 0.
    Monster& part = Add(zone, kind, spot, Appears, true);
    part.summoned = true;
    return part;
}

Monster* FindMonster(Zone& zone, int32_t index) {
    const auto found = std::ranges::find(zone.monsters, index, &Monster::index);
    // The dead count as not found. Delayed steps rely on this to drop the blows of a monster that
    // has fallen meanwhile.
    return found == zone.monsters.end() || found->Life() <= 0 ? nullptr : &*found;
}

Spot PlaceOf(const Zone& zone, const Monster& monster) {
    const G_ACTION_INFO& action = monster.seen.mG_ACTION_INFO;
    const Spot start{action.mCoord_1[0], action.mCoord_1[2]}, end = Target(monster);
    const float way = Distance(start, end), gone = action.mSpeed * float(zone.now - monster.since);
    // From 0 to 10 at speed 5 it is halfway after one second and stays at the end from two seconds
    // on. A way of 0 gives the end before anything is divided by it.
    return action.mSpeed == 0 ? start : gone >= way ? end : Between(start, end, gone / way);
}

// Expects a living monster, as FindMonster gives it: at life 0 each call would go through Fall and
// its rewards again.
void Hurt(Zone& zone, Monster& monster, int32_t damage) {
    int32_t& life = monster.seen.mLifeInfo[1];
    life = std::max(life - damage, 0);
    monster.angry = true;
    TellLife(zone, MonsterSort, monster.index, monster.seen.mLifeInfo);
    if (life == 0)
        Fall(zone, monster);
}

void SendAway(Zone& zone, Monster& monster) {
    // Without Fall there is no reward, nothing is dropped and nothing brings it back; Think passes
    // over it from now on.
    monster.seen.mLifeInfo[1] = 0;
    zone.Tell(MonsterGoes, monster.index, NumberOf(monster.index));
}

void Hold(Zone& zone, Monster& monster, double seconds) {
    monster.angry = true;
    // Zero seconds set it free: it stands and may act with its next thought.
    Do(zone, monster, {seconds > 0 ? IsHeld : Stands, PlaceOf(zone, monster), seconds});
}

void ThrowBack(Zone& zone, Monster& monster) {
    constexpr float speed = 6, way = 1.5f;
    constexpr int32_t braking = 12; // by then it stands
    // A new deed would end the hold early, so one that is held stays where it is.
    if (monster.still || monster.seen.mG_ACTION_INFO.mIndex == IsHeld)
        return;
    const Spot player = PlaceOf(zone.own), here = PlaceOf(zone, monster);
    if (Data().CHECK_BOSS_MONSTER(monster.seen.mIndex)) // far from his place he would give up, and heal
        return Do(zone, monster, {FliesBack, here, 1});
    const float distance = std::max(Distance(player, here), 0.1f);
    // A share above 1 leads past its own place: 3 from the player, 4.5 / 3 puts it 1.5 further
    // back, which takes a quarter of a second. The least distance of 0.1 avoids dividing by 0 when
    // both stand on one spot.
    Do(zone, monster, {FliesBack, Between(player, here, (distance + way) / distance), 1, speed, braking});
}

} // namespace testworld
