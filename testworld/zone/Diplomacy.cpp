/*
 * Keeps wars, alliances and the proposals for both in the records of the two guilds concerned, as
 * names in lists where an empty name marks a free place. A request is checked first, then changes
 * both records through Begin and End, and gets a result as reply. What the player proposes is
 * taken up 15 seconds later by a timer, with the same functions that scripts can call. Two more
 * timers, started by Greet, let members fall in running wars and let other guilds make proposals.
 * A war needs a free place on both sides before it begins, since its points lie in the same row as
 * its name.
 */
#include "testworld/zone/Diplomacy.h"

#include "core/GUILD_EXTENSIONS.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Duels.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Outlaws.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using namespace UtilitySetting;
using enum GuildNews;

// Results in the replies to the player. Handlers that tell more cases apart have their own numbers
// beside these, as tooMany = 2 in AcceptWar.
constexpr int32_t Done = 0, Refused = 1;
constexpr double Thinks = 15; // whoever is asked

// A guild's record has a list for each relation: with whom, and since when.

struct Relation {
    // Pointers to members, so that PlaceOf, Begin and End work on whichever list of whichever
    // guild they are given.
    engine::Array<std::string> G_GUILD_INFO::*guilds;
    // Runs parallel to the names: the same place in both belongs to the same guild. Null where no
    // time is kept, as for Helps; Begin then writes the name alone.
    engine::Array<int32_t> G_GUILD_INFO::*since = nullptr;
};
constexpr Relation Threatens{&G_GUILD_INFO::mSendWarName, &G_GUILD_INFO::mSendWarTime},
    IsThreatenedBy{&G_GUILD_INFO::mRecvWarName, &G_GUILD_INFO::mRecvWarTime},
    Fights{&G_GUILD_INFO::mWarName, &G_GUILD_INFO::mWarTime},
    Courts{&G_GUILD_INFO::mSendAllianceName, &G_GUILD_INFO::mSendAllianceTime},
    IsCourtedBy{&G_GUILD_INFO::mRecvAllianceName, &G_GUILD_INFO::mRecvAllianceTime},
    Helps{&G_GUILD_INFO::mAllianceName};

/// -1 when there is none. An empty name finds a free place.
int32_t PlaceOf(const G_GUILD_INFO& guild, Relation relation, const std::string& other) {
    const auto& guilds = guild.*relation.guilds;
    const auto* found = std::ranges::find(guilds, other);
    return found == guilds.end() ? -1 : int32_t(found - guilds.begin());
}

// The empty name has to be ruled out here, because PlaceOf would take it for a free place and
// report a relation with nobody.
bool Is(const G_GUILD_INFO& guild, Relation relation, const std::string& other) {
    return !other.empty() && PlaceOf(guild, relation, other) >= 0;
}

bool HasPlace(const G_GUILD_INFO& guild, Relation relation) {
    return PlaceOf(guild, relation, "") >= 0;
}

// Takes the first free place. A full list stays as it is and the caller hears nothing of it, so
// whoever depends on the entry asks HasPlace before.
void Begin(G_GUILD_INFO& guild, Relation relation, const std::string& other, int32_t since = Now()) {
    const int32_t place = PlaceOf(guild, relation, "");
    if (place < 0)
        return;
    (guild.*relation.guilds)[place] = other;
    if (relation.since)
        (guild.*relation.since)[place] = since;
}

// Does nothing when there is no such relation, so callers may end what perhaps never began. The
// place becomes free by its empty name; the time beside it stays until Begin writes over it.
void End(G_GUILD_INFO& guild, Relation relation, const std::string& other) {
    if (Is(guild, relation, other))
        (guild.*relation.guilds)[PlaceOf(guild, relation, other)].clear();
}

// Both sides of what happens

/// The player's guild and another.
struct Pair {
    G_GUILD_INFO *own, *other;

    // False also when the player names his own guild, so that no guild gets a relation with
    // itself. Handlers test this before they follow either pointer.
    explicit operator bool() const { return own && other && own != other; }
};

bool IsMaster(const Zone& zone, const G_GUILD_INFO& guild) {
    return guild.mMaster == zone.own.mAvatarName;
}

// Either side may be null: the player may have no guild, and the name comes from a request or a
// script.
Pair With(Zone& zone, const std::string& guild) {
    return {OwnGuild(zone), FindGuild(zone, guild)};
}

