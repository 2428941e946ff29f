#include "net/Request.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_PARTY_CREATE(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule) {
    return Send({.name = "T_PARTY_CREATE", .id = 39, .refusesWhile = P, .sets = P, .showsWait = true}, tMemberNum,
                tItemRule, tSerachRule);
}

int32_t S02_NETWORK_OBJECT::T_PARTY_OPTION(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule) {
    return Send({.name = "T_PARTY_OPTION", .id = 40, .refusesWhile = P, .sets = P, .showsWait = true}, tMemberNum,
                tItemRule, tSerachRule);
}

int32_t S02_NETWORK_OBJECT::T_PARTY_GATHER() {
    return Send({.name = "T_PARTY_GATHER", .id = 41, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SEARCH() {
    return Send({.name = "T_PARTY_SEARCH", .id = 42, .refusesWhile = P, .sets = P, .showsWait = true, .mayWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_ENTER(std::string_view tPartyName) {
    return Send({.name = "T_PARTY_ENTER", .id = 43, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tPartyName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_INSERT() {
    return Send({.name = "T_PARTY_INSERT", .id = 44, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_MEMBER() {
    return Send({.name = "T_PARTY_MEMBER", .id = 45, .refusesWhile = P, .mayWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_LEAVE() {
    return Send({.name = "T_PARTY_LEAVE", .id = 46, .refusesWhile = P, .sets = P, .showsWait = true});
}

int32_t S02_NETWORK_OBJECT::T_PARTY_BANISH(std::string_view tAvatarName) {
    return Send({.name = "T_PARTY_BANISH", .id = 47, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SUMMON(std::string_view tAvatarName) {
    return Send({.name = "T_PARTY_SUMMON", .id = 48, .refusesWhile = P, .sets = P, .showsWait = true},
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_PARTY_SUMMON_ANSWER(int32_t tZoneNumber) {
    return Send({.name = "T_PARTY_SUMMON_ANSWER", .id = 49, .refusesWhile = P, .sets = P, .showsWait = true},
                tZoneNumber);
}
