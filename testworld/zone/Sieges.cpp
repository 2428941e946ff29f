/*
 * Runs a castle siege as a ring of timed stages and plays it out around the player when he is in
 * the first castle. Greet picks up or resets the siege and schedules Begin, which sets up the zone
 * and starts Tick. Tick calls itself every second: it fights the war and, when a stage's time is
 * up, hands over to Conclude, which goes on through Enter. Enter sets the stage and runs that
 * stage's function from the table. The state shared by all this is zone.siege for the course of
 * the war, zone.castles for holders and bids, and zone.melee for the fighting.
 */
#include "testworld/zone/Sieges.h"

#include "actors/player/PlayerAction.h"
#include "engine/base/Text.h"
#include "rules/CastleSiege.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "testworld/Names.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Foundings.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

using namespace UtilitySetting;

constexpr int32_t Done = 0, Refused = 1;

// From stage to stage

enum Change : int32_t { BidsOpen = 1, BidTaken, BidGivenUp, GetReady = 6, Gather, MinutesLeft, Begins, Ends };

// Declared up here because the table of stages points to them, while their bodies need helpers
// that come further down.
void BeginAnew(Zone& zone);
void ChooseAttackers(Zone& zone);
void LetAttackersCome(Zone& zone);
void BeginWar(Zone& zone);
void EndWar(Zone& zone);

struct Stage {
    // The numbers go to the client as they are. 4 is left out of the enum because Tell sends it as
    // the silent record.
    Change change; // by which everybody hears of it
    UtilitySetting::SiegeState state;
    // How long the stage lasts, counted from zone.siege.since.
    double seconds;
    // Run by Enter once the stage and its state are already set, so Now(zone) in it means the new
    // stage.
    void (*begin)(Zone& zone);
};
// The order is the course of a siege, and Enter wraps from the last back to the first. One round
// takes 1200 + 180 + 120 + 600 + 30 = 2130 seconds. Greet finds its stage here by state, so two
// stages must not share one.
constexpr Stage Stages[] = {{BidsOpen, SiegeBidding, 1200, BeginAnew},
                            {GetReady, SiegePreparation, 180, ChooseAttackers},
                            {Gather, SiegeEntry, 120, LetAttackersCome},
                            {Begins, SiegeWar, 600, BeginWar},
                            {Ends, {}, 30, EndWar}};

const Stage& Now(const Zone& zone) {
    return Stages[zone.siege.stage];
}
// Falls to zero or below once the stage is over; Tick takes that as the sign to conclude it.
double Left(const Zone& zone) {
    return zone.siege.since + Now(zone).seconds - zone.now;
}
// War, fighters and standard exist in the first castle alone. Elsewhere the stages still pass, but
// without anything to be seen of them.
bool IsThere(const Zone& zone) {
    return zone.number == FirstCastle;
}

/// What becomes of bids all have to know: the guild's page reckons with them. Of the rest, whom it doesn't concern
/// takes the record over without a word.
void Tell(Zone& zone, Change change, int32_t value = 0) {
    // Changes up to GetReady (1, 2, 3 and 6) are sent to everybody under their own number. Gather
    // and later ones, from 7 on, become 4 for a player whom the first castle doesn't concern, yet
    // the whole castle record goes along either way.
    constexpr int32_t record = 4;
    const bool isTold = change <= GetReady || Concerns(zone, FirstCastle);
    zone.Tell(CastlesAre, isTold ? int32_t(change) : record, value, int32_t(0), zone.castles);
}

// The steps build on each other: the state must be set before the stage's function runs, and that
// function fills in holders, bids and attackers before Tell sends zone.castles. After stage 4
// comes 5 % 5 = 0, the bids again.
void Enter(Zone& zone, size_t stage) {
    zone.siege.stage = stage % std::size(Stages);
    zone.siege.since = zone.now;
    zone.castles.mCastleWarState = Now(zone).state;
    Now(zone).begin(zone);
    Tell(zone, Now(zone).change);
    if (const G_GUILD_INFO* own = OwnGuild(zone))
        TellWhatItOwns(zone, *own); // its tickets, once it knows that they are no longer on offer
}

// Who is a castle's

using Castles = G_CASTLE_INFO;
// Member pointers that give the numbered fields of each castle one shape. Castle n, counted from
// 1, is Records[n - 1]; guilds, tickets and givenUp are parallel, so one index in them means one
// bid.
struct Record {
    std::string Castles::*holder;
    std::string Castles::*attacker;
    engine::Array<std::string> Castles::*guilds;
    engine::Array<int32_t> Castles::*tickets;
    engine::Array<int32_t> Castles::*givenUp;
};
constexpr Record Records[] = {
    {&Castles::mCastle_1_Master_GuildName, &Castles::mCastle_1_Attack_GuildName, &Castles::mCastle_1_Bid_GuildName,
     &Castles::mCastle_1_Bid_Money, &Castles::mCastle_1_Bid_Giveup},
    {&Castles::mCastle_2_Master_GuildName, &Castles::mCastle_2_Attack_GuildName, &Castles::mCastle_2_Bid_GuildName,
     &Castles::mCastle_2_Bid_Money, &Castles::mCastle_2_Bid_Giveup},
    {&Castles::mCastle_3_Master_GuildName, &Castles::mCastle_3_Attack_GuildName, &Castles::mCastle_3_Bid_GuildName,
     &Castles::mCastle_3_Bid_Money, &Castles::mCastle_3_Bid_Giveup},
};