void Announce(Zone& zone, int32_t news, const std::string& first, const std::string& second) {
    zone.Tell(NewsAre, news, Name{first}, Name{second});
}

void AwaitAnswer(Zone& zone, const std::string& guild);

/// Whoever fights or helps the other has nothing else in mind with him.
void ForgetProposals(G_GUILD_INFO& one, G_GUILD_INFO& other) {
    // All four lists on both sides, since either guild may have been the one that proposed.
    for (const Relation proposal : {Threatens, IsThreatenedBy, Courts, IsCourtedBy}) {
        End(one, proposal, other.mGuildName);
        End(other, proposal, one.mGuildName);
    }
}

enum WarNews : int32_t { Declared = 4, Begun = 6, Won = 7, Withdrawn = 8, SomebodyFell = 9 };

// Wars

bool MayFight(const G_GUILD_INFO& one, const G_GUILD_INFO& other) {
    // Wars and declarations, sent or received, count together. A guild with one war and one
    // declaration has 2 and may still get a third; with 3 the answer is no, for either of the two.
    constexpr int32_t most = 2; // before another
    for (const G_GUILD_INFO* guild : {&one, &other})
        if (guild->mPerson < GUILD_WAR_MEMBER_LIMIT ||
            CountNames(guild->mWarName) + CountNames(guild->mSendWarName) + CountNames(guild->mRecvWarName) > most)
            return false;
    // It is enough to look at the record of one: each relation is entered on both sides, and
    // IsThreatenedBy covers the declarations that came from the other.
    return !GUILD_EXTENSIONS::Check_IsAlliance(one, other.mGuildName) && !Is(one, Fights, other.mGuildName) &&
           !Is(one, Threatens, other.mGuildName) && !Is(one, IsThreatenedBy, other.mGuildName);
}

void Threaten(Zone& zone, G_GUILD_INFO& guild, G_GUILD_INFO& other) {
    Begin(guild, Threatens, other.mGuildName);
    Begin(other, IsThreatenedBy, guild.mGuildName);
    Announce(zone, Declared, guild.mGuildName, other.mGuildName);
}

void ForgetThreat(G_GUILD_INFO& guild, G_GUILD_INFO& other) {
    End(guild, Threatens, other.mGuildName);
    End(other, IsThreatenedBy, guild.mGuildName);
}

// Both guilds need a free place among their wars. Without one Begin enters nothing, and PlaceOf
// gives -1 as the row of the points.
void BeginWar(G_GUILD_INFO& one, G_GUILD_INFO& other, int32_t since = Now()) {
    ForgetProposals(one, other);
    for (const auto& [guild, enemy] : {std::pair(&one, &other), std::pair(&other, &one)}) {
        Begin(*guild, Fights, enemy->mGuildName, since);
        const int32_t war = PlaceOf(*guild, Fights, enemy->mGuildName);
        // A place may have served an earlier war, whose points EndWar leaves standing; the new one
        // has to start at 0 to 0.
        guild->mWarPoint(war, 0) = guild->mWarPoint(war, 1) = 0;
    }
}

// The winner gains 50 points and the loser keeps his own. Telling the player's guild is left to
// the caller, who knows which side it is on.
void EndWar(Zone& zone, G_GUILD_INFO& winner, G_GUILD_INFO& loser) {
    constexpr int32_t spoils = 50; // points
    End(winner, Fights, loser.mGuildName);
    End(loser, Fights, winner.mGuildName);
    winner.mScore[1] += spoils;
    Announce(zone, Won, winner.mGuildName, loser.mGuildName);
}

/// The other guild takes the war that the player's has declared.
bool TakeWar(Zone& zone, const std::string& guild) {
    const auto [own, other] = With(zone, guild);
    // The declaration may have been withdrawn while the guild was thinking, so it is looked up
    // again. Places are checked on both sides before BeginWar relies on them.
    if (!own || !other || !Is(*own, Threatens, guild) || !HasPlace(*own, Fights) || !HasPlace(*other, Fights))
        return false;
    BeginWar(*own, *other);
    TellGuild(zone, *own, AcceptsWar);
    Announce(zone, Begun, own->mGuildName, guild);
    return true;
}

