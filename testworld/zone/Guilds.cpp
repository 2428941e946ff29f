/*
 * Runs the guilds that the player can found, search, join, serve, lead and leave; members are rows
 * inside each G_GUILD_INFO. Requests reach their handlers through the table in Guilding, and a
 * typical handler checks, changes the guild and then answers. The guilds live in zone.guilds and
 * are looked up by the name in the player's record. So a change of his own membership ends in
 * SetOwnGuild, which copies name, mark and rank back to him. FillGuilds has to prepare the list
 * before a handler can find his guild there.
 */
#include "testworld/zone/Guilds.h"

#include "core/ChatKind.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "rules/GuildRoles.h"
#include "rules/TribesAndMaps.h"
#include "testworld/Names.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Chat.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Diplomacy.h"
#include "testworld/zone/Foundings.h"
#include "testworld/zone/Rankings.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using namespace UtilitySetting;
using enum GuildNews;

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t ShopStepLasts = 7 * Day;

// Who belongs to them

int32_t RowOfMaster(const G_GUILD_INFO& guild) {
    return int32_t(std::ranges::find(guild.mMemberRole, GuildMaster) - guild.mMemberRole.begin());
}

/// A master may do everything; deputies begin with the first few powers.
void SetRole(G_GUILD_INFO& guild, int32_t row, int32_t role) {
    // Powers 0, 1 and 2 go to a deputy, none to a member. Whatever had been allowed or forbidden
    // in this row before is overwritten, so a change of rank also resets the powers.
    constexpr int32_t ofDeputies = 3;
    guild.mMemberRole[row] = role;
    for (int32_t power = 0; power < guild.mMemberPower.Length(1); ++power)
        guild.mMemberPower(row, power) = role == GuildMaster || (role != GuildMember && power < ofDeputies);
    // The row must bear its name already, as mMaster is copied from it; Add therefore writes the
    // name before the rank.
    if (role == GuildMaster)
        guild.mMaster = guild.mMemberName[row];
}

// Puts the newcomer into the first row without a name; when there is none, nothing changes and
// nobody is told. The limit of the grade is not looked at here, so whoever admits an applicant
// asks IsFull first.
void Add(G_GUILD_INFO& guild, const std::string& name, int32_t level, int32_t role) {
    const int32_t row = RowOf(guild, "");
    if (row < 0)
        return;
    guild.mMemberName[row] = name;
    guild.mMemberLevel[row] = level;
    guild.mMemberLoginTime[row] = Now();
    ++guild.mPerson;
    SetRole(guild, row, role);
}

/// Nobody follows the master who has left the guild.
void CheckHeir(G_GUILD_INFO& guild) {
    // The heir is kept by name and not by row, so this has to follow whatever removes or renames
    // members.
    if (RowOf(guild, guild.mDelegationName) >= 0)
        return;
    guild.mDelegationName.clear();
    guild.mDelegationTime = 0;
}

// Leaves a gap instead of moving the later members up: the others keep their row numbers, and a
// later Add can fill the gap.
void Remove(G_GUILD_INFO& guild, int32_t row) {
    guild.mMemberName[row].clear();
    guild.mMemberCallName[row].clear();
    guild.mMemberLevel[row] = guild.mMemberBidMoney[row] = 0;
    SetRole(guild, row, 0);
    --guild.mPerson;
    CheckHeir(guild);
}

/// Everybody has an hour of his own at which he comes, each day.
int32_t LastVisit(int32_t row) {
    // Row 0 comes at each whole multiple of Day, row 2 is shifted by 2 * 32000 = 64000. The
    // remainder is the time since the row's latest such moment, and taking it from Now() gives
    // that moment.
    constexpr int32_t apart = 32000;
    return Now() - (Now() - row * apart) % Day;
}

/// Whoever came between his hours was there, too. A date from a clock that was ahead does not count.
int32_t LastSeen(int32_t noted, int32_t row) {
    return noted > Now() ? LastVisit(row) : std::max(noted, LastVisit(row));
}

} // namespace