std::string& Holder(Zone& zone) {
    return zone.castles.mCastle_1_Master_GuildName;
}
std::string& Attacker(Zone& zone) {
    return zone.castles.mCastle_1_Attack_GuildName;
}

enum Camp : int32_t { None, Defenders, Attackers };

// Looks at the first castle alone. The test for an empty name comes first because the attacker's
// name is empty while nobody has been chosen, and a player without a guild would otherwise count
// as an attacker.
Camp CampOf(const Zone& zone, const std::string& guild) {
    const G_CASTLE_INFO& castles = zone.castles;
    return guild.empty()                                 ? None
           : guild == castles.mCastle_1_Master_GuildName ? Defenders
           : guild == castles.mCastle_1_Attack_GuildName ? Attackers
                                                         : None;
}
/// Whose guild has no side of its own helps its ally.
Camp OwnCamp(const Zone& zone) {
    // The guild's own side comes before its ally's: a guild that attacks the castle of its ally is
    // among the attackers. The first alliance name alone is asked.
    const std::string& own = zone.character.mGuildName;
    const auto guild = std::ranges::find(zone.guilds, own, &G_GUILD_INFO::mGuildName);
    const Camp camp = CampOf(zone, own);
    return camp != None || own.empty() || guild == zone.guilds.end() ? camp : CampOf(zone, guild->mAllianceName[0]);
}
// Uses CampOf rather than OwnCamp, so the master of a guild that merely helps its ally does not
// lead.
bool Leads(const Zone& zone, Camp camp) {
    return CampOf(zone, zone.character.mGuildName) == camp && zone.character.mGuildMemberRole == GuildMaster;
}

constexpr const char *Strangers = "Iron Dunes", // a guild of another tribe
    *Neighbours = "White Crane"; // one of the player's, without a place for him: it keeps the other castles in peace

// Foundings must have an entry for OfStrangers, as the result of the search is used unchecked. The
// tribe is set at each coming, even if the guild exists, because it depends on who plays.
void AddStrangers(Zone& zone) {
    constexpr int32_t number = 20; // of no other guild
    if (!FindGuild(zone, Strangers))
        zone.guilds.push_back(Make(*std::ranges::find(Foundings, OfStrangers, &Founding::tribe), number));
    // Takes the next tribe in the circle: 1 gives 2, 2 gives 3, and 3 gives 3 % 3 + 1 = 1. The
    // clamp keeps a tribe outside 1 to 3 from leaving that circle.
    FindGuild(zone, Strangers)->mTribe = std::clamp(zone.own.mTribe[0], 1, 3) % 3 + 1;
}

// Bidding

/// Nobody bids for what is his.
bool Holds(const Zone& zone, const std::string& guild, int32_t castle) {
    // The castle must be from 1 to the number of Records; callers check it beforehand.
    return zone.castles.*Records[castle - 1].holder == guild;
}

// A guild has one place per castle, and further bids add to it: 5 and then 3 tickets make 8. A new
// bidder takes the first empty place; when there is none, nothing is entered.
void AddBid(Zone& zone, int32_t castle, const std::string& guild, int32_t tickets) {
    const Record& record = Records[castle - 1];
    engine::Array<std::string>& guilds = zone.castles.*record.guilds;
    auto place = std::ranges::find(guilds, guild);
    if (place == guilds.end())
        place = std::ranges::find(guilds, "");
    if (place == guilds.end())
        return;
    *place = guild;
    (zone.castles.*record.tickets)[int32_t(place - guilds.begin())] += tickets;
}

// A guild that isn't in zone.guilds has no hero, so its castle falls to Strangers or Neighbours
// when the bids open.
bool HasHero(const Zone& zone, const std::string& guild) {
    const auto found = std::ranges::find(zone.guilds, guild, &G_GUILD_INFO::mGuildName);
    return found != zone.guilds.end() &&
           std::ranges::any_of(found->mMemberName, [&](const std::string& member) { return IsHero(zone, member); });
}

/// What no hero's guild holds strangers take back: nobody bids against a guild of his own tribe.
void OpenBids(Zone& zone) {
    // Three, so that there is an enemy even where the player's guild is one and the holder another
    constexpr std::pair<const char*, int32_t> others[] = {{"Black River", 12}, {"Old Pine", 5}, {"Three Reeds", 2}};
    // By reference, since the address tells the first castle from the others below. Holders are
    // settled in this loop before anybody bids, because the bidders further down are checked
    // against the new holder.
    for (const Record& record : Records) {
        std::ranges::fill(zone.castles.*record.guilds, "");
        std::ranges::fill(zone.castles.*record.tickets, 0);
        std::ranges::fill(zone.castles.*record.givenUp, 0);
        (zone.castles.*record.attacker).clear();
        if (std::string& holder = zone.castles.*record.holder; !HasHero(zone, holder))
            holder = &record == Records ? Strangers : Neighbours;
    }
    for (G_GUILD_INFO& guild : zone.guilds)
        std::ranges::fill(guild.mMemberBidMoney, 0); // what members gave was for the last siege
    for (const auto& [guild, tickets] : others) {
        // If Black River holds the castle, Old Pine's 5 tickets are the highest of these bids; if
        // the player is in Old Pine, 12 and 2 remain.
        if (guild == zone.character.mGuildName || Holds(zone, guild, 1))
            continue;
        // Raises the guild's tickets to its bid but doesn't lower them, so that ChooseAttackers
        // has something to take the price from.
        if (G_GUILD_INFO* bidder = FindGuild(zone, guild))
            bidder->mBidMoney = std::max(bidder->mBidMoney, tickets); // its members bring what it lacks
        AddBid(zone, 1, guild, tickets);
    }
}

