#include "testworld/zone/Raids.h"

#include "testworld/zone/Bag.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Fortress = 76, Step = 2, MostPlayers = 50;
enum State : int32_t { None, Announced, Open, Closed, Fighting }; // as the world's state has it

/// A part of the raid. It ends when its boss has fallen, or else by the clock.
struct Stage {
    int32_t change; // of the world's state, by which everybody hears of it
    State state;
    double seconds;
    int32_t boss = 0;
    Spot spot{};
    void (*begin)(Zone& zone) = nullptr;
};

void ShowSpoils(Zone& zone);
void BeginAuction(Zone& zone);
void SendHome(Zone& zone);
void Hammer(Zone& zone);

constexpr double Never = 1e9; // something else ends it
constexpr Stage Stages[] = {
    {65, None, 1500}, // all is quiet
    {44, Announced, 30},
    {46, Open, 60},
    {47, Fighting, 600, 610, {0, -39}}, // the first gate, and who waits behind it
    {50, Fighting, 5},
    {51, Fighting, 15, 0, {}, ShowSpoils},
    {52, Fighting, 8},
    {53, Fighting, 600, 611, {0, 5}}, // the second step
    {54, Fighting, 5},
    {55, Fighting, 15, 0, {}, ShowSpoils},
    {56, Fighting, 8},
    {57, Fighting, 600, 612, {0, 55}}, // the last
    {58, Fighting, 5},
    {59, Fighting, 15, 0, {}, ShowSpoils},
    {60, Fighting, 5},
    {60, Fighting, Never, 0, {}, BeginAuction},
    {61, Fighting, 20},
    {64, None, 5, 0, {}, SendHome},
};
constexpr size_t Opens = 2, Over = std::size(Stages) - 1, Auction = Over - 2;

const Stage& Now(const Zone& zone) {
    return Stages[zone.raid.stage];
}

bool IsThere(const Zone& zone) {
    return zone.number == Fortress;
}

double Left(const Zone& zone) {
    return zone.raid.since + Now(zone).seconds - zone.now;
}

void Tell(Zone& zone, int32_t change) {
    zone.world.mDungeonRaidState(0, 0, Step) = Now(zone).state;
    zone.world.mDungeonRaidMaxPerson(0, 0, Step) = MostPlayers;
    zone.world.mDungeonRaidRemainTime(0, 0, Step) = int32_t(std::max(Left(zone), 0.));
    TellChange(zone, change, {.step = Step});
}

void TellPoints(Zone& zone) {
    zone.Tell(WarDamageIs, zone.character.mWarDamagePoint);
}

// Bosses

constexpr int32_t Worth = 50; // points for each damage

/// As much alive as he was when the player left.
void PutBoss(Zone& zone) {
    if (!IsThere(zone) || Now(zone).boss == 0)
        return;
    Monster& boss = Summon(zone, Now(zone).boss, Now(zone).spot);
    boss.seen.mLifeInfo[1] -= zone.raid.points / Worth;
    TellLife(zone, MonsterSort, boss.index, boss.seen.mLifeInfo);
    zone.raid.boss = boss.index;
}

bool BossLives(Zone& zone) {
    return zone.raid.boss != 0 && FindMonster(zone, zone.raid.boss);
}