G_GUILD_INFO Make(const Founding& founding, int32_t number) {
    constexpr int32_t each = 50;
    auto guild = Fresh<G_GUILD_INFO>();
    guild.mGuildName = founding.name;
    guild.mMarkSort = founding.mark;
    guild.mMarkColor = founding.color;
    guild.mGrade = founding.grade;
    guild.mScore[1] = founding.points;
    // The other stores are whole parts of the points: 16000 points give 100 raid tickets, 59 bid
    // tickets and 8 gold, with fractions dropped.
    guild.mMoneySafe[1] = founding.points / 160;
    guild.mBidMoney = founding.points / 270;
    guild.mGoldSafe = founding.points / 1900;
    guild.mShopStep = founding.grade - 1;
    guild.mShopTime = Now() + ShopStepLasts;
    guild.mNotice = guild.mNoticeUnicode = "환영합니다! 레이드 증표를 모읍시다. · Welcome! Bring your raid tickets.";
    Add(guild, founding.master, 145, GuildMaster);
    for (int32_t i = 1; i < founding.members; ++i) {
        // Names are numbered in blocks of 50, so guild number 1 begins at 51. Levels spread from
        // lowestLevel up to 129: with a lowest of 100, the first gets 100 + 37 % 30 = 107 and the
        // next 100 + 74 % 30 = 114. A lowest level of 130 is not possible, as the divisor would be
        // zero.
        Add(guild, NameOfMember(number * each + i), founding.lowestLevel + i * 37 % (130 - founding.lowestLevel),
            i < 3 ? GuildDeputy : GuildMember);
        // Add has just noted Now(), so the visit must be set after it. Row and i agree because the
        // master took row 0 and the rows fill in order.
        guild.mMemberLoginTime[i] = LastVisit(i);
        guild.mMemberBidMoney[i] = i * 7 % 11;
    }
    return guild;
}

