#include "testworld/zone/Dealings.h"

#include "testworld/zone/Duels.h"
#include "testworld/zone/Parties.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Away = 2, KnownAlready = 5, Accepted = 5, PartyAccepted = 6, NoParty = 4, HasParty = 3;
constexpr double Thinks = 2; // seconds

/// They say yes after a moment, unless they have gone.
void AcceptLater(Zone& zone, int32_t index, int32_t result, DealingSort sort, void (*then)(Zone&, Stroller&)) {
    zone.In(Thinks, [=](Zone& later) {
        if (Stroller* other = FindStroller(later, index)) {
            TellDealing(later, result, sort, index);
            then(later, *other);
        }
    });
}

void StartDuel(Zone& zone, Stroller& other) {
    TellDealing(zone, Done, AskForDuel, other.index);
    AcceptLater(zone, other.index, Accepted, DuelAnswer,
                [](Zone& later, Stroller& opponent) { BeginDuel(later, opponent); });
}

/// The friend in a slot, seen from where he is.
void TellFriend(Zone& zone, int32_t news, int32_t slot) {
    const std::string& name = zone.character.mFriendInfo[slot];
    const Stroller* here = FindStroller(zone, name);
    const G_OBJECT_FOR_AVATAR look = here ? here->look : Fresh<G_OBJECT_FOR_AVATAR>();
    zone.Tell(FriendIs, news, slot, wire::Put(name, 21), here ? zone.number : 0, look.mTribe, look.mLevel,
              wire::Put(look.mGuildName, 21), look.mGuildMarkSort, look.mGuildMarkColor);
}

int32_t FriendSlot(const Zone& zone, const std::string& name) {
    const engine::Array<std::string>& friends = zone.character.mFriendInfo;
    const auto found = std::ranges::find(friends, name);
    return found == friends.end() ? -1 : int32_t(found - friends.begin());
}

void BefriendLater(Zone& zone, Stroller& other) {
    if (FriendSlot(zone, other.look.mAvatarName) >= 0)
        return TellDealing(zone, KnownAlready, AskForFriendship, other.index);
    TellDealing(zone, Done, AskForFriendship, other.index);
    AcceptLater(zone, other.index, Accepted, FriendAnswer, [](Zone& later, Stroller& friendly) {
        constexpr int32_t added = 1;
        if (const int32_t slot = FriendSlot(later, ""); slot >= 0) {
            later.character.mFriendInfo[slot] = friendly.look.mAvatarName;
            TellFriend(later, added, slot);
        }
    });
}

void InviteLater(Zone& zone, Stroller& other) {
    const bool free = other.look.mPartyName.empty(), room = HasRoom(zone);
    TellDealing(zone, !room ? NoParty : free ? Done : HasParty, Invite, other.index);
    if (free && room)
        AcceptLater(zone, other.index, PartyAccepted, InviteAnswer, Join);
}

/// Nobody here has anything to trade.
void Decline(Zone& zone, Stroller& other) {
    TellDealing(zone, Away, AskForTrade, other.index);
}

const std::map<int32_t, void (*)(Zone&, Stroller&)> WithOthers = {
    {AskForDuel, StartDuel}, {AskForTrade, Decline}, {AskForFriendship, BefriendLater}, {Invite, InviteLater}};

void Forget(Zone& zone, int32_t slot) {
    constexpr int32_t removed = 3, unknown = 1;
    const bool known =
        slot >= 0 && slot < zone.character.mFriendInfo.Length() && !zone.character.mFriendInfo[slot].empty();
    if (known) {
        TellFriend(zone, removed, slot);
        zone.character.mFriendInfo[slot].clear();
    }
    TellDealing(zone, known ? Done : unknown, DropFriend, 0);
}

void ShowFriends(Zone& zone) {
    constexpr int32_t present = 5;
    for (int32_t slot = 0; slot < zone.character.mFriendInfo.Length(); ++slot)
        if (FindStroller(zone, zone.character.mFriendInfo[slot]))
            TellFriend(zone, present, slot);
    TellDealing(zone, Done, SeeFriends, 0);
}

void Hear(Zone& zone, const Request& request) {
    const int32_t sort = request.At<int32_t>(4), with = request.At<int32_t>(8);
    const auto deal = WithOthers.find(sort);
    if (Stroller* other = deal == WithOthers.end() ? nullptr : FindStroller(zone, with))
        return deal->second(zone, *other);
    if (sort == DropFriend)
        return Forget(zone, with);
    if (sort == SeeFriends)
        return ShowFriends(zone);
    // Withdrawing succeeds; whoever is asked for and not here cannot answer
    TellDealing(zone, deal == WithOthers.end() ? Done : Away, DealingSort(sort), with);
}

} // namespace

const Topic Dealing{.answers = {{38, Hear}}};

void TellDealing(Zone& zone, int32_t result, DealingSort sort, int32_t index) {
    zone.Tell(DealingAnswered, result, sort, index, NumberOf(index));
}

} // namespace testworld
