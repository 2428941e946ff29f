#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/Device.h"
#include "net/Request.h"

using namespace engine;
using wire::Put;

int32_t PlatformOfRequest() {
    const Platform platform = DevicePlatform();
    return platform == Platform::Iphone ? 3 : platform == Platform::Android ? 4 : 0;
}

int32_t S02_NETWORK_OBJECT::T_LOAD(int32_t tVersionValue, E_LOGIN_TYPE tLoginType, std::string_view tI_ID,
                                   std::string_view tGOOGLE_IDENTIFIER, std::string_view tPassword) {
    return Send({.name = "T_LOAD", .id = 1, .answer = 2, .refusesWhile = P, .sets = P}, tVersionValue, tLoginType,
                Put(tI_ID, 101), Put(tGOOGLE_IDENTIFIER, 101), Put(tPassword, 101), PlatformOfRequest());
}

int32_t S02_NETWORK_OBJECT::T_CREATE_AVATAR(int32_t tSlotNumber, std::string_view tAvatarName, int32_t tTribe,
                                            int32_t tGender, int32_t tHead, int32_t tFace, int32_t tWeapon,
                                            int32_t tNaingInTribe) {
    return Send({.name = "T_CREATE_AVATAR", .id = 3, .answer = 3, .refusesWhile = P, .sets = P}, tSlotNumber,
                Put(tAvatarName, 21), tTribe, tGender, tHead, tFace, tWeapon, tNaingInTribe);
}

int32_t S02_NETWORK_OBJECT::T_DELETE_AVATAR(int32_t tSlotNumber, int32_t tInnerServerNumber) {
    return Send({.name = "T_DELETE_AVATAR", .id = 4, .answer = 4, .refusesWhile = P, .sets = P}, tSlotNumber,
                tInnerServerNumber);
}

int32_t S02_NETWORK_OBJECT::T_ZONE_1(int32_t tSlotNumber, int32_t tZoneNumber, int32_t tNPCCommand) {
    const int32_t sent =
        Send({.name = "T_ZONE_1", .id = 5, .answer = 5, .refusesWhile = P, .sets = P, .waits = Waits::Newest},
             tSlotNumber, tZoneNumber, tNPCCommand);
    if (sent)
        Global().IsChangeZoneNumber = false;
    return sent;
}

int32_t S02_NETWORK_OBJECT::T_ZONE_2(std::string_view tG_ID) {
    return Send({.name = "T_ZONE_2", .id = 6, .answer = 6, .refusesWhile = P, .sets = P}, Put(tG_ID, 101));
}

int32_t S02_NETWORK_OBJECT::T_CHANGE_NAME(int32_t tSlotNumber, std::string_view tAvatarName, int32_t tItemIndex) {
    return Send({.name = "T_CHANGE_NAME", .id = 6, .answer = 140, .refusesWhile = P, .sets = P}, tSlotNumber,
                Put(tAvatarName, 21), tItemIndex);
}

int32_t S02_NETWORK_OBJECT::T_LEVEL_EVENT_STATE(int32_t tSlotNumber) {
    return Send({.name = "T_LEVEL_EVENT_STATE", .id = 7, .answer = 152, .refusesWhile = P, .sets = P}, tSlotNumber);
}

int32_t S02_NETWORK_OBJECT::T_CHANGE_LOOK(int32_t tSlotNumber, int32_t tGender, int32_t tHead, int32_t tFace,
                                          int32_t tItemIndex) {
    return Send({.name = "T_CHANGE_LOOK", .id = 8, .answer = 162, .refusesWhile = P, .sets = P}, tSlotNumber, tGender,
                tHead, tFace, tItemIndex);
}

int32_t S02_NETWORK_OBJECT::T_TRIBE_CHANGE(int32_t tAvatarSlotIndex, int32_t tSelectTribe) {
    return Send(
        {.name = "T_TRIBE_CHANGE", .id = 11, .answer = 244, .refusesWhile = P, .sets = P, .reportsFailure = false},
        tAvatarSlotIndex, tSelectTribe);
}

int32_t S02_NETWORK_OBJECT::T_LOGIN_SERVER_TIME() {
    return Send({.name = "T_LOGIN_SERVER_TIME", .id = 12, .answer = 247, .sets = P, .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER() {
    return Send({.name = "T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER",
                 .id = 13,
                 .answer = 246,
                 .refusesWhile = P,
                 .sets = P,
                 .waits = Waits::Newest,
                 .reportsFailure = false});
}

int32_t S02_NETWORK_OBJECT::T_RESTORE_ACCOUNT(std::string_view mID) {
    return Send(
        {.name = "T_RESTORE_ACCOUNT", .id = 14, .answer = 252, .refusesWhile = P, .sets = P, .reportsFailure = false},
        Put(mID, 101));
}

int32_t S02_NETWORK_OBJECT::T_UNSIGN_ACCOUNT(std::string_view mID) {
    return Send(
        {.name = "T_UNSIGN_ACCOUNT", .id = 150, .answer = 251, .refusesWhile = P, .sets = I, .reportsFailure = false},
        Put(mID, 101));
}