namespace {

// What the player is told

template <class Record> void SetGuild(Record& record, const G_GUILD_INFO& guild, int32_t row) {
    // A guild without a name stands for none at all: handing over a fresh one is how a player who
    // leaves or is expelled loses name, mark and rank.
    record.mGuildName = guild.mGuildName;
    record.mGuildMarkSort = guild.mMarkSort;
    record.mGuildMarkColor = guild.mMarkColor;
    record.mGuildMemberRole = guild.mGuildName.empty() ? 0 : guild.mMemberRole[row];
    record.mGuildMemberCallName = guild.mMemberCallName[row];
}

// Founding, finding and joining

int32_t OwnTribe(const Zone& zone) {
    constexpr int32_t vagabonds = 4;
    return zone.own.mTribe[1] == 1 ? vagabonds : zone.own.mTribe[0];
}

/// Those of other tribes count, too: the player may change his.
bool IsTaken(const Zone& zone, const std::string& name) {
    const auto isSo = [&](const std::string& known) { return AreSame(known, name); };
    return name.empty() || std::ranges::any_of(Foundings, isSo, &Founding::name) ||
           std::ranges::any_of(zone.guilds, isSo, &G_GUILD_INFO::mGuildName);
}

void Create(Zone& zone, const Request& request) {
    constexpr int32_t nameTaken = 3;
    const std::string name = NameIn(request, 4);
    if (IsTaken(zone, name))
        return zone.Tell(GuildFounded, nameTaken);
    if (OwnGuild(zone) || zone.character.mInventorySilverMoney < GUILD_CREATE_SILVER)
        return zone.Tell(GuildFounded, Refused);
    TakeCoins(zone, GUILD_CREATE_SILVER);
    auto guild = Fresh<G_GUILD_INFO>();
    guild.mGuildName = name;
    guild.mMarkSort = request.At<int32_t>(25);
    guild.mMarkColor = request.At<int32_t>(29);
    guild.mTribe = OwnTribe(zone);
    guild.mGrade = 1;
    Add(guild, zone.own.mAvatarName, zone.own.mLevel, GuildMaster);
    // The list gets a copy, and growing it may move the guilds, so pointers from FindGuild do not
    // outlive this line.
    zone.guilds.push_back(guild);
    zone.character.mGuildCreateTime = zone.character.mGuildEnterTime = Now();
    SetOwnGuild(zone, guild, Joins);
    zone.Tell(GuildFounded, Done);
}

std::vector<const G_GUILD_INFO*> FindGuilds(const Zone& zone, const std::string& name) {
    // Any part of a name will do, in capitals or not, and an empty search brings all guilds of the
    // tribe. Guilds with equal points keep the order of the list.
    const std::string part = engine::ToLower(name);
    std::vector<const G_GUILD_INFO*> found;
    for (const G_GUILD_INFO& guild : zone.guilds)
        if (guild.mTribe == OwnTribe(zone) && engine::ToLower(guild.mGuildName).find(part) != std::string::npos)
            found.push_back(&guild);
    std::ranges::stable_sort(found, std::greater(), [](const G_GUILD_INFO* guild) { return guild->mScore[1]; });
    return found;
}

/// Of whatever tribe, by their whole name.
std::vector<const G_GUILD_INFO*> FindAnywhere(const Zone& zone, const std::string& name) {
    std::vector<const G_GUILD_INFO*> found;
    for (const std::vector<G_GUILD_INFO>* guilds : {&zone.guilds, &zone.rivals})
        for (const G_GUILD_INFO& guild : *guilds)
            if (AreSame(guild.mGuildName, name))
                found.push_back(&guild);
    return found;
}

void Search(Zone& zone, const Request& request) {
    constexpr int32_t everywhere = 2;
    const std::string name = NameIn(request, 4);
    std::vector<const G_GUILD_INFO*> found;
    if (request.At<int32_t>(25) == everywhere)
        found = FindAnywhere(zone, name);
    if (found.empty())
        found = FindGuilds(zone, name);
    // The client counts from 1: 11 starts with found[10], and zero or less starts with the first.
    // A start beyond the end sends no guilds, though the number of all found is still told.
    const auto first = size_t(std::max(request.At<int32_t>(29), 1) - 1);
    zone.Tell(GuildsFound, Done, int32_t(found.size()));
    for (size_t i = first; i < std::min(first + GUILD_SEARCH_COUNT, found.size()); ++i)
        TellGuild(zone, *found[i], Found);
}

void ForgetApplication(Zone& zone) {
    for (G_GUILD_INFO& guild : zone.guilds)
        for (std::string& name : guild.mPermitNameInfo)
            if (name == zone.own.mAvatarName)
                name.clear();
    zone.character.mGuildNameForPermit.clear();
}

/// The guild takes the player, if he still wants to.
void Admit(Zone& zone) {
    // Runs some time after the application, so the guild is looked up anew. One that has filled up
    // meanwhile leaves the application open. The lookup has to come before ForgetApplication,
    // which clears the name it goes by.
    G_GUILD_INFO* guild = FindGuild(zone, zone.character.mGuildNameForPermit);
    if (!guild || IsFull(*guild))
        return;
    ForgetApplication(zone);
    zone.character.mGuildEnterTime = Now();
    Add(*guild, zone.own.mAvatarName, zone.own.mLevel, GuildMember);
    SetOwnGuild(zone, *guild, Admitted);
}

void Apply(Zone& zone, const Request& request) {
    constexpr double thinks = 12;
    const G_GUILD_INFO* guild = FindGuild(zone, request.TextAt(4, 21));
    if (!guild || IsFull(*guild) || OwnGuild(zone) || !zone.character.mGuildNameForPermit.empty())
        return zone.Tell(GuildAppliedTo, Refused);
    zone.character.mGuildNameForPermit = guild->mGuildName;
    zone.character.mGuildPermitTime = Now();
    TellGuild(zone, *guild, Applies);
    zone.Tell(GuildAppliedTo, Done);
    zone.In(thinks, Admit);
}

// An Admit that is already waiting is not cancelled; it finds no name in the player's record and
// returns. The answer is Done even if there was nothing to take back.
void TakeBack(Zone& zone, const Request&) {
    ForgetApplication(zone);
    TellGuild(zone, Fresh<G_GUILD_INFO>(), TakesBack);
    zone.Tell(ApplicationTakenBack, Done);
}

void AnswerApplication(Zone& zone, const Request& request) {
    constexpr int32_t yes = 1;
    const std::string name = request.TextAt(4, 21);
    G_GUILD_INFO* guild = OwnGuild(zone);
    std::string* place = guild ? std::ranges::find(guild->mPermitNameInfo, name) : nullptr;
    const bool takes = request.At<int32_t>(25) == yes;
    // May is false without a guild, which keeps the test of place from reaching through a null
    // pointer. Turning somebody down needs no room, so a full guild can still do it.
    if (!May(zone, guild, AnswerApplications) || place == guild->mPermitNameInfo.end() || (takes && IsFull(*guild)))
        return zone.Tell(ApplicationAnswered, Refused);
    place->clear();
    if (takes)
        Add(*guild, name, guild->mPermitLevelInfo[int32_t(place - guild->mPermitNameInfo.begin())], GuildMember);
    TellGuild(zone, *guild, Changed);
    zone.Tell(ApplicationAnswered, Done);
}

// Leaving

/// A guild ends with its last member; one without a master does not go on alone.
void Leave(Zone& zone, const Request&) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    const int32_t row = guild ? RowOf(*guild, zone.own.mAvatarName) : -1;
    if (row < 0 || (guild->mMemberRole[row] == GuildMaster && guild->mPerson > 1))
        return zone.Tell(GuildLeft, Refused);
    Remove(*guild, row);
    if (guild->mPerson == 0)
        ForgetGuild(zone, guild->mGuildName);
    // From here on guild may point at another guild or past the end, so its name had to be used
    // before, and only a fresh guild is used below.
    std::erase_if(zone.guilds, [](const G_GUILD_INFO& each) { return each.mPerson == 0; });
    zone.character.mGuildLeaveTime = Now();
    SetOwnGuild(zone, Fresh<G_GUILD_INFO>(), Leaves);
    zone.Tell(GuildLeft, Done);
}