/// What the player has done to them gives a right to bid.
void CountDamage(Zone& zone) {
    const auto boss = std::ranges::find(zone.monsters, zone.raid.boss, &Monster::index);
    if (boss == zone.monsters.end())
        return;
    const int32_t points = (boss->seen.mLifeInfo[0] - boss->Life()) * Worth;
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

// From stage to stage

void Enter(Zone& zone, size_t stage) {
    RaidState& raid = zone.raid;
    raid.earned = stage <= Opens ? 0 : raid.earned + std::exchange(raid.points, 0);
    raid.stage = stage;
    raid.since = zone.now;
    raid.boss = 0;
    if (stage == Opens)
        zone.world.mDungeonRaidNowPerson(0, 0, Step) = 0;
    Tell(zone, Now(zone).change);
    PutBoss(zone);
    ChangeSigns(zone);
    if (Now(zone).begin && IsThere(zone))
        Now(zone).begin(zone);
}

void GoOn(Zone& zone) {
    const bool lost = Now(zone).boss != 0 && (BossLives(zone) || !IsThere(zone));
    Enter(zone, zone.raid.stage == Over ? 0 : lost ? Over : zone.raid.stage + 1);
}

/// Others come, too.
void FillUp(Zone& zone) {
    constexpr int32_t others = 45;
    int32_t& present = zone.world.mDungeonRaidNowPerson(0, 0, Step);
    present = std::min(present + int32_t(zone.chance() % 3), MostPlayers);
    Tell(zone, others);
}

void Fight(Zone& zone) {
    constexpr int32_t timeLeft = 48;
    CountDamage(zone);
    if (!BossLives(zone))
        return GoOn(zone);
    Tell(zone, timeLeft);
    if (int32_t(zone.now) % 8 == 0)
        ChangeSigns(zone);
}

void Tick(Zone& zone);

void Watch(Zone& zone) {
    zone.In(1, Tick);
}

void Tick(Zone& zone) {
    Watch(zone);
    if (Left(zone) <= 0)
        GoOn(zone);
    else if (Now(zone).state == Open)
        FillUp(zone);
    else if (Now(zone).boss != 0 && IsThere(zone))
        Fight(zone);
    else if (zone.raid.stage == Auction)
        Hammer(zone);
}

// What they leave

struct Lot {
    int32_t item, amount;
    int32_t limit; // nobody else pays more
};
constexpr Lot Lots[] = {{11103, 1, 2500}, {20103, 1, 1200}, {1515, 1, 900},
                        {1048, 10, 400},  {2004, 3, 600},   {1025, 5, 150}};
constexpr const char* Rivals[] = {"Sora", "Haneul", "Miru"};
enum News : int32_t {
    OpensWindow = 16,
    Brings,
    HasBrought,
    Begins,
    Counts,
    Bids,
    NobodyBids,
    Restarts,
    Sells,
    ShowsSpoils = 43,
    Shows
};

ITEM_FACTOR ItemOf(const Lot& lot) {
    return Item(lot.item, lot.amount);
}

void ShowSpoils(Zone& zone) {
    zone.Tell(NewsAre, ShowsSpoils);
    for (const Lot& lot : Lots)
        zone.Tell(NewsAre, Shows, ItemOf(lot));
}

void TellAuction(Zone& zone, News news) {
    const RaidState& raid = zone.raid;
    zone.Tell(NewsAre, news, ItemOf(Lots[raid.lot]), wire::Put(raid.bidder, 21), raid.price, raid.seconds);
}

void Offer(Zone& zone, size_t lot) {
    constexpr int32_t seconds = 30;
    zone.raid.lot = lot;
    zone.raid.price = 0;
    zone.raid.bidder.clear();
    zone.raid.seconds = seconds;
    TellAuction(zone, Begins);
}

void OpenWindow(Zone& zone) {
    zone.Tell(NewsAre, OpensWindow);
    for (const Lot& lot : Lots)
        zone.Tell(NewsAre, Brings, ItemOf(lot));
    zone.Tell(NewsAre, HasBrought);
}

void BeginAuction(Zone& zone) {
    OpenWindow(zone);
    zone.raid.seconds = 0;
    zone.In(3, [](Zone& later) { Offer(later, 0); });
}

void Raise(Zone& zone, const std::string& bidder, int32_t price) {
    constexpr int32_t fewest = 10; // seconds, for whoever wants to answer
    zone.raid.bidder = bidder;
    zone.raid.price = price;
    zone.raid.seconds = std::max(zone.raid.seconds, fewest);
    TellAuction(zone, Bids);
}

void LetRivalsBid(Zone& zone) {
    constexpr int32_t opening = 100;
    const RaidState& raid = zone.raid;
    const char* rival = Rivals[zone.chance() % std::size(Rivals)];
    const int32_t price = raid.price == 0 ? opening : raid.price + raid.price / 10;
    if (zone.chance() % 4 == 0 && raid.bidder != rival && price <= Lots[raid.lot].limit)
        Raise(zone, rival, price);
}

void Sell(Zone& zone) {
    constexpr int32_t goldIs = 100, purse = -1;
    RaidState& raid = zone.raid;
    if (raid.bidder == zone.character.mAvatarName) {
        zone.character.mGoldMoney -= raid.price;
        zone.Tell(BagHolds, goldIs, purse, Item(0, zone.character.mGoldMoney));
        Give(zone, ItemOf(Lots[raid.lot]));
    }
    TellAuction(zone, raid.price > 0 ? Sells : NobodyBids);
}

void Hammer(Zone& zone) {
    constexpr double pause = 4;
    RaidState& raid = zone.raid;
    if (raid.seconds <= 0) // between two
        return;
    LetRivalsBid(zone);
    --raid.seconds;
    TellAuction(zone, Counts);
    if (raid.seconds > 0)
        return;
    Sell(zone);
    zone.In(pause, [next = raid.lot + 1](Zone& later) { next < std::size(Lots) ? Offer(later, next) : GoOn(later); });
}

void TakeBid(Zone& zone, const Request& request) {
    enum Result : int32_t { Taken, NotNow, NoMoney, TooLow };
    const int32_t price = request.At<int32_t>(4);
    const RaidState& raid = zone.raid;
    const bool isOwn = raid.bidder == zone.character.mAvatarName;
    const Result result = raid.stage != Auction || raid.seconds <= 0 || isOwn ? NotNow
                          : price > zone.character.mGoldMoney                 ? NoMoney
                          : price <= raid.price                               ? TooLow
                                                                              : Taken;
    if (result == Taken)
        Raise(zone, zone.character.mAvatarName, price);
    zone.Tell(BidAnswered, result);
}

// Coming and going

void SendHome(Zone& zone) {
    static constexpr int32_t towns = 3;
    zone.In(4, [](Zone& later) { SendTo(later, std::clamp(later.character.mTribe[0], 1, towns)); });
}

/// Behind the gates, which are open already, the boss or the auction is as others see it.
void Greet(Zone& zone) {
    Watch(zone);
    if (!IsThere(zone) || Now(zone).state != Fighting)
        return;
    TellPoints(zone);
    PutBoss(zone);
    if (zone.raid.stage != Auction)
        return;
    zone.In(2, [](Zone& later) { // once there is a menu that opens the window
        OpenWindow(later);
        Offer(later, later.raid.lot);
    });
}

void GoOnByScript(Zone& zone, const app::Arguments&) {
    if (Monster* boss = zone.raid.boss != 0 ? FindMonster(zone, zone.raid.boss) : nullptr)
        Hurt(zone, *boss, boss->Life());
    CountDamage(zone);
    GoOn(zone);
}

} // namespace

const Topic Raiding{.answers = {{82, TakeBid}}, .commands = {{"raid", GoOnByScript}}, .greet = Greet};

bool AdmitsRaiders(const Zone& zone, int32_t next) {
    return next != Fortress || zone.world.mDungeonRaidState(0, 0, Step) == Open;
}

} // namespace testworld
