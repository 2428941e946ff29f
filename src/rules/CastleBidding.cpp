/*
 * Decides whether the own guild may bid for a castle, finds its bids and works out the times of
 * bidding and war. The bids lie in parallel arrays of the siege record, where one index means the
 * same bid in each; BidsFor picks the arrays of a castle and the getters build on it.
 * AvailableBidding runs the checks of Obstacle in turn and shows the first reason against a bid.
 */
#include "rules/CastleBidding.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/Times.h"

#include <algorithm>

using namespace engine;
using UtilitySetting::CountNames, UtilitySetting::Get_SiegeWarState, UtilitySetting::OwnGuild, UtilitySetting::Sieges,
    UtilitySetting::SiegeBidding;

namespace {

/// The bids for one castle, side by side.
struct Bids {
    // Member pointers and not references, so the table can be constant while the arrays are read
    // from the current siege record at each call.
    Array<std::string> G_CASTLE_INFO::*guilds;
    Array<int32_t> G_CASTLE_INFO::*money;
    Array<int32_t> G_CASTLE_INFO::*withdrawn;
};
constexpr Bids Castles[] = {
    {&G_CASTLE_INFO::mCastle_1_Bid_GuildName, &G_CASTLE_INFO::mCastle_1_Bid_Money,
     &G_CASTLE_INFO::mCastle_1_Bid_Giveup},
    {&G_CASTLE_INFO::mCastle_2_Bid_GuildName, &G_CASTLE_INFO::mCastle_2_Bid_Money,
     &G_CASTLE_INFO::mCastle_2_Bid_Giveup},
    {&G_CASTLE_INFO::mCastle_3_Bid_GuildName, &G_CASTLE_INFO::mCastle_3_Bid_Money,
     &G_CASTLE_INFO::mCastle_3_Bid_Giveup},
};

constexpr int32_t LowestLevel = 124;
constexpr int32_t MostBidders = 40;

const Bids& BidsFor(int32_t castle) {
    // Castles count from 0 here, though the fields count from 1: castle 1 reads the mCastle_2
    // fields. A number outside 0 to 2 falls back to the first castle.
    return Castles[castle == 1 || castle == 2 ? castle : 0];
}

/// The first bid of the own guild that passes the test; 0 without one, and while nobody may bid.
template <class Test> int32_t OwnBid(int32_t castle, const Test& test) {
    // The test receives the index of the bid, so that it can look into the other arrays.
    const Array<std::string>& guilds = UtilitySetting::GetBiddingGuildArr(castle);
    if (Get_SiegeWarState() != SiegeBidding)
        return 0;
    for (int i = 0; i < guilds.Length(); ++i)
        if (guilds[i] == OwnGuild().mGuildName && test(i))
            return UtilitySetting::GetBiddingMoneyArr(castle)[i];
    return 0;
}

int32_t MembersNeeded() {
    const std::vector<int32_t>& scales = Contents().GET_CONTENTS_DATA(304).mScales;
    // Never below 1, even if the table says 0. Obstacle compares the members with it before it
    // calls AverageLevel, which keeps that from dividing by zero.
    return std::max(scales.empty() ? 30 : scales[0], 1);
}

int32_t AverageLevel(const G_GUILD_INFO& guild, int32_t members) {
    // Negative levels count as 0, and the wide sum can't overflow on the way. The division drops
    // the fraction: 249 over 2 members gives 124.
    int64_t sum = 0;
    for (const int32_t level : guild.mMemberLevel)
        sum += std::max(level, 0);
    return int32_t(sum / members);
}

/// Why the own guild may not bid, as a text; 0 when it may.
int32_t Obstacle(int32_t castle) {
    // The order decides which text the player sees when several reasons apply. The number of
    // members has to be tested before their average level.
    const G_GUILD_INFO& guild = OwnGuild();
    const int32_t members = CountNames(guild.mMemberName);
    if (Get_SiegeWarState() != SiegeBidding)
        return 10167_text;
    if (members < MembersNeeded())
        return 10168_text;
    if (UtilitySetting::GET_CURRENT_AVATAR().mLevel < LowestLevel)
        return 10169_text;
    if (AverageLevel(guild, members) < LowestLevel)
        return 10170_text;
    if (CountNames(UtilitySetting::GetBiddingGuildArr(castle)) > MostBidders)
        return 10171_text;
    return UtilitySetting::HasGivenBidUp(castle) ? 10172_text : 0;
}

/// In the week that begins on Sunday, by the device's clock.
DateTime ThisWeek(int weekday, int hour) {
    const DateTime today = Today();
    // On a Wednesday, weekday 3, Monday is 1 - 3 = -2 days away; on a Sunday it is tomorrow. The
    // hour is added as seconds from midnight.
    return today + TimeSpan::Days(weekday - today.Weekday()) + TimeSpan::Seconds(hour * 3600);
}
constexpr int Monday = 1, Saturday = 6;

} // namespace