void Expel(Zone& zone, const Request& request) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    const int32_t row = guild ? RowOf(*guild, request.TextAt(4, 21)) : -1;
    // A row of 0 or more also proves that there is a guild, so the later tests may read it. The
    // player cannot expel himself; for that there is Leave.
    const bool allowed = row >= 0 && May(zone, guild, ExpelMembers) && guild->mMemberRole[row] != GuildMaster &&
                         guild->mMemberName[row] != zone.own.mAvatarName;
    if (allowed) {
        Remove(*guild, row);
        TellGuild(zone, *guild, Changed);
    }
    zone.Tell(MemberExpelled, allowed ? Done : Refused);
}

// What members do for their guild

bool EnlargeItself(Zone& zone, G_GUILD_INFO& guild) {
    // Grade 1 becomes 2 at the first price, 2 becomes 3 at the second, and 3 is the end. Points
    // and silver are both tested before either is taken.
    const bool first = guild.mGrade == 1;
    const int32_t points = first ? GUILD_TO_HOE_SCORE : GUILD_TO_MOON_SCORE,
                  silver = first ? GUILD_TO_HOE_SILVER : GUILD_TO_MOON_SILVER;
    if (guild.mGrade > 2 || guild.mScore[1] < points || zone.character.mInventorySilverMoney < silver)
        return false;
    guild.mScore[1] -= points;
    ++guild.mGrade;
    TakeCoins(zone, silver);
    return true;
}

// Each step costs 500 points more than the one before: 500 from step 0 to 1, 3500 from 6 to 7,
// 14000 for the whole way. The new step gets a full term, whatever was left of the old one.
bool EnlargeItsShop(G_GUILD_INFO& guild) {
    constexpr int32_t highest = 7, each = 500;
    const int32_t points = each * (guild.mShopStep + 1);
    if (guild.mShopStep >= highest || guild.mScore[1] < points)
        return false;
    guild.mScore[1] -= points;
    ++guild.mShopStep;
    guild.mShopTime = Now() + ShopStepLasts;
    return true;
}

void Enlarge(Zone& zone, const Request& request) {
    constexpr int32_t itself = 1;
    const bool shop = request.At<int32_t>(4) != itself;
    G_GUILD_INFO* guild = OwnGuild(zone);
    const bool allowed = May(zone, guild, shop ? EnlargeGuildShop : EnlargeGuild) &&
                         (shop ? EnlargeItsShop(*guild) : EnlargeItself(zone, *guild));
    if (allowed) {
        TellGuild(zone, *guild, Changed);
        TellWhatItOwns(zone, *guild);
    }
    zone.Tell(GuildEnlarged, allowed ? Done : Refused);
}

