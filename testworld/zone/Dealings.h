#pragma once

#include <cstdint>
#include <string>

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// What players ask each other for: a duel, a trade, friendship, a place in the party.
extern const Topic Dealing;

/// What a request is about, as requests and replies number it.
enum DealingSort : int32_t {
    AskForDuel = 1,
    DuelAnswer = 3,
    AskForTrade = 4,
    TradeAnswer = 6,
    StopTrading = 7,
    LockGoods = 8,
    Approval = 9,
    AskForFriendship = 10,
    FriendAnswer = 12,
    DropFriend = 13,
    SeeFriends = 14,
    Invite = 15,
    InviteAnswer = 17,
};
/// Somebody asks the player for it, if he is here, as soon as the player has time.
void AskPlayer(Zone& zone, DealingSort sort, const std::string& name);
/// Tells what has come of it, and with whom.
void TellDealing(Zone& zone, int32_t result, DealingSort sort, int32_t index);
/// Everybody sees what the player and another one do with each other, 0 for nothing any more, and how far each is.
struct Progress {
    int32_t own = 0, other = 0;
};
void TellTogether(Zone& zone, const Stroller& other, int32_t deal, Progress progress);

} // namespace testworld
