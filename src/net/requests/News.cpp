#include "net/Request.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_NEWS(int32_t tSort, int32_t tItemIndex, int32_t tImprove, int32_t tMelt,
                                   int32_t tExperience) {
    // Nothing that a game master obtains is news.
    if (UtilitySetting::GET_CURRENT_AVATAR().mGMState != 0)
        return 0;
    return Send({.name = "T_NEWS", .id = 79, .refusesWhile = P, .waits = Waits::InTurn}, tSort, tItemIndex, tImprove,
                tMelt, tExperience);
}

int32_t S02_NETWORK_OBJECT::T_GET_MAILBOX_INFO(bool isPass) {
    return Send({.name = "T_GET_MAILBOX_INFO",
                 .id = 80,
                 .answer = 128,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .refusesOnly = 81}); // which names a place in the list that is about to come
}

int32_t S02_NETWORK_OBJECT::T_MAILBOX_TO_INVENTORY(int32_t tMailboxInfoIndex, int32_t tInventoryInfoIndex) {
    return Send({.name = "T_MAILBOX_TO_INVENTORY",
                 .id = 81,
                 .answer = 129,
                 .refusesWhile = P | I,
                 .sets = I,
                 .unanswered = TryAgain,
                 .repeats = true},
                tMailboxInfoIndex, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_AUCTION(int32_t tGoldMoneySize) {
    return Send({.name = "T_AUCTION", .id = 82, .answer = 131, .refusesWhile = P, .sets = P}, tGoldMoneySize);
}

int32_t S02_NETWORK_OBJECT::T_DAY_GOLD() {
    return Send({.name = "T_DAY_GOLD", .id = 83, .answer = 134, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_DAY_GOLD_7DAYS() {
    return Send({.name = "T_DAY_GOLD_7DAYS", .id = 111, .answer = 180, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_DEMAND_RANK_INFO() {
    return Send({.name = "T_DEMAND_RANK_INFO",
                 .id = 31,
                 .answer = 57,
                 .refusesWhile = P | I,
                 .sets = I,
                 .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_LINK(int32_t tLoginType, std::string_view tLinkID, std::string_view tGOOGLE_IDENTIFIER) {
    return Send({.name = "T_LINK", .id = 112, .answer = 181, .refusesWhile = P, .sets = P, .showsWait = true},
                tLoginType, Put(tLinkID, 101), Put(tGOOGLE_IDENTIFIER, 101));
}