// Tickets bound in bids for all castles together. Bids given up don't count, which frees their
// tickets for BidForCastle.
int32_t BidsOf(const Zone& zone, const std::string& guild) {
    int32_t sum = 0;
    for (const Record& record : Records)
        for (int32_t i = 0; i < (zone.castles.*record.guilds).Length(); ++i)
            if ((zone.castles.*record.guilds)[i] == guild && (zone.castles.*record.givenUp)[i] == 0)
                sum += (zone.castles.*record.tickets)[i];
    return sum;
}

void TellLostBid(Zone& zone, const G_GUILD_INFO& own, int32_t highest) {
    // Works only after the attacker has been chosen; a guild without a valid bid hears nothing.
    const int32_t bid = BidsOf(zone, own.mGuildName);
    if (bid > 0 && Attacker(zone) != own.mGuildName)
        LetMemberTell(zone, own,
                      engine::Format("입찰 · Bids: {0} {1}, {2} {3}", Attacker(zone), highest, own.mGuildName, bid));
}

/// He was there by another's right, or by one that he has lost.
void LeadOut(Zone& zone) {
    // AdmitsToCastle is true for places that are no castle, so nobody is sent away from there.
    if (!AdmitsToCastle(zone, zone.number))
        SendHomeSoon(zone);
}

/// Whoever attacks pays for it. All others keep their tickets.
void ChooseAttackers(Zone& zone) {
    // Starting at 0 with a strict comparison, empty places can't win, and of equal bids the
    // earlier place does: a player's 12 tickets lose to Black River's 12, which OpenBids entered
    // first; he needs 13. A bid of the holder is passed over, as GoOnByScript can make a bidder
    // the holder. Without a valid bid the attacker stays empty.
    int32_t highest = 0;
    for (int32_t i = 0; i < zone.castles.mCastle_1_Bid_Money.Length(); ++i)
        if (const int32_t bid = zone.castles.mCastle_1_Bid_Money[i];
            bid > highest && zone.castles.mCastle_1_Bid_Giveup[i] == 0 &&
            !Holds(zone, zone.castles.mCastle_1_Bid_GuildName[i], 1)) {
            highest = bid;
            Attacker(zone) = zone.castles.mCastle_1_Bid_GuildName[i];
        }
    if (G_GUILD_INFO* attacker = FindGuild(zone, Attacker(zone)))
        attacker->mBidMoney = std::max(attacker->mBidMoney - highest, 0);
    if (const G_GUILD_INFO* own = OwnGuild(zone))
        TellLostBid(zone, *own, highest);
    LeadOut(zone); // whose guild attacks its ally's castle
}

// What a castle consists of. Its doors are counted as the client counts them.

enum Door : int32_t { GreatGate, WestGate, EastGate, InnerGate };
// The order of Doors follows the enum, because Build adds the same index to castle.firstDoor to
// get the kind of piece.
constexpr Spot Doors[] = {{0, -88}, {-70, 34}, {70, 34}, {0, 108}}, Walls[] = {{-30.7f, -88}, {30.7f, -88}},
               Towers[] = {{34, 72}, {-34, 72}, {24, -60}},
               Posts[] = {{-5, -74}, {5, -74}, {-64, 46}, {64, 46}, {-5, 120}, {5, 120}};

/// Where they meet, by how many gates lie behind the attackers. They break the next one there.
constexpr struct {
    // The gate that StormGates hits next. The last entry repeats InnerGate, but nothing is stormed
    // there any more.
    Door next;
    Spot middle;
    float radius;
} Fronts[] = {
    {GreatGate, {0, -108}, 15}, {WestGate, {-40, 0}, 30}, {InnerGate, {0, 78}, 26}, {InnerGate, {0, 134}, 22}};
// zone.siege.ways is an index into Fronts and stops here, with the way to the standard open.
constexpr int32_t LastFront = int32_t(std::size(Fronts)) - 1; // around the standard

// Needs a castle's zone, since what CastleAt returns is dereferenced unchecked. Callers ask
// IsThere or IsCastle first.
const Castle& Here(const Zone& zone) {
    return *CastleAt(zone.number);
}

// What has no life left counts as gone, so null means that the piece has fallen or was not put up.
Monster* FindPiece(Zone& zone, int32_t kind) {
    const auto found = std::ranges::find_if(
        zone.monsters, [=](const Monster& monster) { return monster.seen.mIndex == kind && monster.Life() > 0; });
    return found == zone.monsters.end() ? nullptr : &*found;
}