void Declare(Zone& zone, const Request& request) {
    const Pair pair = With(zone, request.TextAt(4, 21));
    if (!pair || !May(zone, pair.own, DeclareWar) || !MayFight(*pair.own, *pair.other))
        return zone.Tell(WarDeclared, Refused);
    Threaten(zone, *pair.own, *pair.other);
    TellGuild(zone, *pair.own, DeclaresWar);
    zone.Tell(WarDeclared, Done);
    // The declaration has to be in the records by now, as the timer looks for it there. It goes by
    // name and finds the guild anew.
    AwaitAnswer(zone, pair.other->mGuildName);
}

void Withdraw(Zone& zone, const Request& request) {
    const Pair pair = With(zone, request.TextAt(4, 21));
    // The pair comes first in the chain: what follows it uses both pointers. Surrender, StopAsking
    // and EndAlliance are built the same way.
    const bool allowed = pair && May(zone, pair.own, DeclareWar) && Is(*pair.own, Threatens, pair.other->mGuildName);
    if (allowed) {
        // This also settles the timer that Declare has started: TakeWar finds no declaration any
        // more and declines.
        ForgetThreat(*pair.own, *pair.other);
        TellGuild(zone, *pair.own, WithdrawsWar);
        Announce(zone, Withdrawn, pair.own->mGuildName, pair.other->mGuildName);
    }
    zone.Tell(WarWithdrawn, allowed ? Done : Refused);
}

void AcceptWar(Zone& zone, const Request& request) {
    constexpr int32_t tooMany = 2;
    const Pair pair = With(zone, request.TextAt(4, 21));
    if (!pair || !Is(*pair.own, IsThreatenedBy, pair.other->mGuildName))
        return zone.Tell(WarAccepted, Refused);
    // A result of its own, because the declaration stays and can be accepted later, once a war has
    // ended.
    if (!HasPlace(*pair.own, Fights) || !HasPlace(*pair.other, Fights))
        return zone.Tell(WarAccepted, tooMany);
    BeginWar(*pair.own, *pair.other);
    TellGuild(zone, *pair.own, AcceptsWar);
    Announce(zone, Begun, pair.own->mGuildName, pair.other->mGuildName);
    zone.Tell(WarAccepted, Done);
}

void Surrender(Zone& zone, const Request& request) {
    const Pair pair = With(zone, request.TextAt(4, 21));
    const bool allowed = pair && May(zone, pair.own, SurrenderWar) && Is(*pair.own, Fights, pair.other->mGuildName);
    if (allowed) {
        // The other guild is passed as the winner, so the spoils and the first place in the news
        // are his.
        EndWar(zone, *pair.other, *pair.own);
        TellGuild(zone, *pair.own, Surrenders);
    }
    zone.Tell(WarYielded, allowed ? Done : Refused);
}

bool GiveUp(Zone& zone, const std::string& guild) {
    const auto [own, other] = With(zone, guild);
    if (!own || !other || !Is(*own, Fights, guild))
        return false;
    EndWar(zone, *own, *other);
    TellGuild(zone, *own, EnemySurrenders);
    return true;
}

/// A member of one has beaten one of the other. Whoever is far behind gives up.
void CountFall(Zone& zone, G_GUILD_INFO& own, const std::string& enemy, bool ownWins, const std::string& winner,
               const std::string& loser) {
    constexpr int32_t farBehind = 20;
    // Side 0 holds the victories of the guild whose record it is, side 1 those of its enemy. The
    // war must be running, or there is no row to count in.
    const int32_t war = PlaceOf(own, Fights, enemy), side = ownWins ? 0 : 1;
    zone.Tell(NewsAre, SomebodyFell, Name{ownWins ? own.mGuildName : enemy}, Name{winner},
              Name{ownWins ? enemy : own.mGuildName}, Name{loser});
    zone.Tell(WarPointIs, war, side, ++own.mWarPoint(war, side));
    // The same fall seen from the other side: a victory for the player's guild is counted at 0 in
    // its own record and at 1 in the enemy's.
    if (G_GUILD_INFO* other = FindGuild(zone, enemy))
        ++other->mWarPoint(PlaceOf(*other, Fights, own.mGuildName), 1 - side);
    // Only the enemy gives up by himself. At 41 to 21 the lead is 20 and he does; when the
    // player's guild is 20 behind, the war goes on until somebody surrenders.
    if (own.mWarPoint(war, 0) - own.mWarPoint(war, 1) >= farBehind)
        GiveUp(zone, enemy);
}

