#pragma once

#include <cstdint>

/// How an account signs in.
enum class E_LOGIN_TYPE : int32_t {
    E_EDITOR = 0, // id and password
    E_GOOGLE = 1,
    E_GUEST = 2,
    E_APPLE = 3,
    E_FACEBOOK = 4,
};