// Compares with the home and not with the present place, so a guard who has walked off still fills
// his post and isn't summoned twice.
bool Stands(const Zone& zone, int32_t kind, Spot spot) {
    return std::ranges::any_of(zone.monsters, [=](const Monster& monster) {
        return monster.seen.mIndex == kind && monster.Life() > 0 && Distance(monster.home, spot) < 1;
    });
}

/// Those that have fallen stand again, but for the gates that were broken in this war.
void Build(Zone& zone) {
    const Castle& castle = Here(zone);
    const auto build = [&](int32_t kind, Spot spot) {
        if (!Stands(zone, kind, spot))
            Erect(zone, kind, spot);
    };
    // Gates noted as broken are left out, so neither a repair nor the player's return during a war
    // brings them back. EndWar empties the set before it restores.
    for (int32_t door = 0; door < Castle::Doors; ++door)
        if (!zone.siege.broken.contains(door))
            build(castle.firstDoor + door, Doors[door]);
    for (const Spot& wall : Walls)
        build(castle.wall, wall);
    for (const Spot& tower : Towers)
        build(castle.gate, tower);
}

/// All of it, and unhurt.
void Restore(Zone& zone) {
    // What still stands is healed first; Build then puts up what is missing.
    for (Monster& piece : zone.monsters)
        if (piece.still && piece.Life() > 0) {
            piece.seen.mLifeInfo[1] = piece.seen.mLifeInfo[0];
            TellLife(zone, MonsterSort, piece.index, piece.seen.mLifeInfo);
        }
    Build(zone);
}

bool IsGuard(const Monster& monster) {
    return IsSwordGuard(monster.seen.mIndex) || IsBowGuard(monster.seen.mIndex);
}

// Posts come in pairs: even places get a sword guard, odd ones a bow guard. Posts already filled
// are left as they are.
void PostGuards(Zone& zone) {
    for (size_t i = 0; i < std::size(Posts); ++i)
        if (const int32_t kind = i % 2 ? Here(zone).bowGuard : Here(zone).swordGuard; !Stands(zone, kind, Posts[i]))
            Summon(zone, kind, Posts[i]);
}

// Those who fight

constexpr int32_t EachSide = 12;

/// Each takes the place of whoever had his number in the last siege.
void Muster(Zone& zone, Camp camp) {
    const std::string guild = camp == Defenders ? Holder(zone) : Attacker(zone);
    // Both sides draw from the same list of 24: the first twelve defend, the last twelve attack.
    // Each fighter therefore keeps his index from siege to siege, whichever guild he wears.
    const std::vector<Stroller> all = Fighters(zone, 2 * EachSide, 10);
    for (int32_t i = 0; i < EachSide; ++i) {
        Stroller fighter = all[size_t(camp == Defenders ? i : EachSide + i)];
        fighter.side = camp;
        fighter.look.mGuildName = guild;
        fighter.look.mGuildMemberRole = i == 0 ? GuildMaster : GuildMember;
        const Spot start = camp == Defenders ? Spot{0, 96} : Spot{0, -146};
        // Two rows of six, 4 apart. Fighter 7 of the defenders stands at x = 7 % 6 * 4 - 10 = -6
        // and z = 96 + 7 / 6 * 4 = 100, the division being one of whole numbers.
        fighter.place = {start.x + float(i % 6) * 4 - 10, start.z + float(i / 6) * 4};
        Put(fighter.look.mG_ACTION_INFO, fighter.place, camp == Defenders ? 180 : 0);
        // One who is already in the list is overwritten in place. Live is called only for a new
        // one, so that nobody gets it twice.
        if (Stroller* before = FindStroller(zone, fighter.index)) {
            *before = fighter;
        } else {
            zone.strollers.push_back(fighter);
            Live(zone, zone.strollers.size() - 1);
        }
        zone.Tell(PlayerComes, fighter.index, NumberOf(fighter.index), fighter.look);
    }
}

/// Until others take their places.
void SendAttackersAway(Zone& zone) {
    for (Stroller& fighter : zone.strollers)
        if (fighter.side == Attackers) {
            // They stay in zone.strollers without side or life; the next Muster finds them by
            // index and overwrites them.
            fighter.side = None;
            fighter.look.mLifeInfo[1] = 0;
            zone.Tell(PlayerGoes, fighter.index, NumberOf(fighter.index));
        }
}

/// Unhurt, in a row with others.
void StandUp(Zone& zone, Stroller& fighter, Spot middle) {
    fighter.look.mLifeInfo[1] = fighter.look.mLifeInfo[0];
    // The index spreads them over five places from -6 to 6: index 7 gives 7 % 5 * 3 - 6 = 0.
    fighter.place = {middle.x + float(fighter.index % 5) * 3 - 6, middle.z};
    Do(fighter, StandingOf(fighter.look), 0);
    zone.Tell(PlayerComes, fighter.index, NumberOf(fighter.index), fighter.look);
}

