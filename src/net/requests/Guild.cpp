#include "net/Request.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_GUILD_CREATE(std::string_view tGuildName, int32_t tMarkSort, int32_t tMarkColor) {
    return Send({.name = "T_GUILD_CREATE", .id = 54, .refusesWhile = P, .sets = P}, Put(tGuildName, 21), tMarkSort,
                tMarkColor);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SEARCH(std::string_view tGuildName, int32_t tSort, int32_t tRank) {
    return Send({.name = "T_GUILD_SEARCH", .id = 55, .refusesWhile = P, .sets = P}, Put(tGuildName, 21), tSort, tRank);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_PERMIT", .id = 56, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT_CANCEL() {
    return Send({.name = "T_GUILD_PERMIT_CANCEL", .id = 57, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT_ANSWER(std::string_view tAvatarName, int32_t tAnswer) {
    return Send({.name = "T_GUILD_PERMIT_ANSWER", .id = 58, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21),
                tAnswer);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_LEAVE() {
    return Send({.name = "T_GUILD_LEAVE", .id = 59, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_BANISH(std::string_view tAvatarName) {
    return Send({.name = "T_GUILD_BANISH", .id = 60, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_EXPAND(int32_t tWorkSort) {
    return Send({.name = "T_GUILD_EXPAND", .id = 61, .refusesWhile = P, .sets = P}, tWorkSort);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER() {
    return Send({.name = "T_GUILD_MEMBER", .id = 62, .refusesWhile = P, .sets = P, .mayWait = true});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_ASK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_ASK", .id = 63, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_CANCEL(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_CANCEL", .id = 64, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_ANSWER(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_ANSWER", .id = 65, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_YIELD(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_YIELD", .id = 66, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SAFE_MONEY(int32_t tWorkSort, int32_t tWorkValue, int32_t tCastleNumber) {
    return Send({.name = "T_GUILD_SAFE_MONEY", .id = 67, .refusesWhile = P, .sets = P}, tWorkSort, tWorkValue,
                tCastleNumber);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_NOTICE(std::string_view tNotice) {
    return Send({.name = "T_GUILD_NOTICE", .id = 68, .refusesWhile = P, .sets = P}, Put(tNotice, 241));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_ROLE(std::string_view tAvatarName, int32_t tRole) {
    return Send({.name = "T_GUILD_MEMBER_ROLE", .id = 69, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21), tRole);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_POWER(std::string_view tAvatarName, int32_t tPowerInfoValue_01,
                                                 int32_t tPowerInfoValue_02, int32_t tPowerInfoValue_03,
                                                 int32_t tPowerInfoValue_04, int32_t tPowerInfoValue_05,
                                                 int32_t tPowerInfoValue_06, int32_t tPowerInfoValue_07,
                                                 int32_t tPowerInfoValue_08, int32_t tPowerInfoValue_09,
                                                 int32_t tPowerInfoValue_10) {
    return Send({.name = "T_GUILD_MEMBER_POWER", .id = 70, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21),
                tPowerInfoValue_01, tPowerInfoValue_02, tPowerInfoValue_03, tPowerInfoValue_04, tPowerInfoValue_05,
                tPowerInfoValue_06, tPowerInfoValue_07, tPowerInfoValue_08, tPowerInfoValue_09, tPowerInfoValue_10);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_CALLNAME(std::string_view tAvatarName, std::string_view tCallName) {
    return Send({.name = "T_GUILD_MEMBER_CALLNAME", .id = 71, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21),
                Put(tCallName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_DELEGATION(std::string_view tAvatarName) {
    return Send({.name = "T_GUILD_DELEGATION", .id = 72, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_ASK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_ASK", .id = 73, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_CANCEL(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_CANCEL", .id = 74, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_ANSWER(std::string_view tGuildName, int32_t tAnswer) {
    return Send({.name = "T_GUILD_ALLIANCE_ANSWER", .id = 75, .refusesWhile = P, .sets = P}, Put(tGuildName, 21),
                tAnswer);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_BREAK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_BREAK", .id = 76, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SUMMON_ANSWER(int32_t tZoneNumber) {
    return Send({.name = "T_GUILD_SUMMON_ANSWER", .id = 92, .refusesWhile = P, .sets = P}, tZoneNumber);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY() {
    return Send({.name = "T_GUILD_INVENTORY", .id = 93, .refusesWhile = P, .sets = P, .mayWait = true});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_FREE() {
    return Send({.name = "T_GUILD_INVENTORY_FREE", .id = 94, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_EXPAND() {
    return Send({.name = "T_GUILD_INVENTORY_EXPAND", .id = 95, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_FROM_INVENTORY(int32_t tInventoryInfoIndex, int32_t tDuplication,
                                                             int32_t tGuildInventoryInfoIndex) {
    return Send({.name = "T_GUILD_INVENTORY_FROM_INVENTORY", .id = 96, .refusesWhile = P | I, .sets = I},
                tInventoryInfoIndex, tDuplication, tGuildInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_TO_INVENTORY(int32_t tGuildInventoryInfoIndex, int32_t tDuplication,
                                                           int32_t tInventoryInfoIndex) {
    return Send({.name = "T_GUILD_INVENTORY_TO_INVENTORY", .id = 97, .refusesWhile = P | I, .sets = I},
                tGuildInventoryInfoIndex, tDuplication, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_RAID_START() {
    return Send({.name = "T_GUILD_RAID_START", .id = 98, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MASTER_CHANGE() {
    return Send({.name = "T_GUILD_MASTER_CHANGE", .id = 99, .refusesWhile = P, .mayWait = true});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_NOTICE_UNICODE(std::string_view tNotice) {
    return Send({.name = "T_GUILD_NOTICE_UNICODE", .id = 122, .refusesWhile = P, .sets = P}, Put(tNotice, 241));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MARK_CHANGE(int32_t tMarkSort, int32_t tMarkColor) {
    return Send({.name = "T_GUILD_MARK_CHANGE", .id = 137, .refusesWhile = P, .sets = P, .reportsFailure = false},
                tMarkSort, tMarkColor);
}
