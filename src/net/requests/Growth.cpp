#include "net/Request.h"

int32_t S02_NETWORK_OBJECT::T_USE_STAT_POINT(int32_t tStatPoint_1, int32_t tStatPoint_2, int32_t tStatPoint_3,
                                             int32_t tStatPoint_4) {
    return Send(
        {.name = "T_USE_STAT_POINT", .id = 12, .answer = 28, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tStatPoint_1, tStatPoint_2, tStatPoint_3, tStatPoint_4);
}

int32_t S02_NETWORK_OBJECT::T_USE_SKILL_POINT(int32_t tSkillPoint, int32_t tSkillNumber) {
    return Send({.name = "T_USE_SKILL_POINT",
                 .id = 13,
                 .answer = 30,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .repeats = true},
                tSkillPoint, tSkillNumber);
}

int32_t S02_NETWORK_OBJECT::T_AUTO_RECOVERY_RATIO(int32_t tAutoRecoveryLifeRatio, int32_t tAutoRecoveryManaRatio) {
    return Send(
        {.name = "T_AUTO_RECOVERY_RATIO", .id = 15, .answer = 33, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tAutoRecoveryLifeRatio, tAutoRecoveryManaRatio);
}

int32_t S02_NETWORK_OBJECT::T_USE_ITEM_HOTKEY(int32_t tItemHotkeySort) {
    return Send(
        {.name = "T_USE_ITEM_HOTKEY", .id = 16, .answer = 38, .refusesWhile = P | I, .sets = I, .repeats = true},
        tItemHotkeySort);
}

int32_t S02_NETWORK_OBJECT::T_SET_ITEM_HOTKEY(int32_t tItemHotkeySort, int32_t tItemIndex, int32_t /*tBulletState*/) {
    return Send(
        {.name = "T_SET_ITEM_HOTKEY", .id = 17, .answer = 39, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tItemHotkeySort, tItemIndex);
}

int32_t S02_NETWORK_OBJECT::T_SET_SKILL_HOTKEY(int32_t tSkillHotkeySort, int32_t tSkillIndex) {
    return Send(
        {.name = "T_SET_SKILL_HOTKEY", .id = 18, .answer = 41, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tSkillHotkeySort, tSkillIndex);
}

int32_t S02_NETWORK_OBJECT::T_SET_COMMUNITY_OPTION_INFO(int32_t tIndex, int32_t tValue) {
    return Send({.name = "T_SET_COMMUNITY_OPTION_INFO",
                 .id = 19,
                 .answer = 43,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .waits = Waits::NewestOfEach},
                tIndex, tValue);
}

int32_t S02_NETWORK_OBJECT::T_SET_AUTO_HUNT_INFO(int32_t tIndex, int32_t tValue) {
    return Send({.name = "T_SET_AUTO_HUNT_INFO",
                 .id = 20,
                 .answer = 44,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .waits = Waits::NewestOfEach},
                tIndex, tValue);
}

int32_t S02_NETWORK_OBJECT::T_COSTUME_VIEW_STATE(int32_t tState) {
    return Send({.name = "T_COSTUME_VIEW_STATE", .id = 84, .answer = 138, .refusesWhile = P | I, .sets = I}, tState);
}

int32_t S02_NETWORK_OBJECT::T_CAPE_VIEW_STATE(int32_t tState) {
    return Send({.name = "T_CAPE_VIEW_STATE", .id = 86, .answer = 144, .refusesWhile = P | I, .sets = I}, tState);
}