// Takes the front of the moment he rises, not of the one he fell at, so he follows the fight
// through a gate broken meanwhile. At the second front, with middle z 0 and radius 30, defenders
// rise at z 30 and attackers at z -30. If the war has ended by then, nothing happens.
void Rise(Zone& zone, int32_t index) {
    const auto& [next, middle, radius] = Fronts[zone.siege.ways];
    if (Stroller* fighter = FindStroller(zone, index); fighter && zone.melee.runs)
        StandUp(zone, *fighter, {middle.x, middle.z + (fighter->side == Defenders ? radius : -radius)});
}

void Fall(Zone& zone, int32_t who, int32_t) {
    constexpr double rests = 9;
    if (who == Zone::OwnIndex)
        return AwaitRevival(zone);
    // Keeps the index and not a pointer, as the list of strollers may have changed nine seconds
    // later.
    zone.In(rests, [who](Zone& later) { Rise(later, who); });
}

// Replaces the whole melee. It has to be called again whenever zone.siege.ways changes, or they
// would go on fighting at the old front.
void Arm(Zone& zone) {
    const auto& [next, middle, radius] = Fronts[zone.siege.ways];
    zone.melee = {.runs = true, .ownSide = OwnCamp(zone), .middle = middle, .radius = radius, .fallen = Fall};
}

void LetAttackersCome(Zone& zone) {
    if (IsThere(zone))
        Muster(zone, Attackers);
}

void BeginWar(Zone& zone) {
    if (IsThere(zone))
        Arm(zone);
}

// The war

/// The guild that held the castle may attack it next time. Its guards serve nobody else.
void ChangeHands(Zone& zone) {
    // Empties the attacker's name in the same step, so one guild is not on both sides. The
    // attacker must not be empty here, or the castle would be left without a holder.
    Holder(zone) = std::exchange(Attacker(zone), "");
    for (Monster& monster : zone.monsters)
        if (IsGuard(monster) && monster.Life() > 0)
            SendAway(zone, monster);
}

void EndWar(Zone& zone) {
    constexpr int32_t taxes = 6;
    // Cleared before Restore, because Build skips the gates in broken. The next war also counts on
    // ways being 0.
    zone.siege.taken = zone.siege.ways = 0;
    zone.siege.broken.clear();
    if (IsThere(zone)) {
        zone.melee = {};
        Restore(zone);
    }
    // The holder at this point is the winner, as ChangeHands runs before Enter; a guild that has
    // just taken the castle gets the taxes.
    if (G_GUILD_INFO* holder = FindGuild(zone, Holder(zone)))
        holder->mGoldSafe += taxes;
}

/// Once only the standard is left.
void TellDefender(Zone& zone) {
    const G_GUILD_INFO* own = OwnGuild(zone);
    // Rounded up: 130 seconds left are told as 3 minutes.
    const auto minutes = int32_t(std::ceil(Left(zone) / 60));
    if (own && OwnCamp(zone) == Defenders)
        LetMemberTell(
            zone, *own,
            engine::Format("성 깃발 곁에서 {0}분만 버티세요! · Hold out by the standard for {0} min!", minutes));
}

/// By the player, too.
void NoteBrokenGates(Zone& zone) {
    // Each door is a kind of its own, so a missing kind is a broken gate. This also catches the
    // east gate, which is on no front.
    for (int32_t door = 0; door < Castle::Doors; ++door)
        if (!FindPiece(zone, Here(zone).firstDoor + door))
            zone.siege.broken.insert(door);
}

/// A gate lasts a minute and a half of their blows.
void StormGates(Zone& zone) {
    constexpr int32_t blows = 90;
    if (zone.siege.ways == LastFront)
        return;
    // Called once a second in the war, each time for a ninetieth of the gate's full life. Whatever
    // else hurts the gate shortens that time.
    const int32_t door = Here(zone).firstDoor + Fronts[zone.siege.ways].next;
    if (Monster* gate = FindPiece(zone, door))
        Hurt(zone, *gate, gate->seen.mLifeInfo[0] / blows);
    // Looked up afresh, since the blow may have felled it, or the player did so before. One call
    // moves on by one front at most.
    if (!FindPiece(zone, door)) {
        ++zone.siege.ways;
        Arm(zone);
        if (zone.siege.ways == LastFront)
            TellDefender(zone);
    }
}

/// Guards strike at attackers who come near.
void Guard(Zone& zone) {
    constexpr float sight = 16;
    // Guards are roused against the player alone, and only if he is on the attackers' side.
    for (Monster& monster : zone.monsters)
        if (IsGuard(monster) && OwnCamp(zone) == Attackers &&
            Distance(PlaceOf(zone, monster), PlaceOf(zone.own)) < sight)
            monster.angry = true;
}

// The standard

void TellCapture(Zone& zone, int32_t news, int32_t seconds) {
    zone.Tell(NewsAre, news, About(zone.own), PlaceInNews(zone, zone.number), seconds);
}

