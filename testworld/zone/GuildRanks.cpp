/*
 * Answers what members ask about each other in the player's guild: roles, powers, call names, the
 * next master and pay from the safe. TargetOf first finds the guild and the rows of both the named
 * member and the player; the handler then decides from their ranks whether the wish is allowed.
 * Most pass that and the change itself to Answer, which carries it out, tells the guild and
 * replies, while Pay does these steps itself. Two script commands fill the safe and shorten the
 * wait of an heir.
 */
#include "testworld/zone/GuildRanks.h"

#include "testworld/Names.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using namespace UtilitySetting;

// A smaller number is the higher rank, on which IsBelow relies.
enum Role : int32_t { Master = 1, Deputy, Member };
constexpr int32_t Done = 0, Refused = 1;

/// Whom a request is about: his guild is the player's, too.
struct Target {
    // Null when the player has no guild. Both rows are -1 then, so whenever Exists is true the
    // guild may be used.
    G_GUILD_INFO* guild;
    int32_t row, ownRow; // -1 for nobody

    bool Exists() const { return row >= 0 && ownRow >= 0; }
    // Strictly below: a deputy (2) stands over a member (3), but not over another deputy, and
    // nobody stands over himself.
    bool IsBelow() const { return Exists() && guild->mMemberRole[row] > guild->mMemberRole[ownRow]; }
    bool PlayerLeads() const { return Exists() && guild->mMemberRole[ownRow] == Master; }
};

Target TargetOf(Zone& zone, const Request& request) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    // The name takes 21 bytes from offset 4, which is why the handlers read their own fields from
    // 25 on.
    return {guild, guild ? RowOf(*guild, request.TextAt(4, 21)) : -1, guild ? RowOf(*guild, zone.own.mAvatarName) : -1};
}

/// Changes something, if that is allowed: everybody in the guild hears of it before the reply.
template <class Change> void Answer(Zone& zone, Told reply, const Target& target, bool allowed, const Change& change) {
    // The change runs only when allowed, so it may use the guild and row unchecked. Each caller
    // must therefore pass a condition that implies Exists.
    if (allowed) {
        change();
        TellGuild(zone, *target.guild, GuildNews::Changed);
    }
    zone.Tell(reply, allowed ? Done : Refused);
}

void SetRole(Zone& zone, const Request& request) {
    constexpr int32_t mostDeputies = 2;
    const Target target = TargetOf(zone, request);
    const int32_t role = request.At<int32_t>(25);
    // Master is never granted here, so a guild cannot get a second one this way. The two places
    // for deputies are counted over the whole guild, and a third is refused.
    const bool hasPlace = role == Member || (role == Deputy && target.Exists() &&
                                             std::ranges::count(target.guild->mMemberRole, Deputy) < mostDeputies);
    Answer(zone, MemberRoleSet, target, target.PlayerLeads() && target.IsBelow() && hasPlace,
           [&] { target.guild->mMemberRole[target.row] = role; });
}

/// Nobody gives a power that he does not have.
void SetPowers(Zone& zone, const Request& request) {
    const Target target = TargetOf(zone, request);
    Answer(zone, MemberPowersSet, target, target.IsBelow(), [&] {
        // A power that the player lacks is skipped, so the member keeps it as it was, whatever the
        // request says. Each takes 4 bytes: power 2 is read at 33.
        for (int32_t power = 0; power < GivablePowers; ++power)
            if (May(zone, target.guild, GuildPower(power)))
                target.guild->mMemberPower(target.row, power) = request.At<int32_t>(25 + 4 * power) != 0;
    });
}

void SetCallName(Zone& zone, const Request& request) {
    const Target target = TargetOf(zone, request);
    const bool isOwn = target.Exists() && target.row == target.ownRow;
    // The master may name anybody. Others need the power to give call names, and even then reach
    // only themselves and those below them.
    Answer(zone, CallNameSet, target,
           target.PlayerLeads() ||
               (target.Exists() && (isOwn || target.IsBelow()) && May(zone, target.guild, GiveCallNames)),
           [&] {
               target.guild->mMemberCallName[target.row] = NameIn(request, 25);
               if (isOwn)
                   SetOwnGuild(zone, *target.guild, GuildNews::CallNamed);
           });
}

/// Names who is to be master in three days; once more takes that back.
void Delegate(Zone& zone, const Request& request) {
    constexpr int32_t patience = 3 * Day;
    const Target target = TargetOf(zone, request);
    Answer(zone, GuildHandedOver, target, target.PlayerLeads() && target.IsBelow(), [&] {
        G_GUILD_INFO& guild = *target.guild;
        const std::string& heir = guild.mMemberName[target.row];
        // Compared before anything is written. Naming somebody else while an heir waits replaces
        // him and starts the three days anew; taking it back clears name and time together.
        const bool takesBack = guild.mDelegationName == heir;
        guild.mDelegationName = takesBack ? "" : heir;
        guild.mDelegationTime = takesBack ? 0 : Now() + patience;
    });
}

/// A box holds a little gold. What others get is theirs.
void Pay(Zone& zone, const Request& request) {
    constexpr int32_t goldInBox = 10;
    const Target target = TargetOf(zone, request);
    const int32_t boxes = request.At<int32_t>(25);
    // PlayerLeads comes first since it proves that there is a guild. The product is made in 64
    // bits because a large number of boxes times 10 would not fit into 32.
    const bool allowed = target.PlayerLeads() && boxes > 0 && boxes <= target.guild->mGoldSafe &&
                         FitsIntoPurse(zone, 0, int64_t(boxes) * goldInBox);
    if (allowed) {
        target.guild->mGoldSafe -= boxes;
        // There is no test for rank, so the master may pay himself, and only then does gold reach
        // the player's purse: 3 boxes bring 30.
        if (target.row == target.ownRow)
            AddGold(zone, boxes * goldInBox);
        TellWhatItOwns(zone, *target.guild);
    }
    zone.Tell(MemberPaid, allowed ? Done : Refused);
}

// By script

G_GUILD_INFO& GuildForScript(Zone& zone) {
    // Throws instead of returning null, so the commands below can use the guild without a test.
    if (G_GUILD_INFO* guild = OwnGuild(zone))
        return *guild;
    throw engine::Failure("the player has no guild");
}

void FillSafe(Zone& zone, const app::Arguments& with) {
    G_GUILD_INFO& guild = GuildForScript(zone);
    guild.mGoldSafe = int32_t(with.Number(0));
    guild.mMoneySafe[1] = int32_t(with.Number(1));
    TellWhatItOwns(zone, guild);
}

void LetHeirFollow(Zone& zone, const app::Arguments&) {
    G_GUILD_INFO& guild = GuildForScript(zone);
    if (guild.mDelegationName.empty())
        throw engine::Failure("nobody is to become master");
    // Only the deadline moves, to a second ago. The roles are not touched here.
    guild.mDelegationTime = Now() - 1;
    TellGuild(zone, guild, GuildNews::Changed);
}

} // namespace

const Topic GuildRanks{.answers = {{69, SetRole}, {70, SetPowers}, {71, SetCallName}, {72, Delegate}, {108, Pay}},
                       .commands = {{"safe BOXES TICKETS", FillSafe, "what lies in that of the guild"},
                                    {"heir", LetHeirFollow, "whoever was named becomes master of the guild"}}};

} // namespace testworld
