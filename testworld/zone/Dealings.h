#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// What players ask each other for: a duel, friendship, a place in the party.
extern const Topic Dealing;

/// What a request is about, as requests and replies number it.
enum DealingSort : int32_t {
    AskForDuel = 1,
    DuelAnswer = 3,
    AskForTrade = 4,
    AskForFriendship = 10,
    FriendAnswer = 12,
    DropFriend = 13,
    SeeFriends = 14,
    Invite = 15,
    InviteAnswer = 17,
};
/// Tells what has come of it, and with whom.
void TellDealing(Zone& zone, int32_t result, DealingSort sort, int32_t index);

} // namespace testworld
