#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// What the Apple account service states of a player.
struct JWTApple {
    std::string iss, aud;
    int32_t exp = 0, iat = 0;
    std::string sub, c_hash, email, email_verified;
    int32_t auth_time = 0;

    /// From the payload's JSON text; nothing when it is none.
    static std::optional<JWTApple> Read(std::string_view json);
};
