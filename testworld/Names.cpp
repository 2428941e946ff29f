#include "testworld/Names.h"

#include "engine/base/Encoding.h"

#include <cctype>

std::string testworld::InLatinLetters(const std::string& name) {
    static constexpr const char* starts[] = {"g",  "kk", "n", "d",  "tt", "r", "m", "b", "pp", "s",
                                             "ss", "",   "j", "jj", "ch", "k", "t", "p", "h"};
    static constexpr const char* vowels[] = {"a",  "ae", "ya", "yae", "eo", "e",  "yeo", "ye", "o",  "wa", "wae",
                                             "oe", "yo", "u",  "wo",  "we", "wi", "yu",  "eu", "ui", "i"};
    static constexpr const char* ends[] = {"",  "k", "k", "k", "n", "n", "n", "t",  "l", "k", "m", "l", "l", "l",
                                           "p", "l", "m", "p", "p", "t", "t", "ng", "t", "t", "k", "t", "p", "t"};
    constexpr size_t longest = 20;
    std::string latin;
    for (const char32_t letter : engine::Codepoints(name)) {
        const bool korean = letter >= U'가' && letter <= U'힣', first = latin.empty();
        const size_t place = korean ? letter - U'가' : 0;
        latin += korean          ? std::string(starts[place / 588]) + vowels[place / 28 % 21] + ends[place % 28]
                 : letter < 0x80 ? std::string(1, char(letter))
                                 : "?";
        if (korean && first)
            latin[0] = char(std::toupper(latin[0]));
    }
    return latin.substr(0, longest);
}