const Array<std::string>& UtilitySetting::GetBiddingGuildArr(int32_t castleNum) {
    return Sieges().*BidsFor(castleNum).guilds;
}

const Array<int32_t>& UtilitySetting::GetBiddingMoneyArr(int32_t castleNum) {
    return Sieges().*BidsFor(castleNum).money;
}

const Array<int32_t>& UtilitySetting::GetBiddingGiveUpArr(int32_t castleNum) {
    return Sieges().*BidsFor(castleNum).withdrawn;
}

int32_t UtilitySetting::GetAlreadyBiddingTicket(int32_t castleNum) {
    // Accepts the first bid found, including one that was given up.
    return OwnBid(castleNum, [](int) { return true; });
}

int32_t UtilitySetting::GetAlreadyBiddingAllTicket() {
    int32_t sum = 0;
    // Leaves out bids that were given up. Bids of 10, 20 and a withdrawn 30 make 30.
    for (int32_t castle = 0; castle < int32_t(std::size(Castles)); ++castle)
        sum += OwnBid(castle, [castle](int bid) { return GetBiddingGiveUpArr(castle)[bid] != 1; });
    return sum;
}

// Doesn't look at the state of the siege, unlike the lookups through OwnBid.
bool UtilitySetting::HasGivenBidUp(int32_t castleNum) {
    const Array<std::string>& guilds = GetBiddingGuildArr(castleNum);
    for (int i = 0; i < guilds.Length(); ++i)
        if (guilds[i] == OwnGuild().mGuildName && GetBiddingGiveUpArr(castleNum)[i] == 1)
            return true;
    return false;
}

int32_t UtilitySetting::GetMyBiddingTicketContribution() {
    const G_GUILD_INFO& guild = OwnGuild();
    // The place of the name is also the place of the money. No guild or no such member gives 0.
    const auto member = std::ranges::find(guild.mMemberName, GET_CURRENT_AVATAR().mAvatarName);
    return guild.mGuildName.empty() || member == guild.mMemberName.end()
               ? 0
               : guild.mMemberBidMoney[int(member - guild.mMemberName.begin())];
}

bool UtilitySetting::AvailableBidding(int32_t castleNum) {
    const int32_t obstacle = Obstacle(castleNum);
    if (obstacle != 0)
        Global().SHOW_MESSAGE_1(obstacle);
    return obstacle == 0;
}

void UtilitySetting::SetRemainSiegeBiddingTime(TimeSpan& bidMinTime, TimeSpan& bidMaxTime) {
    // The first is the time since bidding opened, the second the time until it closes.
    bidMinTime = Get_PastTime_Local(ThisWeek(Monday, 1));
    bidMaxTime = SetRemainTime_Local(ThisWeek(Saturday, 20));
}

void UtilitySetting::SetRemainSiegeWarTime(TimeSpan& warMaxTime) {
    warMaxTime = SetRemainTime_Local(ThisWeek(Saturday, 21));
}
