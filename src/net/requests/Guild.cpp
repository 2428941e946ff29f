#include "net/Request.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_GUILD_CREATE(std::string_view tGuildName, int32_t tMarkSort, int32_t tMarkColor) {
    return Send({.name = "T_GUILD_CREATE", .id = 54, .answer = 93, .refusesWhile = P, .sets = P}, Put(tGuildName, 21),
                tMarkSort, tMarkColor);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SEARCH(std::string_view tGuildName, int32_t tSort, int32_t tRank) {
    return Send({.name = "T_GUILD_SEARCH", .id = 55, .answer = 94, .refusesWhile = P, .sets = P, .repeats = true},
                Put(tGuildName, 21), tSort, tRank);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_PERMIT", .id = 56, .answer = 95, .refusesWhile = P, .sets = P}, Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT_CANCEL() {
    return Send({.name = "T_GUILD_PERMIT_CANCEL", .id = 57, .answer = 96, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_PERMIT_ANSWER(std::string_view tAvatarName, int32_t tAnswer) {
    return Send({.name = "T_GUILD_PERMIT_ANSWER", .id = 58, .answer = 97, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21), tAnswer);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_LEAVE() {
    return Send({.name = "T_GUILD_LEAVE", .id = 59, .answer = 98, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_BANISH(std::string_view tAvatarName) {
    return Send({.name = "T_GUILD_BANISH", .id = 60, .answer = 99, .refusesWhile = P, .sets = P}, Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_EXPAND(int32_t tWorkSort) {
    return Send({.name = "T_GUILD_EXPAND", .id = 61, .answer = 100, .refusesWhile = P, .sets = P}, tWorkSort);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER() {
    return Send(
        {.name = "T_GUILD_MEMBER", .id = 62, .answer = 101, .refusesWhile = P, .sets = P, .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_ASK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_ASK", .id = 63, .answer = 103, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_CANCEL(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_CANCEL", .id = 64, .answer = 104, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_ANSWER(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_ANSWER", .id = 65, .answer = 105, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_WAR_YIELD(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_WAR_YIELD", .id = 66, .answer = 106, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SAFE_MONEY(int32_t tWorkSort, int32_t tWorkValue, int32_t tCastleNumber) {
    return Send({.name = "T_GUILD_SAFE_MONEY", .id = 67, .answer = 107, .refusesWhile = P, .sets = P}, tWorkSort,
                tWorkValue, tCastleNumber);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_NOTICE(std::string_view tNotice) {
    return Send({.name = "T_GUILD_NOTICE", .id = 68, .answer = 108, .refusesWhile = P, .sets = P}, Put(tNotice, 241));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_ROLE(std::string_view tAvatarName, int32_t tRole) {
    return Send({.name = "T_GUILD_MEMBER_ROLE", .id = 69, .answer = 109, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21), tRole);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_POWER(std::string_view tAvatarName, int32_t tPowerInfoValue_01,
                                                 int32_t tPowerInfoValue_02, int32_t tPowerInfoValue_03,
                                                 int32_t tPowerInfoValue_04, int32_t tPowerInfoValue_05,
                                                 int32_t tPowerInfoValue_06, int32_t tPowerInfoValue_07,
                                                 int32_t tPowerInfoValue_08, int32_t tPowerInfoValue_09,
                                                 int32_t tPowerInfoValue_10) {
    return Send({.name = "T_GUILD_MEMBER_POWER", .id = 70, .answer = 110, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21), tPowerInfoValue_01, tPowerInfoValue_02, tPowerInfoValue_03, tPowerInfoValue_04,
                tPowerInfoValue_05, tPowerInfoValue_06, tPowerInfoValue_07, tPowerInfoValue_08, tPowerInfoValue_09,
                tPowerInfoValue_10);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MEMBER_CALLNAME(std::string_view tAvatarName, std::string_view tCallName) {
    return Send({.name = "T_GUILD_MEMBER_CALLNAME", .id = 71, .answer = 111, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21), Put(tCallName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_DELEGATION(std::string_view tAvatarName) {
    return Send({.name = "T_GUILD_DELEGATION", .id = 72, .answer = 112, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_ASK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_ASK", .id = 73, .answer = 113, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_CANCEL(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_CANCEL", .id = 74, .answer = 114, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_ANSWER(std::string_view tGuildName, int32_t tAnswer) {
    return Send({.name = "T_GUILD_ALLIANCE_ANSWER", .id = 75, .answer = 115, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21), tAnswer);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_ALLIANCE_BREAK(std::string_view tGuildName) {
    return Send({.name = "T_GUILD_ALLIANCE_BREAK", .id = 76, .answer = 116, .refusesWhile = P, .sets = P},
                Put(tGuildName, 21));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_SUMMON_ANSWER(int32_t tZoneNumber) {
    return Send(
        {.name = "T_GUILD_SUMMON_ANSWER", .id = 92, .answer = 5, .refusesWhile = P, .sets = P, .waits = Waits::Newest},
        tZoneNumber);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY() {
    return Send(
        {.name = "T_GUILD_INVENTORY", .id = 93, .answer = 156, .refusesWhile = P, .sets = P, .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_FREE() {
    return Send({.name = "T_GUILD_INVENTORY_FREE", .id = 94, .answer = 157, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_EXPAND() {
    return Send({.name = "T_GUILD_INVENTORY_EXPAND", .id = 95, .answer = 158, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_FROM_INVENTORY(int32_t tInventoryInfoIndex, int32_t tDuplication,
                                                             int32_t tGuildInventoryInfoIndex) {
    return Send({.name = "T_GUILD_INVENTORY_FROM_INVENTORY", .id = 96, .answer = 159, .refusesWhile = P | I, .sets = I},
                tInventoryInfoIndex, tDuplication, tGuildInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_INVENTORY_TO_INVENTORY(int32_t tGuildInventoryInfoIndex, int32_t tDuplication,
                                                           int32_t tInventoryInfoIndex) {
    return Send({.name = "T_GUILD_INVENTORY_TO_INVENTORY", .id = 97, .answer = 160, .refusesWhile = P | I, .sets = I},
                tGuildInventoryInfoIndex, tDuplication, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_GUILD_RAID_START() {
    return Send({.name = "T_GUILD_RAID_START", .id = 98, .answer = 161, .refusesWhile = P, .sets = P});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MASTER_CHANGE() {
    return Send({.name = "T_GUILD_MASTER_CHANGE", .id = 99, .refusesWhile = P, .waits = Waits::InTurn});
}

int32_t S02_NETWORK_OBJECT::T_GUILD_NOTICE_UNICODE(std::string_view tNotice) {
    return Send({.name = "T_GUILD_NOTICE_UNICODE", .id = 122, .answer = 191, .refusesWhile = P, .sets = P},
                Put(tNotice, 241));
}

int32_t S02_NETWORK_OBJECT::T_GUILD_MARK_CHANGE(int32_t tMarkSort, int32_t tMarkColor) {
    return Send({.name = "T_GUILD_MARK_CHANGE",
                 .id = 137,
                 .answer = 224,
                 .refusesWhile = P,
                 .sets = P,
                 .reportsFailure = false},
                tMarkSort, tMarkColor);
}
