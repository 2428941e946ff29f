#pragma once

#include <cstdint>

/// What the server has happen in the hall of the sixth raid.
enum class E6thRaidAction : int32_t {
    NONE,
    OPEN_WAIT_ROOM,
    CLOSE_WAIT_ROOM,
    BOSS_WELCOME_01,
    BOSS_SUMMON_01,
    SHOW_AUCTION_01,
    BOSS_ANGRY_02,
    BOSS_SUMMON_02,
    SHOW_AUCTION_02,
    BOSS_ANGRY_03,
    BOSS_SUMMON_03,
    BOSS_ANGRY_04,
    NECKLACE_SUCCESS,
    NECKLACE_FAIL_01,
    OPEN_PRISION_DOOR_01,
    OPEN_PRISION_DOOR_02,
    OPEN_PRISION_DOOR_03,
    CLOSE_ALL_PRISION_DOOR,
    BOSS_LOCK_SKILL,
    PAIN_STONE_MESSAGE,
    BLOOD_FLOWER_MESSAGE,
    BLOOD_POND_MESSAGE,
};
