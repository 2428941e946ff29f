#pragma once

#include <cstdint>
#include <string>

/// Whether a character can be called so.
namespace UtilitySetting {

// Both tell the player why not.
bool CheckNickName(const std::string& checkName);

} // namespace UtilitySetting
