#include "net/Request.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_PARTY_CREATE(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule) {
    return Send({.name = "T_PARTY_CREATE", .id = 39, .answer = 72, .refusesWhile = P, .sets = P, .showsWait = true},
                tMemberNum, tItemRule, tSerachRule);
}

int32_t S02_NETWORK_OBJECT::T_PARTY_OPTION(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule) {
    return Send({.name = "T_PARTY_OPTION", .id = 40, .answer = 73, .refusesWhile = P, .sets = P, .showsWait = true},
                tMemberNum, tItemRule, tSerachRule);
}

int32_t S02_NETWORK_OBJECT::T_PARTY_GATHER() {
    return Send({.name = "T_PARTY_GATHER", .id = 41, .answer = 74, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SEARCH() {
    return Send({.name = "T_PARTY_SEARCH",
                 .id = 42,
                 .answer = 75,
                 .refusesWhile = P,
                 .sets = P,
                 .showsWait = true,
                 .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_ENTER(std::string_view tPartyName) {
    return Send({.name = "T_PARTY_ENTER", .id = 43, .answer = 76, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tPartyName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_INSERT() {
    return Send({.name = "T_PARTY_INSERT", .id = 44, .answer = 77, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_MEMBER() {
    return Send({.name = "T_PARTY_MEMBER", .id = 45, .answer = 78, .refusesWhile = P, .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_LEAVE() {
    return Send({.name = "T_PARTY_LEAVE", .id = 46, .answer = 79, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_BANISH(std::string_view tAvatarName) {
    return Send({.name = "T_PARTY_BANISH", .id = 47, .answer = 80, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SUMMON(std::string_view tAvatarName) {
    return Send({.name = "T_PARTY_SUMMON", .id = 48, .answer = 81, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SUMMON_ANSWER(int32_t tZoneNumber) {
    return Send({.name = "T_PARTY_SUMMON_ANSWER",
                 .id = 49,
                 .answer = 5,
                 .refusesWhile = P,
                 .sets = P,
                 .showsWait = true,
                 .waits = Waits::Newest},
                tZoneNumber);
}
