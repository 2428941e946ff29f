/*
 * Judges whether a name can be given to a character, and lists what ties a character to others.
 * FaultOfName runs the single checks in a fixed order and returns the text of the first that
 * fails. Two of them work on the name as AsKept renders it: Korean syllables spelled in Latin
 * letters, then the whole converted to code page 950. TiesOf gathers the texts for the ties found,
 * and TieOf takes the first.
 */
#include "rules/CharacterNames.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Encoding.h"
#include "records/G_AVATAR_INFO.h"

#include <algorithm>
#include <cctype>

using namespace engine;

std::string UtilitySetting::InLatinLetters(const std::string& name) {
    // The three tables follow the order in which Unicode composes syllables: 19 starts, 21 vowels,
    // 28 ends. Their order and their empty entries, for a silent start or no end, must stay as
    // they are.
    static constexpr const char* starts[] = {"g",  "kk", "n", "d",  "tt", "r", "m", "b", "pp", "s",
                                             "ss", "",   "j", "jj", "ch", "k", "t", "p", "h"};
    static constexpr const char* vowels[] = {"a",  "ae", "ya", "yae", "eo", "e",  "yeo", "ye", "o",  "wa", "wae",
                                             "oe", "yo", "u",  "wo",  "we", "wi", "yu",  "eu", "ui", "i"};
    static constexpr const char* ends[] = {"",  "k", "k", "k", "n", "n", "n", "t",  "l", "k", "m", "l", "l", "l",
                                           "p", "l", "m", "p", "p", "t", "t", "ng", "t", "t", "k", "t", "p", "t"};
    std::string latin;
    for (const char32_t letter : Codepoints(name)) {
        const bool korean = letter >= U'가' && letter <= U'힣', first = latin.empty();
        // A syllable's place is start * 588 + vowel * 28 + end, where 588 is 21 * 28. For 한 it is
        // 10588: start 18, vowel 0, end 4, so "h", "a", "n", and "Han" at the beginning of a name.
        const size_t place = korean ? letter - U'가' : 0;
        latin += korean ? std::string(starts[place / 588]) + vowels[place / 28 % 21] + ends[place % 28]
                        : FromCodepoints({&letter, 1});
        if (korean && first)
            latin[0] = char(std::toupper(latin[0]));
    }
    return latin;
}

static std::string AsKept(const std::string& name) {
    return ToCodePage950(UtilitySetting::InLatinLetters(name));
}

int32_t UtilitySetting::FaultOfLetters(const std::string& name) {
    // A question mark is taken as the sign of a letter lost in conversion, so one typed by the
    // player is found too. FaultOfName therefore checks for special characters first, which gives
    // that case its own text.
    return AsKept(name).find('?') == name.npos ? 0 : 990600_text;
}

bool UtilitySetting::IsNameTooLong(const std::string& name) {
    constexpr int32_t longest = 12;
    // The three limits are separate. Six times 쌍 has a EucKrLength of 12, which passes, but
    // becomes "ssang" six times, 30 bytes, which does not. The converted name must stay below
    // NameField, so 20 bytes is the most.
    return EucKrLength(name) > longest || name.size() > NameField || AsKept(name).size() >= NameField;
}

int32_t UtilitySetting::GetNameLength(const std::string& nickName) {
    const int32_t length = EucKrLength(nickName);
    // One Korean syllable is enough, as it counts 2; names without such letters need 3. An empty
    // name is too short.
    if (length < (CheckContainHangul(nickName) ? 2 : 3))
        return 0;
    return length > 12 ? 1 : 2;
}

bool UtilitySetting::CheckContainHangul(const std::string& id) {
    return std::ranges::any_of(Codepoints(id), IsOtherLetter);
}

bool UtilitySetting::CheckSpecialText(const std::string& txt) {
    constexpr std::string_view wideBlank = "\u3000";
    // The wide blank takes several bytes, so it is sought as a whole. Among the single characters,
    // each of its bytes would match inside other letters.
    return txt.find_first_of("~!@#$%^&*()[]=+|\\/:;?\"<>' ") != txt.npos || txt.find(wideBlank) != txt.npos;
}

bool UtilitySetting::CheckOnlyEngNum(const std::string& letter) {
    return std::ranges::any_of(
        letter, [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); });
}

int32_t UtilitySetting::FaultOfName(const std::string& name) {
    const int32_t length = GetNameLength(name);
    if (length == 0)
        return 100109_text;
    // Also covers the result 1 of GetNameLength, since IsNameTooLong has the same limit of 12.
    if (IsNameTooLong(name))
        return 100110_text;
    if (CheckSpecialText(name))
        return 100108_text;
    if (const int32_t fault = FaultOfLetters(name))
        return fault;
    return Data().CheckBadLANGUAGE(name) ? 100091_text : 0;
}

std::vector<int32_t> UtilitySetting::TiesOf(const G_AVATAR_INFO& character, const Ties& texts) {
    const auto isNamed = [](const std::string& name) { return !name.empty(); };
    // The order of the tests is the order of the texts, and so decides which one TieOf reports.
    std::vector<int32_t> ties;
    if (std::ranges::any_of(character.mFriendInfo, isNamed))
        ties.push_back(texts.friends);
    if (isNamed(character.mPartyName))
        ties.push_back(texts.party);
    if (isNamed(character.mGuildName))
        ties.push_back(texts.guild);
    if (isNamed(character.mGuildNameForPermit))
        ties.push_back(texts.application);
    return ties;
}

int32_t UtilitySetting::TieOf(const G_AVATAR_INFO& character, const Ties& texts) {
    const std::vector<int32_t> ties = TiesOf(character, texts);
    return ties.empty() ? 0 : ties[0];
}
