/*
 * One large message, R_OBJECT_GUILD_INFO, carries most guild changes: it is decoded into a
 * GuildChange, and its kind is looked up in the table Kinds, which leads to a function for one
 * player or for the guild as a whole. The smaller messages each renew a part of the record. Three
 * places hold guild data and have to agree: the global guild record, the own character, and the
 * AvatarInfo of each actor. A change to the own player touches the character as well as his actor.
 * Broadcasts come after the writing, so that listeners read new values.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "engine/base/Encoding.h"
#include "engine/base/Log.h"
#include "engine/ui/TextLayout.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

// What the guild is, and which guild everybody around belongs to.

namespace {

using Id = BCMsgID;

struct GuildChange {
    ObjectId who;
    int32_t kind, row; // the row is his among the members
    // This is a reference and not a copy. Whoever keeps the guild beyond the handling of this
    // message has to copy it, as Store and TellFound do.
    const G_GUILD_INFO& guild;
    int32_t createTime, permitTime;
    std::string permitName;
    int32_t enterTime, leaveTime;
};

GuildChange Read(wire::WireReader& message) {
    // The statements follow the layout of the message, with the guild record in the middle. Each
    // read moves on, so they can't be reordered.
    const ObjectId who = ReadId(message);
    const auto [kind, row] = ReadNumbers<2>(message);
    const G_GUILD_INFO& guild = Network().PACKET_TO_G_GUILD_INFO(message);
    const auto [createTime, permitTime] = ReadNumbers<2>(message);
    std::string permitName = message.Read(wire::Text(21));
    const auto [enterTime, leaveTime] = ReadNumbers<2>(message);
    return {who, kind, row, guild, createTime, permitTime, std::move(permitName), enterTime, leaveTime};
}

G_GUILD_INFO& OwnGuild() {
    return Global().mG_GUILD_INFO;
}

// The own guild's record is replaced as a whole. This is right only for changes that bring the
// player's own guild, which is why the functions for players ask IsOwn first.
void Store(const GuildChange& change) {
    OwnGuild().Assign(change.guild);
    BroadCastMessenger::Broadcast(OwnGuildChanged);
}

// These times exist only for the own character, and no broadcast follows.
void SetTimes(const GuildChange& change) {
    G_AVATAR_INFO& own = OwnCharacter();
    own.mGuildCreateTime = change.createTime;
    own.mGuildPermitTime = change.permitTime;
    own.mGuildNameForPermit = change.permitName;
    own.mGuildEnterTime = change.enterTime;
    own.mGuildLeaveTime = change.leaveTime;
}

/// What a character bears of his guild. Of none, nothing.
struct Membership {
    std::string guild;
    int32_t markSort = 0, markColor = 0, role = 0;
    std::string callName;
};

// The row is used unchecked. For Join the table asks for the check with Row, while Renew has found
// its row by searching.
Membership MemberOf(const G_GUILD_INFO& guild, int32_t row) {
    return {guild.mGuildName, guild.mMarkSort, guild.mMarkColor, guild.mMemberRole[row], guild.mMemberCallName[row]};
}

// The own character and the actors have different record types that merely share these field
// names, so a template serves both.
template <class Record> void Set(Record& record, const Membership& membership) {
    record.mGuildName = membership.guild;
    record.mGuildMarkSort = membership.markSort;
    record.mGuildMarkColor = membership.markColor;
    record.mGuildMemberRole = membership.role;
    record.mGuildMemberCallName = membership.callName;
}

// Name, role and call name stay, because a new mark changes nobody's membership.
template <class Record> void SetMark(Record& record, const G_GUILD_INFO& guild) {
    record.mGuildMarkSort = guild.mMarkSort;
    record.mGuildMarkColor = guild.mMarkColor;
}

// The own player is told by identity and not by name: he is the actor in the first place of the
// list.
bool IsOwn(const PlayerActor& player) {
    return &player == Network().PlayerActors[0].Get();
}

// The icon is set after the record, so that it can follow the new guild.
void Show(PlayerActor& player, const Membership& membership) {
    Set(player.AvatarInfo, membership);
    player.Set_GuildIcon();
}

// Each change concerns one player who is there.

void Join(const GuildChange& change, PlayerActor& player) {
    const Membership membership = MemberOf(change.guild, change.row);
    if (IsOwn(player)) {
        // Times, membership and guild record are all in place before the broadcast below, so
        // whoever reacts to it finds a complete state.
        SetTimes(change);
        Set(OwnCharacter(), membership);
        Store(change);
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_CREATE_SUCCESS); // whoever still waits for it
    }
    Show(player, membership);
}

void Admit(const GuildChange& change, PlayerActor& player) {
    Join(change, player);
    if (IsOwn(player))
        Global().SHOW_MESSAGE_1(993570, AsWritten(change.guild.mGuildName));
}

// Used directly when a renewed guild no longer lists the player. An empty Membership overwrites
// name, mark, role and call name together.
void Leave(PlayerActor& player) {
    if (IsOwn(player)) {
        Set(OwnCharacter(), {});
        OwnGuild().mGuildName.clear();
    }
    Show(player, {});
}

// The same with the times from the message, which only the own character keeps. The table means
// this overload: the type of its function pointer picks it.
void Leave(const GuildChange& change, PlayerActor& player) {
    if (IsOwn(player))
        SetTimes(change);
    Leave(player);
}

void Expel(const GuildChange& change, PlayerActor& player) {
    // Leave empties this name, so it is copied first; the text at the end still has to say which
    // guild it was.
    const std::string former = OwnCharacter().mGuildName;
    Leave(change, player);
    if (!IsOwn(player))
        return;
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_EXPEL);
    Global().SHOW_MESSAGE_1(10313, AsWritten(former));
}

/// The member is found by his name, and his guild keeps the name that it has here.
void Renew(const GuildChange& change, PlayerActor& player) {
    const Array<std::string>& names = change.guild.mMemberName;
    // The search gives a position: the third name gives row 2, and a name that is missing from 50
    // gives 50, the length. That is no valid row, so it counts as having left.
    const auto row = int32_t(std::ranges::find(names, player.AvatarInfo.mAvatarName) - names.begin());
    if (row == names.Length())
        return Leave(player);
    Membership membership = MemberOf(change.guild, row);
    if (IsOwn(player)) {
        membership.guild = OwnCharacter().mGuildName;
        Set(OwnCharacter(), membership);
        Store(change);
    }
    // Set once more, because the actor's record keeps its own name, and for the own player the
    // line above has put the character's name in.
    membership.guild = player.AvatarInfo.mGuildName;
    Show(player, membership);
}

// The same value has a field in each of the two record types, hence two pointers to members. For
// the own player the whole guild is stored too; for others only what their actor shows changes.
template <class Value> void SetBoth(const GuildChange& change, PlayerActor& player, Value G_AVATAR_INFO::*own,
                                    Value G_OBJECT_FOR_AVATAR::*shown, const Value& value) {
    if (IsOwn(player)) {
        OwnCharacter().*own = value;
        Store(change);
    }
    player.AvatarInfo.*shown = value;
}

void SetRole(const GuildChange& change, PlayerActor& player, int32_t role) {
    SetBoth(change, player, &G_AVATAR_INFO::mGuildMemberRole, &G_OBJECT_FOR_AVATAR::mGuildMemberRole, role);
}

void ChangeRole(const GuildChange& change, PlayerActor& player) {
    // The row has been checked by then, because the table marks this kind with Row.
    SetRole(change, player, change.guild.mMemberRole[change.row]);
}

void ChangeCallName(const GuildChange& change, PlayerActor& player) {
    SetBoth(change, player, &G_AVATAR_INFO::mGuildMemberCallName, &G_OBJECT_FOR_AVATAR::mGuildMemberCallName,
            change.guild.mMemberCallName[change.row]);
}

/// The master has handed over. Only masters of castles wear what belongs to these.
template <int32_t role> void HandOver(const GuildChange& change, PlayerActor& player) {
    // The role comes from the table, 3 for kind 41 and 1 for kind 42, and not from the member
    // list, so no row is needed.
    SetRole(change, player, role);
    if (IsOwn(player))
        Network().T_CASTLE_COSTUME_VIEW_STATE(0);
}

// Others concern the guild as a whole.

void TellFound(const GuildChange& change) {
    // A guild that was searched for is not the player's own, so it must not go through Store.
    // Listeners get a copy, since the reference belongs to this message.
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, CopyOf(change.guild));
}

// Two broadcasts result: Store announces OwnGuildChanged, and then the event named here tells what
// has happened.
template <auto event> void StoreAndTell(const GuildChange& change) {
    Store(change);
    BroadCastMessenger::Broadcast(event);
}

void ChangeMark(const GuildChange& change) {
    for (const Ref<PlayerActor>& player : Network().PlayerActors) {
        // Members are found by the name of their guild. Places in the list can be empty or hold an
        // actor that is no longer valid, and both are passed over before the name is compared.
        if (!player || !player->mValidState || player->AvatarInfo.mGuildName != change.guild.mGuildName)
            continue;
        if (IsOwn(*player)) {
            Store(change);
            SetMark(OwnCharacter(), change.guild);
        }
        SetMark(player->AvatarInfo, change.guild);
        player->Set_GuildIcon();
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_MARK_CHANGE);
    }
}

// Row marks the kinds whose function uses the message's row as an index.
enum Needs { Nothing, Row };

/// Either for a player, who must be there, or for the guild. Every other known kind brings the whole record.
struct GuildKind {
    int32_t kind;
    // In each entry exactly one of the two functions is set. R_OBJECT_GUILD_INFO relies on it: if
    // this one is null, it calls changePlayer without asking.
    void (*change)(const GuildChange& change);
    void (*changePlayer)(const GuildChange& change, PlayerActor& player) = nullptr;
    Needs needs = Nothing;
};

// The highest kind that is accepted. A new kind above it has to raise this number, or it is logged
// and dropped before the table is searched.
constexpr int32_t LastKind = 44;
// The table is searched and not indexed, so gaps are allowed. A kind between 1 and LastKind that
// has no entry, such as 3, just stores the guild.
constexpr GuildKind Kinds[] = {
    {1, nullptr, Join, Row},
    {2, TellFound},
    {4, SetTimes},
    {6, SetTimes},
    {8, nullptr, Admit, Row},
    {10, SetTimes},
    {11, nullptr, Renew},
    {12, nullptr, Leave},
    {14, nullptr, Expel},
    {16, StoreAndTell<Id::SERVER_R_GUILD_WAR_DECLARE_SUCCESS>},
    {18, StoreAndTell<Id::SERVER_R_GUILD_WAR_DECLARE_SUCCESS>},
    {19, StoreAndTell<Id::SERVER_R_GUILD_WAR_BE_DECLARED>},
    {20, StoreAndTell<Id::SERVER_R_GUILD_WAR_ACCEPT>},
    {22, StoreAndTell<Id::SERVER_R_GUILD_SURRENDER>},
    {23, StoreAndTell<Id::SERVER_R_OTHER_GUILD_SURRENDER>},
    {24, nullptr, ChangeRole, Row},
    {27, nullptr, ChangeCallName, Row},
    {41, nullptr, HandOver<3>},
    {42, nullptr, HandOver<1>},
    {LastKind, ChangeMark},
};

/// One that there is not is ignored.
bool HasPlace(int32_t place, int32_t count) {
    // With a count of 50, places 0 to 49 pass; 50 and -1 are logged and refused.
    const bool has = place >= 0 && place < count;
    if (!has)
        Log(Format("The guild has no place {0}", place));
    return has;
}

// A refused place leaves the list as it was. The caller isn't told and goes on to its broadcast.
template <class Value> void Put(Array<Value>& values, int32_t place, const Value& value) {
    if (HasPlace(place, values.Length()))
        values[place] = value;
}

void TakeNotice(const std::string& notice) {
    // Both fields get the same text, whichever of the two notice messages brought it.
    OwnGuild().mNotice = OwnGuild().mNoticeUnicode = notice;
    BroadCastMessenger::Broadcast(Id::SERVER_R_CHANGE_NOTICE_INFO);
}

} // namespace

void S02_NETWORK_OBJECT::R_OBJECT_GUILD_INFO(wire::WireReader& message) {
    const GuildChange change = Read(message);
    if (change.kind < 1 || change.kind > LastKind)
        return Log(Format("Guilds have no change {0}", change.kind));
    const auto* known = std::ranges::find(Kinds, change.kind, &GuildKind::kind);
    // This must come before known is used, because for a kind without an entry it points behind
    // the end of the table.
    if (known == std::end(Kinds))
        return Store(change);
    if (known->change)
        return known->change(change);
    // The row is checked against the names but also used for roles and call names, so these lists
    // have to be equally long.
    if (known->needs == Row && !HasPlace(change.row, change.guild.mMemberName.Length()))
        return;
    // A player who isn't in the list is skipped, so for these kinds nothing changes at all, not
    // even the guild record.
    if (const Ref<PlayerActor> player = Find(PlayerActors, change.who))
        known->changePlayer(change, *player);
}

void S02_NETWORK_OBJECT::R_OBJECT_GUILD_FLAG_STATE(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    const auto state = message.Read<int32_t>();
    const Ref<PlayerActor> player = Find(PlayerActors, id);
    if (!player)
        return;
    if (IsOwn(*player))
        OwnCharacter().mGuildFlagState = state;
    player->AvatarInfo.mGuildFlagState = state;
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_INFO(wire::WireReader& message) {
    const std::string guild = message.Read(wire::Text(21)), member = message.Read(wire::Text(21));
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_CONNECT_MEMBER, guild, member);
}

void S02_NETWORK_OBJECT::R_GUILD_SCORE_INFO(wire::WireReader& message) {
    const auto scores = ReadNumbers<2>(message);
    // Two numbers are written to the front of mScore, which must have room for them.
    std::ranges::copy(scores, OwnGuild().mScore.begin());
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_SCORE);
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_LEVEL_INFO(wire::WireReader& message) {
    const auto [row, level] = ReadNumbers<2>(message);
    Put(OwnGuild().mMemberLevel, row, level);
    BroadCastMessenger::Broadcast(OwnGuildChanged);
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_LOGIN_TIME_INFO(wire::WireReader& message) {
    const auto [row, time] = ReadNumbers<2>(message);
    Put(OwnGuild().mMemberLoginTime, row, time);
    BroadCastMessenger::Broadcast(OwnGuildChanged);
}

void S02_NETWORK_OBJECT::R_GUILD_WAR_POINT_INFO(wire::WireReader& message) {
    const auto [war, side, points] = ReadNumbers<3>(message);
    Array<int32_t>& all = OwnGuild().mWarPoint;
    // Both indexes must fit, and unlike in the handlers for members, a refused place also prevents
    // the broadcast.
    if (!HasPlace(war, all.Length(0)) || !HasPlace(side, all.Length(1)))
        return;
    all(war, side) = points;
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_CHANGE_WAR_POINT);
}

void S02_NETWORK_OBJECT::R_GUILD_MONEY_SAFE_INFO(wire::WireReader& message) {
    G_GUILD_INFO& guild = OwnGuild();
    // This score is also the second of the two that R_GUILD_SCORE_INFO writes; whichever message
    // comes last wins.
    message(guild.mScore[1]);
    message(guild.mMoneySafe[0]);
    message(guild.mMoneySafe[1]);
    message(guild.mGoldSafe);
    message(guild.mBidMoney);
    // The bid of one member lies behind the totals. If his row is refused, the totals are kept all
    // the same.
    const auto [row, bid] = ReadNumbers<2>(message);
    Put(guild.mMemberBidMoney, row, bid);
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_MONEY_SAFE_INFO);
}

void S02_NETWORK_OBJECT::R_GUILD_NOTICE_INFO(wire::WireReader& message) {
    TakeNotice(message.Read(wire::Text(241)));
}

void S02_NETWORK_OBJECT::R_GUILD_NOTICE_INFO_UNICODE(wire::WireReader& message) {
    const auto text = ReadNumbers<60>(message); // one more byte only ends the longest
    // The text was read as 60 numbers of four bytes, and these 240 bytes are now taken as UTF-8.
    // sizeof counts bytes, where size() would give only 60.
    TakeNotice(FromUtf8({reinterpret_cast<const uint8_t*>(text.data()), sizeof text}));
}

void S02_NETWORK_OBJECT::R_GUILD_MARK_CHANGE_OK(wire::WireReader& message) {
    // Success needs no word here; ChangeMark applies the new mark when its own message comes.
    if (message.Read<int32_t>() != 0)
        Global().SHOW_MESSAGE_1(10046);
}