/// Not the player: he knows whom he has met.
std::string AnyMember(Zone& zone, const G_GUILD_INFO& guild) {
    std::vector<std::string> others;
    for (const std::string& name : guild.mMemberName)
        if (!name.empty() && name != zone.own.mAvatarName)
            others.push_back(name);
    // The master stands in when nobody else is left, which also keeps the remainder from being
    // taken by 0.
    return others.empty() ? guild.mMaster : others[zone.chance() % others.size()];
}

// Alliances

bool MayAlly(const G_GUILD_INFO& one, const G_GUILD_INFO& other) {
    // One alliance for each guild, kept in the first place. A declaration of war between the two
    // is no obstacle here: Ally drops it along with the other proposals.
    return one.mAllianceName[0].empty() && other.mAllianceName[0].empty() && !Is(one, Fights, other.mGuildName) &&
           !Is(one, Courts, other.mGuildName) && !Is(one, IsCourtedBy, other.mGuildName);
}

void Court(G_GUILD_INFO& guild, G_GUILD_INFO& other) {
    Begin(guild, Courts, other.mGuildName);
    Begin(other, IsCourtedBy, guild.mGuildName);
}

void ForgetCourting(G_GUILD_INFO& guild, G_GUILD_INFO& other) {
    End(guild, Courts, other.mGuildName);
    End(other, IsCourtedBy, guild.mGuildName);
}

void Ally(G_GUILD_INFO& one, G_GUILD_INFO& other) {
    // Clears the courting that led here, whichever side it came from, so callers need not call
    // ForgetCourting as well.
    ForgetProposals(one, other);
    Begin(one, Helps, other.mGuildName);
    Begin(other, Helps, one.mGuildName);
}

/// Only masters speak of alliances: the guild's is here.
void NoteMaster(G_GUILD_INFO& guild) {
    guild.mMemberLoginTime[RowOf(guild, guild.mMaster)] = Now();
}

/// The other guild agrees to the alliance that the player's has asked for, or does not.
bool AnswerCourting(Zone& zone, const std::string& guild, bool agrees) {
    const auto [own, other] = With(zone, guild);
    if (!own || !other || !Is(*own, Courts, guild))
        return false;
    NoteMaster(*other);
    // The player's guild may have found another ally while this one was thinking. Agreement then
    // comes to the same as refusal: the courting is dropped, and the answer still counts as given.
    if (agrees && own->mAllianceName[0].empty())
        Ally(*own, *other);
    else
        ForgetCourting(*own, *other);
    TellGuild(zone, *own, Changed);
    return true;
}

/// The guild thinks for a while, then takes the war or the alliance that the player's has proposed.
void AwaitAnswer(Zone& zone, const std::string& guild) {
    // One timer serves both kinds of proposal. War is tried first; if it begins, BeginWar has
    // removed the courting too. If the player has taken everything back by then, both functions
    // return false and nothing happens.
    zone.In(Thinks, [guild](Zone& later) { TakeWar(later, guild) || AnswerCourting(later, guild, true); });
}

void AskForAlliance(Zone& zone, const Request& request) {
    constexpr int32_t cannot = 2;
    const Pair pair = With(zone, request.TextAt(4, 21));
    // Alliances are up to the master alone, where wars go by the rights that May looks up.
    if (!pair || !IsMaster(zone, *pair.own) || !MayAlly(*pair.own, *pair.other) || !HasPlace(*pair.own, Courts))
        return zone.Tell(AllianceAsked, cannot);
    Court(*pair.own, *pair.other);
    TellGuild(zone, *pair.own, Changed);
    zone.Tell(AllianceAsked, Done);
    AwaitAnswer(zone, pair.other->mGuildName);
}

void StopAsking(Zone& zone, const Request& request) {
    const Pair pair = With(zone, request.TextAt(4, 21));
    const bool allowed = pair && IsMaster(zone, *pair.own) && Is(*pair.own, Courts, pair.other->mGuildName);
    if (allowed) {
        ForgetCourting(*pair.own, *pair.other);
        TellGuild(zone, *pair.own, Changed);
    }
    zone.Tell(AllianceAskedNoMore, allowed ? Done : Refused);
}

