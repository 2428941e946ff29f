#pragma once

#include <cstdint>
#include <string>

/// Names of characters.
namespace UtilitySetting {

/// 0 too short, 1 too long, 2 right. Korean letters count twice, as they do on the server.
int32_t GetNameLength(const std::string& nickName);
bool CheckContainHangul(const std::string& id);  // or letters of other scripts without capitals
bool CheckSpecialText(const std::string& txt);   // a character that no name may have
bool CheckOnlyEngNum(const std::string& letter); // at least one English letter or digit
/// The text that says why no character can have this name; 0 when one can.
int32_t FaultOfName(const std::string& name);
bool CheckCanRename();

} // namespace UtilitySetting