/// Tickets may lie in several slots.
bool TakeTickets(Zone& zone, int32_t item, int32_t amount) {
    // Counting before taking makes it all or nothing, and lets the loop rely on SlotOf to find
    // another slot. For 5 tickets out of slots with 3 and 4, it takes 3 and then 2.
    int32_t held = 0;
    for (int32_t slot = 0; slot < zone.character.mInventoryInfo.Length(); ++slot)
        held += zone.character.mInventoryInfo[slot].mIndex == item ? AmountIn(zone, slot) : 0;
    if (held < amount)
        return false;
    while (amount > 0) {
        const int32_t slot = SlotOf(zone, item), taken = std::min(amount, AmountIn(zone, slot));
        TakeFrom(zone, slot, taken);
        amount -= taken;
    }
    return true;
}

bool Take(Zone& zone, G_GUILD_INFO& guild, int32_t work, int32_t amount) {
    constexpr int32_t points = 2, raidTickets = 4, bidTickets = 6, raidTicket = 1519, bidTicket = 1525;
    if (work == points && zone.character.mContributionPoint >= amount) {
        guild.mScore[1] += amount;
        zone.Tell(ContributionIs, zone.character.mContributionPoint -= amount);
        return true;
    }
    if (work == raidTickets && TakeTickets(zone, raidTicket, amount)) {
        guild.mMoneySafe[1] += amount;
        return true;
    }
    if (work != bidTickets || !TakeTickets(zone, bidTicket, amount))
        return false;
    guild.mBidMoney += amount;
    guild.mMemberBidMoney[RowOf(guild, zone.own.mAvatarName)] += amount;
    return true;
}

void GiveToGuild(Zone& zone, const Request& request) {
    constexpr int32_t bids = 7, givesUp = 8;
    G_GUILD_INFO* guild = OwnGuild(zone);
    const int32_t work = request.At<int32_t>(4), amount = request.At<int32_t>(8), castle = request.At<int32_t>(12);
    // Take relies on an amount above zero, as it only asks whether there is enough: a negative one
    // would pass and move points out of the guild. May is not asked here, so rank does not matter
    // for gifts.
    const bool taken = guild && (work == bids      ? BidForCastle(zone, *guild, amount, castle)
                                 : work == givesUp ? GiveBidUp(zone, *guild, castle)
                                                   : amount > 0 && Take(zone, *guild, work, amount));
    if (taken)
        TellWhatItOwns(zone, *guild);
    zone.Tell(GuildGiven, taken ? Done : Refused);
}

void SetNotice(Zone& zone, const Request& request) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    const bool allowed = May(zone, guild, EditNotice);
    if (allowed) {
        guild->mNotice = guild->mNoticeUnicode = engine::CutUtf8(request.TextAt(4, 241), 240);
        zone.Tell(GuildNoticeIs, wire::Put(guild->mNotice, 241));
    }
    zone.Tell(GuildNoticeSet, allowed ? Done : Refused);
}

void SetMark(Zone& zone, const Request& request) {
    constexpr int32_t marks = 324;
    const std::vector<int32_t>& scales = Contents().GET_CONTENTS_DATA(marks).mScales;
    const int32_t cost = scales.empty() ? 0 : scales[0];
    G_GUILD_INFO* guild = OwnGuild(zone);
    if (!guild || guild->mMaster != zone.own.mAvatarName || guild->mScore[1] < cost)
        return zone.Tell(GuildMarkSet, Refused, 0);
    guild->mScore[1] -= cost;
    guild->mMarkSort = request.At<int32_t>(4);
    guild->mMarkColor = request.At<int32_t>(8);
    guild->mMarkChangeTime = Now();
    SetOwnGuild(zone, *guild, Marked);
    zone.Tell(GuildMarkSet, Done, 0);
}

