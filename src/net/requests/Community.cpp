/*
 * Sends chat, quest and community requests. Chat has no answer and takes no lock, quests take I,
 * and community requests usually take P, depending on their sort.
 */
#include "net/Request.h"

using wire::Put;

// Always 126 bytes of fields: 4 for the type, 101 for the text and 21 for the name. The text is
// cut by bytes, so a long one may end inside a character.
int32_t S02_NETWORK_OBJECT::T_CHAT(int32_t tChatType, std::string_view tChatInfo, std::string_view tAvatarName) {
    return Send({.name = "T_CHAT", .id = 36, .refusesWhile = P}, tChatType, Put(tChatInfo, 101), Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_CHAT_UNICODE(int32_t tChatType, std::string_view tChatInfo,
                                           std::string_view tAvatarName) {
    return Send({.name = "T_CHAT_UNICODE", .id = 121, .refusesWhile = P}, tChatType, Put(tChatInfo, 101),
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_QUEST(int32_t tSort) {
    return Send({.name = "T_QUEST", .id = 37, .answer = 63, .refusesWhile = P | I, .sets = I, .repeats = true}, tSort);
}

int32_t S02_NETWORK_OBJECT::T_DAY_QUEST(int32_t tSort) {
    return Send({.name = "T_DAY_QUEST", .id = 87, .answer = 145, .refusesWhile = P | I, .sets = I}, tSort);
}

// One message, 65, answers every sort, so .about carries the sort to tell which request is freed.
// For the sorts in answers, tObjectServerIndex holds the player's reply. Sort 3 with reply 2 takes
// no lock and shows no wait; sort 3 with reply 1 takes P, still without a wait shown; sort 5 takes
// P, shows the wait and uses Waits::Newest.
int32_t S02_NETWORK_OBJECT::T_COMMUNITY(int32_t tSort, int32_t tObjectServerIndex, int32_t tObjectUniqueNumber) {
    constexpr int32_t answers[] = {3, 6, 12, 17}, no = 2, withdrawals[] = {2, 5, 11, 16}, seeFriends = 14;
    const auto isOneOf = [=](const auto& sorts) { return std::ranges::count(sorts, tSort) > 0; };
    const bool answersOther = isOneOf(answers);
    // Others make the player say no, as often as they like: it must not keep him from anything.
    const int lock = answersOther && tObjectServerIndex == no ? 0 : P;
    return Send({.name = "T_COMMUNITY",
                 .id = 38,
                 .answer = 65,
                 .about = tSort,
                 .refusesWhile = lock,
                 .sets = lock,
                 .showsWait = !answersOther, // whose question has closed
                 .waits = tSort == seeFriends || isOneOf(withdrawals) ? Waits::Newest : Waits::No},
                tSort, tObjectServerIndex, tObjectUniqueNumber);
}
