/*
 * Asks for the state of events, rankings and the guerilla shop, and buys from that shop. Most of
 * these requests both refuse on P and set it, so only one of them is under way at a time and the
 * next depends on the answer to the last. Requests that fetch something use Waits::Newest where
 * they have an answer; the purchase and the effect setting do not. Every request here turns
 * reportsFailure off. Where a method takes isPass, it goes to Send as .passes, and only the
 * purchase uses it for anything else.
 */
#include "net/Request.h"

using wire::Put;

// .refusesOnly repeats the request's own id, here and in the other requests that set it, so the
// two numbers must be changed together.
int32_t S02_NETWORK_OBJECT::T_GET_TRIBE_4_INFO_BY_ONE_USER() {
    return Send({.name = "T_GET_TRIBE_4_INFO_BY_ONE_USER",
                 .id = 124,
                 .answer = 195,
                 .refusesWhile = P,
                 .sets = P,
                 .waits = Waits::Newest,
                 .reportsFailure = false,
                 .refusesOnly = 124});
}

int32_t S02_NETWORK_OBJECT::T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER() {
    return Send({.name = "T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER",
                 .id = 125,
                 .answer = 196,
                 .refusesWhile = P,
                 .sets = P,
                 .waits = Waits::Newest,
                 .reportsFailure = false,
                 .refusesOnly = 125});
}

// Takes no isPass, unlike the other battle royal lists, so .passes keeps its default.
int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_WINNNER_LIST() {
    return Send({.name = "T_BATTLE_ROYAL_WINNNER_LIST",
                 .id = 127,
                 .answer = 206,
                 .refusesWhile = P,
                 .sets = P,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_BUFF_LIST(bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_BUFF_LIST",
                 .id = 128,
                 .answer = 208,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_INFO(bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_INFO",
                 .id = 129,
                 .answer = 212,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

// Names no lock and no answer: it is not held back by other requests, and holds none back itself.
int32_t S02_NETWORK_OBJECT::T_SERVER_TIME() {
    return Send({.name = "T_SERVER_TIME", .id = 130, .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(bool isPass) {
    return Send({.name = "T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST",
                 .id = 132,
                 .answer = 218,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO(bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO",
                 .id = 133,
                 .answer = 219,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

// Has its own id and answer, apart from T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO, but shares P with
// it: asked for one after the other, the second meets the lock of the first.
int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_RANK_RESULT_USER_RANK(bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_RANK_RESULT_USER_RANK",
                 .id = 134,
                 .answer = 220,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_FIXED_TERM_LIST(bool isPass) {
    return Send({.name = "T_FIXED_TERM_LIST",
                 .id = 135,
                 .answer = 221,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

// Sends a choice instead of fetching a list, so it shows the wait and does not use Waits::Newest.
int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(int32_t tIsEffectState, bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW",
                 .id = 136,
                 .answer = 226,
                 .refusesWhile = P,
                 .sets = P,
                 .showsWait = true,
                 .passes = isPass,
                 .reportsFailure = false},
                tIsEffectState);
}

// Answer numbers do not rise with the ids: 138 is answered by 225, while 136 above is answered by
// 226. Look each one up instead of counting on from its neighbour.
int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_RANK_LIST_INFO(bool isPass) {
    return Send({.name = "T_BATTLE_ROYAL_RANK_LIST_INFO",
                 .id = 138,
                 .answer = 225,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

// The answer may be spread over several messages; R_SHOP_GUERILLA_INFO_LIST lowers its wait flag
// only at the last one.
int32_t S02_NETWORK_OBJECT::T_SHOP_GUERILLA_INFO_LIST(bool isPass) {
    return Send({.name = "T_SHOP_GUERILLA_INFO_LIST",
                 .id = 139,
                 .answer = 228,
                 .refusesWhile = P,
                 .sets = P,
                 .passes = isPass,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

// The store type is accepted but not sent; PlatformOfRequest() fills the third field instead. The
// token always takes 9217 bytes: one of 100 bytes is followed by 9117 zeros, one of 9216 still has
// a closing zero, and anything longer than the field is cut. The wait is shown only when isPass is
// false.
int32_t S02_NETWORK_OBJECT::T_GUERILLA_SHOP_BUY(int32_t tSHOP_GUERILLA_SEQNO, int32_t tSHOP_GUERILLA_PRODUCT_INFO_INDEX,
                                                std::string_view tPurchaseToken, bool isPass, int32_t /*tStoreType*/) {
    return Send({.name = "T_GUERILLA_SHOP_BUY",
                 .id = 140,
                 .answer = 229,
                 .refusesWhile = P,
                 .sets = P,
                 .showsWait = !isPass,
                 .passes = isPass,
                 .reportsFailure = false},
                tSHOP_GUERILLA_SEQNO, tSHOP_GUERILLA_PRODUCT_INFO_INDEX, PlatformOfRequest(),
                Put(tPurchaseToken, 9217));
}

// Like T_SERVER_TIME it takes no lock and names no answer, so nothing here stops it from being
// sent twice. The name is cut or filled to 21 bytes.
int32_t S02_NETWORK_OBJECT::T_BATTLE_ROYAL_PARTY_WATCH(std::string_view tAvatarName) {
    return Send({.name = "T_BATTLE_ROYAL_PARTY_WATCH", .id = 142, .reportsFailure = false}, Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GET_TIME_EVENT_INFO_BY_ONE_USER() {
    return Send({.name = "T_GET_TIME_EVENT_INFO_BY_ONE_USER",
                 .id = 148,
                 .answer = 246,
                 .refusesWhile = P,
                 .sets = P,
                 .waits = Waits::Newest,
                 .reportsFailure = false,
                 .refusesOnly = 148});
}

// Shares id 149 and answer 250 with the item request below; the single number sent tells them
// apart, 1 here and 2 there. It refuses on P but sets I, so until the answer comes it holds back
// requests that refuse on I, such as quests and castle actions, and not the lists in this file.
int32_t S02_NETWORK_OBJECT::T_EVENT_TRIBE_BATTLE() {
    return Send({.name = "T_EVENT_TRIBE_BATTLE",
                 .id = 149,
                 .answer = 250,
                 .refusesWhile = P,
                 .sets = I,
                 .waits = Waits::Newest,
                 .reportsFailure = false,
                 .refusesOnly = 149},
                1);
}

// Since .about is not set here or above, answer 250 does not distinguish the two by it. Unlike its
// twin, this one asks for neither Waits::Newest nor .refusesOnly.
int32_t S02_NETWORK_OBJECT::T_EVENT_TRIBE_BATTLE_ITEM_REQUEST() {
    return Send({.name = "T_EVENT_TRIBE_BATTLE_ITEM_REQUEST",
                 .id = 149,
                 .answer = 250,
                 .refusesWhile = P,
                 .sets = I,
                 .reportsFailure = false},
                2);
}