/// Some are in the world, wherever that is.
void ShowWhoIsHere(Zone& zone, const Request&) {
    constexpr int32_t every = 3;
    const G_GUILD_INFO* guild = OwnGuild(zone);
    // Besides the player, rows 1, 4, 7 and so on count as here if they have a name. They are told
    // with the player's own tribe, zone and position.
    for (int32_t row = 0; guild && row < guild->mMemberName.Length(); ++row) {
        const std::string& name = guild->mMemberName[row];
        if (name == zone.own.mAvatarName || (!name.empty() && row % every == 1))
            zone.Tell(GuildMemberIsHere, Name{guild->mGuildName}, Name{name}, zone.own.mTribe, guild->mMemberLevel[row],
                      zone.number, zone.own.mG_ACTION_INFO.mCoord_1, zone.own.mLifeInfo);
    }
    zone.Tell(GuildMembersTold, guild ? Done : Refused);
}

/// The one who was named takes over, once the time has come.
void HandOver(Zone& zone, const Request&) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    const int32_t heir = guild && guild->mDelegationTime <= Now() ? RowOf(*guild, guild->mDelegationName) : -1,
                  former = heir >= 0 ? RowOf(*guild, guild->mMaster) : -1;
    if (heir < 0 || former < 0)
        return;
    // The former master steps down first: should he be the heir himself, the second call leaves
    // him master.
    SetRole(*guild, former, GuildMember);
    SetRole(*guild, heir, GuildMaster);
    guild->mDelegationName.clear();
    SetOwnGuild(zone, *guild, Promoted);
}

// By script

void AdmitByScript(Zone& zone, const app::Arguments&) {
    if (zone.character.mGuildNameForPermit.empty())
        throw engine::Failure("the player has not applied to a guild");
    Admit(zone);
}

G_GUILD_INFO& GuildForScript(Zone& zone) {
    if (G_GUILD_INFO* guild = OwnGuild(zone))
        return *guild;
    throw engine::Failure("the player has no guild");
}

/// A guild has one master: the former one becomes a member.
void PromoteByScript(Zone& zone, const app::Arguments& with) {
    const auto role = int32_t(with.Number(0));
    G_GUILD_INFO& guild = GuildForScript(zone);
    const int32_t own = RowOf(guild, zone.own.mAvatarName), other = own == 0 ? 1 : 0;
    if (role < GuildMaster || role > GuildMember || guild.mMemberName[other].empty())
        throw engine::Failure("the roles are 1 to 3, and a guild needs another member for this");
    const int32_t former = RowOfMaster(guild);
    // Taking the lead makes the former master a member; giving it up hands it to the other row. So
    // a master in row 0 who asks for 3 makes row 1 the master. His own rank is set last and holds
    // in either case.
    if (role == GuildMaster)
        SetRole(guild, former, GuildMember);
    else if (former == own)
        SetRole(guild, other, GuildMaster);
    SetRole(guild, own, role);
    SetOwnGuild(zone, guild, Promoted);
}

void AllowByScript(Zone& zone, const app::Arguments& with) {
    G_GUILD_INFO& guild = GuildForScript(zone);
    // The first choice, on, has number 0 and gives 1. It lasts until SetRole writes the row again,
    // and it changes nothing for a master, whom May lets do everything.
    guild.mMemberPower(RowOf(guild, zone.own.mAvatarName), int32_t(with.Number(0))) = with.Choice(1) == 0 ? 1 : 0;
    TellGuild(zone, guild, Changed);
}

// The player comes

void FoundGuilds(Zone& zone) {
    for (const Founding& founding : Foundings)
        if (founding.tribe == OfPlayersTribe)
            zone.guilds.push_back(Make(founding, int32_t(zone.guilds.size())));
    BeginOldWar(zone.guilds[1], zone.guilds[0]);
}

/// Each gives way to the one below, once its time is over.
void EndShopSteps(G_GUILD_INFO& guild) {
    // Several terms may have passed since the last visit. Step 3 that ended 10 days ago falls to
    // 2, whose term ended 3 days ago, and then to 1, which has 4 days left.
    for (; guild.mShopStep > 0 && guild.mShopTime <= Now(); --guild.mShopStep)
        guild.mShopTime += ShopStepLasts;
}