// Runs every second while zone.siege.taken, the time at which the castle falls, is above 0. Death
// or another action sets it back to 0 and with that ends the attempt.
void Take(Zone& zone) {
    enum News : int32_t { goesOn = 37, stopped, taken };
    const int32_t left = int32_t(std::ceil(zone.siege.taken - zone.now));
    if (zone.own.mLifeInfo[1] <= 0 || !PlayerAction::TakesCastle(zone.own.mG_ACTION_INFO.mIndex)) {
        zone.siege.taken = 0;
        return zone.Tell(NewsAre, stopped, PlaceInNews(zone, zone.number));
    }
    if (left > 0)
        return TellCapture(zone, goesOn, left);
    TellCapture(zone, taken, 0);
    // Must come before Enter, which runs EndWar for the taxes and then tells everybody who holds
    // the castle.
    ChangeHands(zone);
    Enter(zone, zone.siege.stage + 1);
}

void BeginToTake(Zone& zone, const Request&) {
    constexpr double needs = 10;
    constexpr int32_t begins = 36;
    constexpr float reach = 6;
    // Asks for the master of the attacking guild himself, within 6 of the standard, with the inner
    // gate broken. The other gates don't matter.
    const bool may = Now(zone).state == SiegeWar && IsThere(zone) && Leads(zone, Attackers) &&
                     !FindPiece(zone, Here(zone).firstDoor + InnerGate) &&
                     Distance(PlaceOf(zone.own), {0, 149}) < reach;
    zone.Tell(StandardTouched, may ? Done : Refused);
    if (!may)
        return;
    zone.siege.taken = zone.now + needs;
    // Take checks this action every second; as soon as the player does something that doesn't
    // count as taking, the attempt stops.
    zone.own.mG_ACTION_INFO.mIndex = PlayerAction::LayHandOnThrone;
    TellAction(zone, PlayerSort, Zone::OwnIndex, zone.own.mG_ACTION_INFO);
    TellCapture(zone, begins, int32_t(needs));
}

void Fight(Zone& zone) {
    if (!IsThere(zone))
        return;
    StormGates(zone);
    // After StormGates, to note a gate that has just fallen in the same second.
    NoteBrokenGates(zone);
    Guard(zone);
    // Last, because Take may end the war and enter the next stage.
    if (zone.siege.taken > 0)
        Take(zone);
}

/// The player does so, where the last fight is.
bool HoldsStandard(const Zone& zone) {
    // The last front is a circle of radius 22 around z 134. A player who defends must be alive in
    // it when time runs out.
    const auto& [next, middle, radius] = Fronts[LastFront];
    return OwnCamp(zone) == Defenders && zone.own.mLifeInfo[1] > 0 && Distance(PlaceOf(zone.own), middle) < radius;
}

/// Where the player does not see it, the attackers win every other time.
void Conclude(Zone& zone) {
    // In the castle it falls if every gate on the way is broken and the player doesn't hold the
    // standard. This is worked out at the end of any stage but counts only in the war.
    const bool fallen = IsThere(zone) ? zone.siege.ways == LastFront && !HoldsStandard(zone) : zone.chance() % 2 == 0;
    // A player who leads the attackers gets nothing by waiting: he has to take the standard
    // through Take. Without an attacker there is nobody to hand the castle to.
    if (Now(zone).state == SiegeWar && fallen && !Leads(zone, Attackers) && !Attacker(zone).empty())
        ChangeHands(zone);
    Enter(zone, zone.siege.stage + 1);
}

void Tick(Zone& zone) {
    constexpr double minute = 60;
    // Scheduled before anything else, so the clock goes on even when the stage is concluded below.
    zone.In(1, Tick);
    const double left = std::ceil(Left(zone));
    if (left <= 0)
        return Conclude(zone);
    // Left is rounded up to whole seconds first, so that it can be an exact multiple of 60: 60
    // seconds left are told as 1 minute.
    if (Now(zone).state == SiegeEntry && std::fmod(left, minute) == 0)
        Tell(zone, MinutesLeft, int32_t(left / minute));
    if (Now(zone).state == SiegeWar)
        Fight(zone);
}

// What a castle's people do for the player

void TellPrison(Zone& zone) {
    enum : int32_t { shut, open };
    // Cut off at 0, so a time long past reads as shut. It calls itself every second until then,
    // and the last message says shut with 0 left.
    const int32_t left = std::max(int32_t(std::ceil(zone.siege.prisonShut - zone.now)), 0);
    zone.Tell(PrisonIs, left > 0 ? open : shut, left);
    if (left > 0)
        zone.In(1, TellPrison);
}

void OpenPrison(Zone& zone, const Request&) {
    constexpr double stays = 30;
    zone.Tell(PrisonOpened);
    // While the prison is open a new request doesn't prolong it, nor does it start a second
    // countdown beside the first.
    if (OwnCamp(zone) != Defenders || zone.siege.prisonShut > zone.now)
        return;
    zone.siege.prisonShut = zone.now + stays;
    TellPrison(zone);
}

void MoveDoor(Zone& zone, int32_t door, bool opens) {
    constexpr int32_t closed = 1, open = 2;
    Monster* gate = FindPiece(zone, Here(zone).firstDoor + door);
    // A broken gate can't be moved, and one that is already as wanted is not told of again.
    if (!gate || gate->seen.mG_ACTION_INFO.mIndex == (opens ? open : closed))
        return;
    gate->seen.mG_ACTION_INFO.mIndex = opens ? open : closed;
    TellAction(zone, MonsterSort, gate->index, gate->seen.mG_ACTION_INFO);
}