void AnswerAlliance(Zone& zone, const Request& request) {
    constexpr int32_t yes = 1, agreed = 0, refused = 1, failed = 2;
    const Pair pair = With(zone, request.TextAt(4, 21));
    // The answer follows the name in the request: 4 + 21 = 25.
    const bool agrees = request.At<int32_t>(25) == yes;
    // An existing alliance stands in the way of agreeing only. Refusing stays possible, so that
    // the proposal can be cleared away.
    if (!pair || !IsMaster(zone, *pair.own) || !Is(*pair.own, IsCourtedBy, pair.other->mGuildName) ||
        (agrees && !pair.own->mAllianceName[0].empty()))
        return zone.Tell(AllianceAnswered, failed);
    // ForgetCourting takes the guild that asked first, here the other one.
    agrees ? Ally(*pair.own, *pair.other) : ForgetCourting(*pair.other, *pair.own);
    TellGuild(zone, *pair.own, Changed);
    zone.Tell(AllianceAnswered, agrees ? agreed : refused);
}

void EndAlliance(Zone& zone, const Request& request) {
    const Pair pair = With(zone, request.TextAt(4, 21));
    const bool allowed = pair && IsMaster(zone, *pair.own) && Is(*pair.own, Helps, pair.other->mGuildName);
    if (allowed) {
        // Each guild remembers the other as its last broken alliance. There is one place for that
        // in use, so an earlier one is overwritten.
        for (const auto& [guild, ally] : {std::pair(pair.own, pair.other), std::pair(pair.other, pair.own)}) {
            End(*guild, Helps, ally->mGuildName);
            guild->mBrokenAllianceName[0] = ally->mGuildName;
            guild->mBrokenAllianceTime[0] = Now();
        }
        TellGuild(zone, *pair.own, Changed);
    }
    zone.Tell(AllianceEnded, allowed ? Done : Refused);
}

// What others do

bool DeclareOnOwn(Zone& zone, const std::string& guild) {
    // The roles are swapped: the other guild declares, the player's receives. No timer follows, so
    // the declaration stands until the player accepts it or something else removes it.
    const Pair pair = With(zone, guild);
    if (!pair || !MayFight(*pair.other, *pair.own))
        return false;
    Threaten(zone, *pair.other, *pair.own);
    TellGuild(zone, *pair.own, IsDeclaredWar);
    return true;
}

bool CourtOwn(Zone& zone, const std::string& guild) {
    const Pair pair = With(zone, guild);
    if (!pair || !MayAlly(*pair.other, *pair.own) || !HasPlace(*pair.own, IsCourtedBy))
        return false;
    NoteMaster(*pair.other);
    Court(*pair.other, *pair.own);
    TellGuild(zone, *pair.own, Changed);
    return true;
}

using Deed = bool (*)(Zone& zone, const std::string& guild);

/// Of the guild that is named, or of the first that can. False when none can.
bool Let(Zone& zone, Deed deed, const std::string& named) {
    // A guild that is named gets no substitute: if it can't, the result is false.
    if (!named.empty())
        return deed(zone, named);
    std::vector<std::string> names;
    for (const G_GUILD_INFO& guild : zone.guilds)
        names.push_back(guild.mGuildName);
    // Stops at the first guild that succeeds, in the order of zone.guilds, so one call brings
    // about one deed at most. Guilds that can't do it refuse before they change anything.
    return std::ranges::any_of(names, [&](const std::string& name) { return deed(zone, name); });
}

template <size_t Count> void LetByScript(Zone& zone, const app::Arguments& with, const Deed (&deeds)[Count]) {
    // Choice gives the place of the word among those in the command's usage, so the deeds must be
    // listed in that order: "declare" is DeclareOnOwn, "accept" TakeWar, "surrender" GiveUp.
    if (!Let(zone, deeds[with.Choice(0)], with.Has(1) ? with[1] : ""))
        throw engine::Failure("no such guild can do that now");
}

void WarByScript(Zone& zone, const app::Arguments& with) {
    LetByScript(zone, with, {DeclareOnOwn, TakeWar, GiveUp});
}

void AllianceByScript(Zone& zone, const app::Arguments& with) {
    LetByScript(zone, with,
                {CourtOwn, [](Zone& there, const std::string& guild) { return AnswerCourting(there, guild, true); },
                 [](Zone& there, const std::string& guild) { return AnswerCourting(there, guild, false); }});
}

// As time passes