/// Whoever has another name now keeps his place. One whom the world has not met yet brings his along.
void Recognise(Zone& zone, G_GUILD_INFO& guild, const std::string& former) {
    const std::string& name = zone.own.mAvatarName;
    const bool leads = zone.character.mGuildMemberRole == GuildMaster;
    if (RowOf(guild, name) >= 0)
        return;
    // Without a former name the world has not met this character. A plain member gets a new row; a
    // master takes over the row of mMaster instead, so that the guild keeps a single one.
    if (former.empty() && !leads)
        return Add(guild, name, zone.own.mLevel, GuildMember);
    const int32_t row = RowOf(guild, former.empty() ? guild.mMaster : former);
    if (row < 0)
        return; // he was expelled
    // Rank and powers stay with the row, but heir and master are also kept by name, so those
    // copies have to follow.
    if (std::exchange(guild.mMemberName[row], name) == guild.mDelegationName)
        guild.mDelegationName = name;
    if (guild.mMemberRole[row] == GuildMaster)
        guild.mMaster = name;
}

/// While another character of the account played, he may have been expelled.
void Greet(Zone& zone) {
    constexpr double soon = 5;
    G_GUILD_INFO* guild = OwnGuild(zone);
    // An expelled player still has the guild's name in his record but no row in the guild; the
    // fresh one clears that record.
    if (guild && RowOf(*guild, zone.own.mAvatarName) < 0)
        SetOwnGuild(zone, Fresh<G_GUILD_INFO>(), Expelled);
    else if (guild)
        SetOwnGuild(zone, *guild, Joins);
    if (!zone.character.mGuildNameForPermit.empty())
        zone.In(soon, Admit);
}

} // namespace

const Topic Guilding{
    .answers = {{54, Create},
                {55, Search},
                {56, Apply},
                {57, TakeBack},
                {58, AnswerApplication},
                {59, Leave},
                {60, Expel},
                {61, Enlarge},
                {62, ShowWhoIsHere},
                {67, GiveToGuild},
                {68, SetNotice},
                {99, HandOver},
                {137, SetMark}},
    .commands = {{"admit", AdmitByScript, "the guild that the player has asked takes him"},
                 {"promote ROLE", PromoteByScript, "gives the player another rank in his guild"},
                 {"allow POWER on|off", AllowByScript, "what the rank of the player may do in his guild"}},
    .greet = Greet};

bool IsFull(const G_GUILD_INFO& guild) {
    return guild.mPerson >= Get_GuildMemberMaxAmount(guild.mGrade);
}

void GiveWay(const Zone& zone, G_GUILD_INFO& guild) {
    const std::string& name = zone.character.mAvatarName;
    const int32_t own = guild.mGuildName == zone.character.mGuildName ? RowOf(guild, name) : -1;
    for (int32_t row = 0; row < guild.mMemberName.Length(); ++row)
        if (row != own && guild.mMemberName[row] == name) {
            guild.mMemberName[row] = Beside(zone, name);
            if (guild.mMemberRole[row] == GuildMaster)
                guild.mMaster = guild.mMemberName[row];
        }
}

void FillGuilds(Zone& zone) {
    if (zone.guilds.empty())
        FoundGuilds(zone);
    const G_AVATAR_INFO& own = zone.character;
    // His record names a guild that the list does not have, so it is made anew from the record:
    // grade 1, with him as master and only member.
    if (!own.mGuildName.empty() && !OwnGuild(zone)) {
        auto guild = Fresh<G_GUILD_INFO>();
        guild.mGuildName = own.mGuildName;
        guild.mMarkSort = own.mGuildMarkSort;
        guild.mMarkColor = own.mGuildMarkColor;
        guild.mGrade = 1;
        Add(guild, own.mAvatarName, own.mLevel, GuildMaster);
        zone.guilds.push_back(guild);
    }
    for (G_GUILD_INFO& guild : zone.guilds) {
        // Make leaves the tribe open. It is set at each coming, since the player may have changed
        // his, and FindGuilds shows only guilds of his tribe.
        guild.mTribe = OwnTribe(zone);
        EndShopSteps(guild);
        NoteVisits(zone, guild);
    }
    // The slot remembers who played in it last; the exchange stores the present name and yields
    // the old one, empty on a first visit. If the name is the same but has no row, Recognise adds
    // nobody, and Greet can tell of the expulsion.
    const std::string former = std::exchange(zone.heroes[zone.slot], own.mAvatarName);
    if (!former.empty() && former != own.mAvatarName)
        TakeAlong(zone, former);
    if (G_GUILD_INFO* guild = OwnGuild(zone))
        Recognise(zone, *guild, former);
    // Recognise has settled the player's own row, so GiveWay can spare it. CheckHeir comes after
    // GiveWay, as a renamed heir is no longer found under his old name.
    for (G_GUILD_INFO& guild : zone.guilds) {
        GiveWay(zone, guild);
        CheckHeir(guild);
    }
}