/// The client has numbers of its own for them; 0 is for all.
void MoveGates(Zone& zone, const Request& request) {
    // Indexed by the client's number: 2 is the east gate and 4 the west gate, unlike in Door. The
    // entry at 0 merely fills the place, as 0 is handled before the table is read.
    constexpr Door called[] = {GreatGate, GreatGate, EastGate, InnerGate, WestGate};
    const int32_t gate = request.At<int32_t>(4);
    const bool opens = request.At<int32_t>(8) == 1;
    // The range check also keeps the index within the table; the loop runs only if it holds.
    const bool may = IsCastle(zone.number) && OwnCamp(zone) == Defenders && gate >= 0 && gate < Castle::Doors + 1;
    for (int32_t door = 0; may && door < Castle::Doors; ++door)
        if (gate == 0 || called[gate] == door)
            MoveDoor(zone, door, opens);
    zone.Tell(GateMoved, may ? Done : Refused);
}

void LeaveThroughPostern(Zone& zone, const Request&) {
    const bool may = IsCastle(zone.number) && OwnCamp(zone) == Defenders && zone.own.mLifeInfo[1] > 0;
    zone.Tell(CastleLeft, may ? Done : Refused);
    // In front of the great gate, which stands at z -88.
    if (may)
        PutPlayer(zone, {20, -112});
}

void Repair(Zone& zone, const Request&) {
    // The gold is compared with the cost before it is taken. Gates broken in the running war stay
    // down even after payment, because Build leaves them out.
    const bool may = IsCastle(zone.number) && Leads(zone, Defenders) && zone.character.mGoldMoney >= CASTLE_FIX_COST;
    if (may) {
        AddGold(zone, -CASTLE_FIX_COST);
        Restore(zone);
    }
    zone.Tell(CastleRepaired, may ? Done : Refused);
}

// The clothes of those who hold a castle

void SetCastleCostume(Zone& zone, int32_t state) {
    // Kept both in the character and in what others see of the player; the two must agree.
    zone.character.mCastleCostumeState = zone.own.mCastleCostumeState = state;
    zone.Tell(CastleCostumeIs, int32_t(0), Zone::OwnIndex, Zone::OwnNumber, state);
}

void WearCastleCostume(Zone& zone, const Request& request) {
    SetCastleCostume(zone, request.At<int32_t>(4));
    zone.Tell(CastleCostumeSet, Done, zone.own.mCastleCostumeState);
}

void ShowCastleCostume(Zone& zone, const Request& request) {
    zone.character.mCastleCostumeViewState = zone.own.mCastleCostumeViewState = request.At<int32_t>(4);
    zone.Tell(CastleCostumeViewIs, int32_t(0), Zone::OwnIndex, Zone::OwnNumber, zone.own.mCastleCostumeViewState);
    zone.Tell(CastleCostumeViewSet, Done, zone.own.mCastleCostumeViewState);
}

// The player comes

/// Those who hold the castle, and he himself, if he may be there.
void Settle(Zone& zone) {
    // Holder must be settled by now, since Muster gives the defenders his name.
    PostGuards(zone);
    Muster(zone, Defenders);
    LeadOut(zone);
}

/// For whoever waits in the castle, too.
void BeginAnew(Zone& zone) {
    // First, because it may change the holder whose fighters Settle then musters.
    OpenBids(zone);
    if (!IsCastle(zone.number))
        return;
    SendAttackersAway(zone);
    Settle(zone);
}

/// After everybody else has come.
void Begin(Zone& zone) {
    AddStrangers(zone);
    zone.In(1, Tick);
    if (!IsCastle(zone.number))
        return;
    Build(zone);
    TellPrison(zone);
    Settle(zone);
    // Attackers enter with SiegeEntry, so whoever comes at that stage or in the war has to find
    // them there already.
    if (Now(zone).state == SiegeEntry || Now(zone).state == SiegeWar)
        Muster(zone, Attackers);
    if (Now(zone).state == SiegeWar)
        Arm(zone);
}

/// Who comes is told of the castles at once. Bids go on while nobody plays. Where the world doesn't know the war that
/// follows, that part of it begins anew: whoever has paid to attack does so.
void Greet(Zone& zone) {
    // The saved state is matched with the table. If it agrees with zone.siege, everything is kept,
    // and the first Tick concludes the stage if its time has run out.
    const auto* const stage = std::ranges::find(Stages, zone.castles.mCastleWarState, &Stage::state);
    if (Holder(zone).empty() || stage == std::end(Stages)) {
        zone.siege = {.since = zone.now};
        zone.castles.mCastleWarState = SiegeBidding;
        OpenBids(zone);
    } else if (stage->state != Now(zone).state) {
        // All else in zone.siege, such as broken gates, is reset. Bids keep their old beginning;
        // another stage gets its full time, preparation for instance 180 seconds from now.
        zone.siege = {.stage = size_t(stage - Stages),
                      .since = stage->state == SiegeBidding ? zone.siege.since : zone.now};
    }
    zone.In(0, Begin);
}

