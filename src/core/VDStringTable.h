#pragma once

#include "engine/base/Text.h"

#include <cstdint>
#include <string>

namespace engine {
class TextAsset;
}

/// Every text that the player reads, by number, in the chosen language.
class VDStringTable {
public:
    /// Never fails: a number without a text gives itself with a mark, so that it shows on the screen.
    static std::string Get(int32_t id);
    /// With the text's places {0}, {1} ... filled.
    template <class... Values>
    requires(sizeof...(Values) > 0) static std::string Get(int32_t id, const Values&... values) {
        return engine::Format(Get(id), values...);
    }
    /// With the current character's name in every place [UserName].
    static std::string GetNicknameReplaceString(int32_t id);
    /// The number of a text that reads exactly so; 0 when there is none.
    static int32_t GetKey(std::string_view text);

    /// Numbers below 1 are ignored.
    static void Set(int32_t id, std::string text);

    // Each empties the table first. A language without a file falls back to English as a whole.

    /// Reads the table that comes with the program.
    static void Init();
    /// Reads the downloaded table.
    static void RESetup();

    /// Adds the texts of one file: a header line, then lines of number, comma and text. A later line with
    /// the same number holds.
    static void Load(const engine::TextAsset& table);
};

/// The number of a text that does not stand in the call that shows it but in a table or a variable:
/// 10221_text. Whoever looks for all texts that the game shows finds it so.
consteval int32_t operator""_text(unsigned long long id) {
    return int32_t(id);
}
