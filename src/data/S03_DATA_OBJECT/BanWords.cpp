/*
 * Finds the banned words of a table in a text, or swaps them for their replacements, after turning
 * the text to lower case.
 */
#include "data/BANWORDS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"

void S03_DATA_OBJECT::LOAD_BADLANGUAGE_FROM_CSV() {
    Load(mBADLANGUAGE, {.name = "STRING_BANWORDS_INFO", .width = 4});
}

bool S03_DATA_OBJECT::CheckBadLANGUAGE(std::string_view str) const {
    return std::any_of(mBADLANGUAGE.begin(), mBADLANGUAGE.end(), [&](const BANWORDS_DATA& word) {
        // An empty word is found in any text, so without this test one blank cell would mark
        // everything as bad.
        return !word.mBadWords.empty() && str.find(word.mBadWords) != str.npos;
    });
}

bool S03_DATA_OBJECT::IsBadLANGUAGE(std::string_view str) const {
    return CheckBadLANGUAGE(engine::ToLower(str));
}

std::string S03_DATA_OBJECT::SwapBadLANGUAGE(std::string_view str) const {
    // The result stays in lower case even where nothing is replaced.
    std::string text = engine::ToLower(str);
    for (const BANWORDS_DATA& word : mBADLANGUAGE)
        if (!word.mBadWords.empty())
            text = engine::Replace(text, word.mBadWords, word.mChangeWords);
    return text;
}
