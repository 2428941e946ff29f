#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// The languages that the client speaks, and the choice among them. A language has a code, the number by
/// which phones know it, and the ending of its files.
class VDLocalization {
public:
    static constexpr int32_t DEF_LANG_IDX = 0;

    /// Texts from the table that comes with the program.
    static void Initialize();
    /// Texts from the downloaded table, once there is one.
    static void RESetup();

    /// What is not supported counts as the first language, Korean.
    static std::string LangIDToExt(int32_t code);
    static int32_t LangExtToID(std::string_view suffix);
    static int32_t LangExtToID(int32_t code);
    static bool IsSupportLanguage(int32_t code);
};
