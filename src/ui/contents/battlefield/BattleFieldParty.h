#pragma once

#include <cstdint>
#include <string>

/// The own character among the others of a battle field.
namespace UtilitySetting {

bool IsPartyMember(const std::string& nickName);
bool IsPartyChatMember(const std::string& nickName); // and has not left
bool BattleFieledNotUseLifePotion();

} // namespace UtilitySetting
