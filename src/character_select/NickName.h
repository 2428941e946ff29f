#pragma once

#include <cstdint>
#include <string>

/// Whether a character can be called so.
namespace UtilitySetting {

/// Tells the player why not.
bool CheckNickName(const std::string& checkName);

} // namespace UtilitySetting