void NoteVisits(const Zone& zone, G_GUILD_INFO& guild) {
    for (int32_t row = 0; row < guild.mMemberName.Length(); ++row)
        if (const std::string& name = guild.mMemberName[row]; name == zone.character.mAvatarName)
            guild.mMemberLoginTime[row] = Now();
        else if (!name.empty() && !IsHero(zone, name))
            guild.mMemberLoginTime[row] = LastSeen(guild.mMemberLoginTime[row], row);
}

// The pointer leads into zone.guilds and holds only until a guild is added there or removed. Names
// must match exactly, capitals included.
G_GUILD_INFO* FindGuild(Zone& zone, const std::string& name) {
    const auto found = std::ranges::find(zone.guilds, name, &G_GUILD_INFO::mGuildName);
    return found == zone.guilds.end() || name.empty() ? nullptr : &*found;
}

G_GUILD_INFO* OwnGuild(Zone& zone) {
    return FindGuild(zone, zone.character.mGuildName);
}

// Gives the first match, so asking for an empty name yields the first free row, which is how Add
// uses it.
int32_t RowOf(const G_GUILD_INFO& guild, const std::string& member) {
    const auto* found = std::ranges::find(guild.mMemberName, member);
    return found == guild.mMemberName.end() ? -1 : int32_t(found - guild.mMemberName.begin());
}

bool May(Zone& zone, const G_GUILD_INFO* guild, GuildPower power) {
    const int32_t row = guild ? RowOf(*guild, zone.own.mAvatarName) : -1;
    return row >= 0 && (guild->mMemberRole[row] == GuildMaster || guild->mMemberPower(row, power) == 1);
}

void TellGuild(Zone& zone, const G_GUILD_INFO& guild, GuildNews news, int32_t row) {
    const G_AVATAR_INFO& own = zone.character;
    zone.Tell(GuildIs, Zone::OwnIndex, Zone::OwnNumber, news, row, guild, own.mGuildCreateTime, own.mGuildPermitTime,
              Name{own.mGuildNameForPermit}, own.mGuildEnterTime, own.mGuildLeaveTime);
}

void TellWhatItOwns(Zone& zone, const G_GUILD_INFO& guild) {
    const int32_t row = std::max(RowOf(guild, zone.own.mAvatarName), 0);
    zone.Tell(GuildOwns, guild.mScore[1], guild.mMoneySafe, guild.mGoldSafe, guild.mBidMoney, row,
              guild.mMemberBidMoney[row]);
}

void LetMemberTell(Zone& zone, const G_GUILD_INFO& own, const std::string& line) {
    const int32_t teller = RowOf(own, zone.own.mAvatarName) == 0 ? 1 : 0;
    Say(zone, ChatKind::Guild, own.mMemberName[teller], line);
}

// Belongs after the change to the guild itself, because rank and call name are copied from its row
// at this moment. A fresh guild has no row for the player; row 0 then serves, and it is empty.
void SetOwnGuild(Zone& zone, const G_GUILD_INFO& guild, GuildNews news) {
    const int32_t row = std::max(RowOf(guild, zone.own.mAvatarName), 0);
    SetGuild(zone.character, guild, row);
    SetGuild(zone.own, guild, row);
    TellGuild(zone, guild, news, row);
}

} // namespace testworld
