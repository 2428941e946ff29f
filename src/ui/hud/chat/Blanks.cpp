/*
 * Goes through a text by code points and builds a new one, in which a run of blank letters between
 * two words becomes a single plain space.
 */
#include "ui/hud/chat/Blanks.h"

#include "engine/base/Encoding.h"

namespace {

/// Letters that show as nothing, wide or not.
bool IsBlank(char32_t letter) {
    // First and last letter of each range, both included. The first range takes in tabs and line
    // breaks along with the space.
    static constexpr std::pair<char32_t, char32_t> blanks[] = {
        {0, 0x20},        {0x7F, 0xA0},     {0xAD, 0xAD},     {0x115F, 0x1160},  {0x1680, 0x1680}, {0x180B, 0x180F},
        {0x2000, 0x200F}, {0x2028, 0x202F}, {0x205F, 0x206F}, {0x2800, 0x2800},  {0x3000, 0x3000}, {0x3164, 0x3164},
        {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xE0000, 0xE0FFF}};
    return std::ranges::any_of(blanks,
                               [&](const auto& range) { return letter >= range.first && letter <= range.second; });
}

} // namespace

std::string CollapseBlanks(std::string_view text) {
    std::u32string words;
    bool between = false;
    for (const char32_t letter : engine::Codepoints(text)) {
        if (!IsBlank(letter)) {
            // A run is only noted at first and written before the next word, so it disappears at
            // either end. Two blanks, a, three blanks, b and a last blank give a, one space, b.
            if (std::exchange(between, false) && !words.empty())
                words += U' ';
            words += letter;
        } else {
            between = true;
        }
    }
    return engine::FromCodepoints(words);
}
