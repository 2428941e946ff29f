#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct G_AVATAR_INFO;

/// Names of characters.
namespace UtilitySetting {

constexpr size_t NameField = 21; // bytes in a request

/// As the server keeps it: no text of fixed width that it sends can hold Korean letters.
std::string InLatinLetters(const std::string& name);
/// The text that says which letters servers keep; 0 when the name has no others. The same for guilds and call names.
int32_t FaultOfLetters(const std::string& name);
/// For the server, which would cut it. Some letters take more room than others. The same for guilds and call names.
bool IsNameTooLong(const std::string& name);
/// 0 too short, 1 too long, 2 right. Korean letters count twice, as they do on the server.
int32_t GetNameLength(const std::string& nickName);
bool CheckContainHangul(const std::string& id);  // or letters of other scripts without capitals
bool CheckSpecialText(const std::string& txt);   // a character that no name may have
bool CheckOnlyEngNum(const std::string& letter); // at least one English letter or digit
/// The text that says why no character can have this name; 0 when one can.
int32_t FaultOfName(const std::string& name);

/// What still ties a character to others: the texts that say so.
struct Ties {
    int32_t friends, party, guild, application;
};
/// The texts for all ties that hold the character.
std::vector<int32_t> TiesOf(const G_AVATAR_INFO& character, const Ties& texts);
/// The first of them; 0 for none.
int32_t TieOf(const G_AVATAR_INFO& character, const Ties& texts);
/// Whether the current character is free to take another name. Tells the player all that keeps it from that, these
/// obstacles as well.
bool CheckCanRename(std::vector<int32_t> obstacles = {});

} // namespace UtilitySetting