/// While guilds bid, the player's can be given its side.
void GoOnByScript(Zone& zone, const app::Arguments& with) {
    enum : size_t { attack, defend };
    constexpr int32_t highest = 999;
    const std::string& own = zone.character.mGuildName;
    if (with.Has(0) && (own.empty() || Now(zone).state != SiegeBidding))
        throw engine::Failure("only a guild takes a side, and only while guilds bid");
    // To attack, the guild must not be the holder, or ChooseAttackers would pass over its bid; so
    // the castle goes to Strangers first. The 999 tickets then outbid the 12 of Black River.
    if (with.Has(0))
        Holder(zone) = with.Choice(0) == defend ? own : Strangers;
    if (with.Has(0) && with.Choice(0) == attack)
        AddBid(zone, 1, own, highest);
    // Ends the present stage at once, whatever time is left; in the war this also decides who
    // wins.
    Conclude(zone);
}

} // namespace

const Topic Besieging{.answers = {{100, WearCastleCostume},
                                  {101, ShowCastleCostume},
                                  {102, OpenPrison},
                                  {103, MoveGates},
                                  {104, LeaveThroughPostern},
                                  {106, BeginToTake},
                                  {107, Repair}},
                      .commands = {{"siege [attack|defend]", GoOnByScript,
                                    "begins the bids for a castle, then goes on to the next part"}},
                      .greet = Greet};

bool IsCastle(int32_t zone) {
    // As many zones in a row as there are Records, beginning with FirstCastle.
    return zone >= FirstCastle && zone < FirstCastle + int32_t(std::size(Records));
}

bool AdmitsToCastle(const Zone& zone, int32_t next) {
    const Camp camp = OwnCamp(zone);
    // Any place that is no castle is open. Of the castles the first alone admits anybody: its
    // defenders at every stage, attackers once the state has reached SiegeEntry, which relies on
    // the order of the states.
    return !IsCastle(next) ||
           (next == FirstCastle && (camp == Defenders || (camp == Attackers && Now(zone).state >= SiegeEntry)));
}

Spot ArrivalAtCastle(const Zone& zone, int32_t next) {
    // Defenders arrive behind the inner gate, which stands at z 108.
    return IsCastle(next) && OwnCamp(zone) == Defenders ? Spot{0, 124} : ArrivalIn(next);
}

bool BidForCastle(Zone& zone, const G_GUILD_INFO& guild, int32_t tickets, int32_t castle) {
    // The castle's range is tested before Holds, which uses it as an index. Tickets bound in other
    // bids can't be used again: with 12 tickets and bids of 5 and 4, at most 3 are left.
    const bool possible = Now(zone).state == SiegeBidding && castle >= 1 && castle <= int32_t(std::size(Records)) &&
                          !Holds(zone, guild.mGuildName, castle) && tickets > 0 &&
                          tickets <= guild.mBidMoney - BidsOf(zone, guild.mGuildName);
    if (possible) {
        AddBid(zone, castle, guild.mGuildName, tickets);
        Tell(zone, BidTaken);
    }
    return possible;
}

bool GiveBidUp(Zone& zone, const G_GUILD_INFO& guild, int32_t castle) {
    if (Now(zone).state != SiegeBidding || castle < 1 || castle > int32_t(std::size(Records)))
        return false;
    // The bid keeps its place and tickets and is merely marked, so ChooseAttackers and BidsOf pass
    // over it.
    const Record& record = Records[castle - 1];
    const engine::Array<std::string>& guilds = zone.castles.*record.guilds;
    const auto bid = std::ranges::find(guilds, guild.mGuildName);
    if (bid == guilds.end())
        return false;
    (zone.castles.*record.givenUp)[int32_t(bid - guilds.begin())] = 1;
    Tell(zone, BidGivenUp);
    return true;
}

bool PutOnCastleCostume(Zone& zone) {
    constexpr int32_t worn = 1;
    // CampOf asks for the holder's own guild; members of an allied guild don't get the costume.
    if (CampOf(zone, zone.character.mGuildName) != Defenders || zone.character.mCastleCostumeState == worn)
        return false;
    SetCastleCostume(zone, worn);
    return true;
}

bool GatherAttackers(Zone& zone) {
    if (!IsThere(zone) || Now(zone).state != SiegeWar || !Leads(zone, Attackers))
        return false;
    constexpr float ahead = 3; // not in the player himself
    const Spot own = PlaceOf(zone.own);
    // StandUp also gives full life, so the fallen are brought back along with the others.
    for (Stroller& fighter : zone.strollers)
        if (fighter.side == Attackers)
            StandUp(zone, fighter, {own.x, own.z + ahead});
    return true;
}

bool CallGuard(Zone& zone, int32_t item) {
    constexpr int32_t swordsman = 1526;
    if (!IsCastle(zone.number) || Now(zone).state != SiegePreparation || !Leads(zone, Defenders))
        return false;
    // Spreads them from side to side: a remainder of 0 gives -10, one of 19 gives 9. They stand
    // just outside the inner gate.
    const float aside = float(zone.chance() % 20) - 10;
    Summon(zone, item == swordsman ? Here(zone).swordGuard : Here(zone).bowGuard, {aside, 98});
    return true;
}

} // namespace testworld
