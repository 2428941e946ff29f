#include "testworld/zone/Raids.h"

#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/RaidZones.h"
#include "testworld/zone/Auctions.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>
#include <span>

namespace testworld {
namespace {

enum State : int32_t { None, Announced, Open, Closed, Fighting }; // as the world's state has it

/// Those who help a boss stand in a ring around him.
struct Helpers {
    int32_t kind = 0, count = 0;
    float away = 0;
};

/// A part of a raid. It ends when its boss has fallen, or else by the clock.
struct Stage {
    int32_t change; // of the world's state, by which everybody hears of it
    State state;
    double seconds;
    void (*begin)(Zone& zone) = nullptr; // what else happens there
    int32_t boss = 0;
    Spot spot{};
    std::array<Helpers, 2> helpers{};
};

template <int32_t first, int32_t last> void FreePrisoners(Zone& zone);
template <int32_t effect> void Show(Zone& zone);

constexpr double Never = 1e9;     // something else ends it
constexpr int32_t HallOpens = 67; // the way out of its waiting room, for good
constexpr Stage Fortress[] = {
    {65, None, 1500}, // all is quiet
    {44, Announced, 30},
    {46, Open, 60},
    {47, Fighting, 600, nullptr, 610, {0, -39}}, // the first gate, and who waits behind it
    {50, Fighting, 5},
    {51, Fighting, 15, ShowSpoils},
    {52, Fighting, 8},
    {53, Fighting, 600, nullptr, 611, {0, 5}}, // the second step
    {54, Fighting, 5},
    {55, Fighting, 15, ShowSpoils},
    {56, Fighting, 8},
    {57, Fighting, 600, nullptr, 612, {0, 55}}, // the last
    {58, Fighting, 5},
    {59, Fighting, 15, ShowSpoils},
    {60, Fighting, 5},
    {60, Fighting, Never, BeginAuction},
    {61, Fighting, 20},
    {64, None, 5, SendHomeSoon},
};
constexpr Stage BloodHall[] = {
    {66, None, 1500},
    {18, Announced, 30},
    {19, Open, 90},
    {HallOpens, Fighting, 8},
    {68, Fighting, 6},
    {69, Fighting, 600, FreePrisoners<1, 0>, 619, {0, 30}},
    {72, Fighting, 5},
    {73, Fighting, 15, ShowSpoils},
    {75, Fighting, 600, Show<2>, 617, {0, 30}, {{{618, 4, 14}}}},
    {77, Fighting, 5},
    {78, Fighting, 15, ShowSpoils},
    {80, Fighting, 600, Show<3>, 621, {0, 30}, {{{622, 10, 18}, {620, 1, 30}}}}, // and the ground burns
    {82, Fighting, 5},
    {83, Fighting, 15, ShowSpoils},
    {84, Fighting, 3},
    {89, Fighting, 16}, // the necklace is in the chest
    {86, Fighting, Never, BeginAuction},
    {85, Fighting, 20},
    {87, None, 5, SendHomeSoon},
};

/// A warden behind each of two doors.
template <int32_t elder, int32_t younger> constexpr Stage Court[] = {
    {29, None, 1500},
    {18, Announced, 30},
    {19, Open, 90},
    {21, Fighting, 5},
    {22, Fighting, 600, nullptr, elder, {0, 2}},
    {25, Fighting, 600, nullptr, younger, {0, 54}},
    {26, Fighting, 15, ShowSpoils},
    {27, Fighting, Never, BeginAuction},
    {28, Fighting, 20},
    {29, None, 5, SendHomeSoon},
};

struct Raid {
    int32_t step;
    int32_t others, timeLeft; // changes: more have come, a second has passed
    std::span<const Stage> stages;
    int32_t token = 0; // opens the door once to whoever has it
};
constexpr int32_t MostRaiders = 50;
constexpr Raid Raids[] = {{2, 45, 48, Fortress, 1547},
                          {3, 66, 70, BloodHall},
                          {0, 20, 23, Court<601, 602>, 1514},
                          {1, 20, 23, Court<603, 604>, 1518}};

const Raid& Present(const Zone& zone) {
    return Raids[zone.raid.raid];
}
/// The first two steps have a place for each tribe.
int32_t TribeOf(const Zone& zone) {
    return std::clamp(zone.character.mTribe[0], 1, 3);
}
int32_t PlaceOf(const Zone& zone, const Raid& raid) {
    return UtilitySetting::GetZoneIndexRaid(TribeOf(zone), raid.step);
}
/// The dungeon before it, or itself.
int32_t EntranceOf(const Zone& zone, const Raid& raid) {
    return UtilitySetting::GetZoneIndexDungeonEnterRaid(TribeOf(zone), raid.step);
}
/// Null for a place without one.
const Raid* RaidIn(const Zone& zone, int32_t place) {
    const auto raid = std::ranges::find(Raids, place, [&](const Raid& each) { return PlaceOf(zone, each); });
    return raid == std::end(Raids) ? nullptr : &*raid;
}
int32_t RowOf(const Zone& zone) {
    return Present(zone).step < 2 ? TribeOf(zone) - 1 : 0;
}
const Stage& Now(const Zone& zone) {
    return Present(zone).stages[zone.raid.stage];
}
bool IsThere(const Zone& zone) {
    return zone.number == PlaceOf(zone, Present(zone));
}
double Left(const Zone& zone) {
    return zone.raid.since + Now(zone).seconds - zone.now;
}

/// Whether there is such a place for the player's tribe, and he has the level for it.
bool Suits(const Zone& zone, const Raid& raid) {
    return Data().mZONE_INFO.Has(PlaceOf(zone, raid)) &&
           UtilitySetting::SuitsRaid(zone.character.mLevel, EntranceOf(zone, raid));
}

void Tell(Zone& zone, int32_t change) {
    constexpr int32_t hallIsSold = 85; // each tribe hears that for itself
    const int32_t step = Present(zone).step, row = RowOf(zone);
    std::ranges::fill(zone.world.mDungeonRaidState, None); // that of another tribe, whose hero has left
    zone.world.mDungeonRaidState(row, 0, step) = Now(zone).state;
    zone.world.mDungeonRaidMaxPerson(row, 0, step) = MostRaiders;
    zone.world.mDungeonRaidRemainTime(row, 0, step) = int32_t(std::max(Left(zone), 0.));
    TellChange(zone, change, {.tribe = change == hallIsSold ? TribeOf(zone) - 1 : row, .step = step},
               IsThere(zone) || Suits(zone, Present(zone)));
}

void TellPoints(Zone& zone) {
    zone.Tell(WarDamageIs, zone.character.mWarDamagePoint);
}

// Bosses

constexpr int32_t Worth = 50; // points for each damage

void PutHelpers(Zone& zone, const Helpers& helpers, Spot middle) {
    for (int32_t i = 0; i < helpers.count; ++i) {
        const float angle = 2 * float(M_PI) * (float(i) + 0.5f) / float(helpers.count);
        Summon(zone, helpers.kind,
               {middle.x + std::sin(angle) * helpers.away, middle.z + std::cos(angle) * helpers.away});
    }
}

/// As much alive as he was when the player left.
void PutBoss(Zone& zone) {
    const Stage& stage = Now(zone);
    if (!IsThere(zone) || stage.boss == 0)
        return;
    Monster& boss = Summon(zone, stage.boss, stage.spot);
    boss.seen.mLifeInfo[1] -= zone.raid.points / Worth;
    TellLife(zone, MonsterSort, boss.index, boss.seen.mLifeInfo);
    zone.raid.boss = boss.index;
    for (const Helpers& helpers : stage.helpers)
        PutHelpers(zone, helpers, stage.spot);
}

bool BossLives(Zone& zone) {
    return zone.raid.boss != 0 && FindMonster(zone, zone.raid.boss);
}

/// Whoever helped him goes with him.
void SendHelpersAway(Zone& zone) {
    for (Monster& monster : zone.monsters)
        if (monster.summoned && monster.index != zone.raid.boss && monster.Life() > 0)
            Hurt(zone, monster, monster.Life());
}

int32_t Count(const Zone& zone, int32_t helper) {
    return int32_t(std::ranges::count_if(
        zone.monsters, [=](const Monster& monster) { return monster.seen.mIndex == helper && monster.Life() > 0; }));
}

/// Stones do that, each a little every second.
void HealBoss(Zone& zone) {
    constexpr int32_t parts = 200;
    Monster* boss = FindMonster(zone, zone.raid.boss);
    const int32_t stones = Count(zone, MonsterKind::Stone);
    if (!boss || stones == 0)
        return;
    engine::Array<int32_t>& life = boss->seen.mLifeInfo;
    life[1] = std::min(life[1] + life[0] / parts * stones, life[0]);
    TellLife(zone, MonsterSort, boss->index, life);
}

/// What the player has done to them gives a right to bid, though they heal.
void CountDamage(Zone& zone) {
    const auto boss = std::ranges::find(zone.monsters, zone.raid.boss, &Monster::index);
    if (boss == zone.monsters.end())
        return;
    const int32_t points = std::max((boss->seen.mLifeInfo[0] - boss->Life()) * Worth, zone.raid.points);
    if (points != std::exchange(zone.raid.points, points)) {
        zone.character.mWarDamagePoint = zone.raid.earned + points;
        TellPoints(zone);
    }
}

/// The signs of the riddle change while a boss fights, and go out with him.
void ChangeSigns(Zone& zone) {
    constexpr int32_t signs = 46;
    engine::Array<int32_t> shown(8);
    for (int32_t& sign : shown)
        sign = Now(zone).boss != 0 && zone.chance() % 3 == 0;
    zone.Tell(NewsAre, signs, shown);
}

// What happens in the blood hall

template <int32_t first, int32_t last> void FreePrisoners(Zone& zone) {
    zone.Tell(CellsOpen, first, first, last, last);
}

template <int32_t effect> void Show(Zone& zone) {
    zone.Tell(HallShows, effect);
}

void GatherStrength(Zone& zone, int32_t seconds) {
    zone.Tell(SkillComesIn, MonsterSort, zone.raid.boss, NumberOf(zone.raid.boss), seconds);
}

// From stage to stage

void Enter(Zone& zone, size_t stage) {
    RaidState& raid = zone.raid;
    if (IsThere(zone))
        SendHelpersAway(zone);
    raid.earned = Present(zone).stages[stage].state == Fighting ? raid.earned + std::exchange(raid.points, 0) : 0;
    if (std::exchange(zone.character.mWarDamagePoint, raid.earned) != raid.earned)
        TellPoints(zone);
    raid.stage = stage;
    raid.since = zone.now;
    raid.boss = 0;
    if (Now(zone).state == None || Now(zone).begin == BeginAuction) // it was lost, or won
        for (const std::string& hero : std::exchange(raid.heroes, {}))
            zone.raidTokens.erase(hero);
    if (Now(zone).state == Open)
        zone.world.mDungeonRaidNowPerson(RowOf(zone), 0, Present(zone).step) = 0;
    Tell(zone, Now(zone).change);
    PutBoss(zone);
    ChangeSigns(zone);
    if (Now(zone).begin && IsThere(zone))
        Now(zone).begin(zone);
}

/// Whom none suits hears of none.
void ChooseNext(Zone& zone) {
    const size_t count = std::size(Raids), next = (zone.raid.raid + 1) % count;
    zone.raid.raid = next;
    for (size_t i = 0; i < count; ++i)
        if (Suits(zone, Raids[(next + i) % count]))
            return void(zone.raid.raid = (next + i) % count);
}

/// He may have risen past its last level since it was chosen.
void ChooseAgain(Zone& zone) {
    if (zone.raid.stage == 0 && !Suits(zone, Present(zone)))
        ChooseNext(zone);
}

void GoOn(Zone& zone) {
    const size_t last = Present(zone).stages.size() - 1;
    const bool lost = Now(zone).boss != 0 && (BossLives(zone) || !IsThere(zone));
    if (zone.raid.stage < last)
        return Enter(zone, lost ? last : zone.raid.stage + 1);
    ChooseNext(zone);
    Enter(zone, 0);
}

/// Others come, too, and leave a place for the player.
void FillUp(Zone& zone) {
    int32_t& present = zone.world.mDungeonRaidNowPerson(RowOf(zone), 0, Present(zone).step);
    present = std::min(present + int32_t(zone.chance() % 3), MostRaiders - 1);
    Tell(zone, Present(zone).others);
}

void Fight(Zone& zone) {
    constexpr int32_t interval = 8;
    CountDamage(zone);
    if (!BossLives(zone))
        return GoOn(zone);
    HealBoss(zone);
    Tell(zone, Present(zone).timeLeft);
    if (int32_t(zone.now) % interval != 0)
        return;
    ChangeSigns(zone);
    GatherStrength(zone, interval);
}

void Tick(Zone& zone);

void Watch(Zone& zone) {
    zone.In(1, Tick);
}

void Tick(Zone& zone) {
    Watch(zone);
    const Stage& now = Now(zone);
    const bool isSold = now.begin == BeginAuction && !RunAuction(zone);
    if (Left(zone) <= 0 || isSold) {
        ChooseAgain(zone);
        GoOn(zone);
    } else if (now.state == Open) {
        FillUp(zone);
    } else if (now.boss != 0 && IsThere(zone)) {
        Fight(zone);
    }
}

// Coming and going

/// Whose raid has ended with the world may open the door once more, whoever has played since.
void GiveTokenBack(Zone& zone) {
    const std::string& name = zone.character.mAvatarName;
    if (zone.raid.heroes.contains(name))
        return;
    if (const auto token = zone.raidTokens.extract(name))
        Give(zone, Item(token.mapped()));
}

/// The gate, the boss or the auction is as others see it.
void Greet(Zone& zone) {
    Watch(zone);
    GiveTokenBack(zone);
    ChooseAgain(zone);
    if (UtilitySetting::IsRaidZone(zone.number) && !(IsThere(zone) && Now(zone).state >= Open))
        return SendHomeSoon(zone);
    if (Now(zone).state == None)
        return;
    if (!IsThere(zone) || Now(zone).state != Fighting)
        return Tell(zone, WholeRecord); // each tribe has a gate of its own
    TellPoints(zone);
    if (Now(zone).change > HallOpens)
        Tell(zone, HallOpens);
    if (Now(zone).boss != 0)
        Tell(zone, Now(zone).change); // which opens the gate before him
    PutBoss(zone);
    if (Now(zone).begin == BeginAuction)
        zone.In(2, JoinAuction); // once there is a menu that opens the window
}

void WinStage(Zone& zone) {
    if (Monster* boss = zone.raid.boss != 0 ? FindMonster(zone, zone.raid.boss) : nullptr)
        Hurt(zone, *boss, boss->Life());
    CountDamage(zone);
    GoOn(zone);
}

void GoOnByScript(Zone& zone, const app::Arguments& with) {
    if (with.Has(0) && Now(zone).state == None) {
        zone.raid.raid = size_t(with.Choice(0));
        zone.raid.stage = 0;
    }
    WinStage(zone);
}

/// Nobody needs to know how many parts are left.
void WinByScript(Zone& zone, const app::Arguments&) {
    while (Now(zone).state == Fighting && Now(zone).begin != BeginAuction)
        WinStage(zone);
}

} // namespace

const Topic Raiding{.commands = {{"raid [fortress|hall|court|lower-court]", GoOnByScript,
                                  "begins a raid, then goes on to its next part"},
                                 {"win-raid", WinByScript, "the raid is won"}},
                    .greet = Greet};

bool AdmitsRaiders(const Zone& zone, int32_t next) {
    const Raid* raid = RaidIn(zone, next);
    return !raid || (raid == &Present(zone) && Now(zone).state == Open && Suits(zone, *raid) &&
                     (raid->token == 0 || SlotOf(zone, raid->token) >= 0));
}

int32_t ShareOfHarm(const Zone& zone, const Monster& monster) {
    constexpr int32_t whole = 100, eachFlower = 9;
    return monster.index == zone.raid.boss ? whole - eachFlower * Count(zone, MonsterKind::Flower) : whole;
}

void ComeToRaid(Zone& zone, int32_t next, bool bySign) {
    constexpr int32_t itsChannel = 1;
    const Raid* raid = RaidIn(zone, next);
    const bool calls = Now(zone).state == Announced || Now(zone).state == Open;
    if (raid || (calls && bySign && next == EntranceOf(zone, Present(zone))))
        zone.channel = itsChannel;
}

void PayForRaid(Zone& zone, int32_t next) {
    const Raid* raid = RaidIn(zone, next);
    if (!raid || raid->token == 0 || !Take(zone, raid->token))
        return;
    zone.raidTokens[zone.character.mAvatarName] = raid->token;
    zone.raid.heroes.insert(zone.character.mAvatarName);
}

} // namespace testworld