void FightOn(Zone& zone) {
    constexpr double every = 40;
    G_GUILD_INFO* own = OwnGuild(zone);
    for (int32_t war = 0; own && war < own->mWarName.Length(); ++war)
        if (const G_GUILD_INFO* enemy = FindGuild(zone, own->mWarName[war])) {
            // Three times in five the player's guild wins, a lead of one point in five rounds on
            // average. From 0 to 0 the enemy gives up after some 100 rounds, or 4000 seconds.
            const bool ownWins = zone.chance() % 5 < 3;
            const std::string one = AnyMember(zone, *own), other = AnyMember(zone, *enemy);
            // The enemy's name comes from his own record, not from the list: CountFall may end the
            // war and empty that entry.
            CountFall(zone, *own, enemy->mGuildName, ownWins, ownWins ? one : other, ownWins ? other : one);
        }
    // Goes on without a guild or a war as well, so that one that comes later is noticed.
    zone.In(every, FightOn);
}

/// Now and then a guild wants something of the player's.
void Stir(Zone& zone) {
    constexpr double every = 150;
    Let(zone, zone.chance() % 2 == 0 ? DeclareOnOwn : CourtOwn, "");
    zone.In(every, Stir);
}

/// Those who were asked before he travelled think about it anew.
void Greet(Zone& zone) {
    constexpr double first = 60;
    // Free places get a timer, too. It comes to nothing, as Is turns down an empty name.
    if (const G_GUILD_INFO* own = OwnGuild(zone))
        for (const auto& asked : {own->mSendWarName, own->mSendAllianceName})
            for (const std::string& guild : asked)
                AwaitAnswer(zone, guild);
    // Starts each chain once; from then on FightOn and Stir renew themselves. The first round
    // comes after 60 seconds, the first proposal after 120.
    zone.In(first, FightOn);
    zone.In(first * 2, Stir);
}

} // namespace

const Topic Diplomacy{
    .answers = {{63, Declare},
                {64, Withdraw},
                {65, AcceptWar},
                {66, Surrender},
                {73, AskForAlliance},
                {74, StopAsking},
                {75, AnswerAlliance},
                {76, EndAlliance}},
    .commands = {{"guild-war declare|accept|surrender [GUILD]", WarByScript,
                  "what another guild does about a war with the player's"},
                 {"alliance ask|accept|refuse [GUILD]", AllianceByScript, "what another guild does about an alliance"}},
    .greet = Greet};

// The points go to row 0, so the war must land in the first place of both lists: neither may have
// a war yet. With 34 to 21 the first leads by 13, and seven more victories in a row make the enemy
// of the player's guild give up.
void BeginOldWar(G_GUILD_INFO& one, G_GUILD_INFO& other) {
    constexpr int32_t days = 3, victories = 34, losses = 21;
    BeginWar(one, other, Now() - days * Day);
    one.mWarPoint(0, 0) = other.mWarPoint(0, 1) = victories;
    one.mWarPoint(0, 1) = other.mWarPoint(0, 0) = losses;
}

// Clears the name from all six lists of each guild, without news or a message. Otherwise it would
// go on taking up places and count against the limit in MayFight.
void ForgetGuild(Zone& zone, const std::string& guild) {
    for (G_GUILD_INFO& other : zone.guilds)
        for (const Relation relation : {Threatens, IsThreatenedBy, Fights, Courts, IsCourtedBy, Helps})
            End(other, relation, guild);
}

bool IsGuildEnemy(Zone& zone, const Stroller& other) {
    const G_GUILD_INFO* own = OwnGuild(zone);
    // Strollers without a guild have an empty name, which Is never finds.
    return own && Is(*own, Fights, other.look.mGuildName);
}

// Meant for somebody for whom IsGuildEnemy holds: the player's guild is used without a check, and
// CountFall needs the row of the war.
void HitGuildEnemy(Zone& zone, Stroller& enemy, int32_t action, int32_t skill) {
    G_OBJECT_FOR_AVATAR& look = enemy.look;
    if (!Beat(zone, enemy, action, skill))
        return;
    // Beat leaves him with 1 life. He gets all of it back at once and can be fought again.
    look.mLifeInfo[1] = look.mLifeInfo[0];
    TellLife(zone, PlayerSort, enemy.index, look.mLifeInfo);
    CountVictory(zone);
    CountFall(zone, *OwnGuild(zone), look.mGuildName, true, zone.own.mAvatarName, look.mAvatarName);
}

} // namespace testworld
