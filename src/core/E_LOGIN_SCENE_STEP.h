#pragma once

#include <cstdint>

/// What the player comes back to the login scene for.
enum class E_LOGIN_SCENE_STEP : int32_t {
    E_NONE = -1,
    E_SERVER_SELECT = 0,
    E_CHARACTER_SELECT = 1,
    E_NICKNAME_CHANGE = 2,
    E_LOOK_CHANGE = 3,
    E_TRIBE_CHANGE = 4,
};
