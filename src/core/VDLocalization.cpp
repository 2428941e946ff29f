/*
 * Translates between language codes and file endings by one table, and passes the setup of texts
 * on to VDStringTable.
 */
#include "core/VDLocalization.h"

#include "core/VDStringTable.h"

namespace {

struct Language {
    int32_t code;
    std::string_view suffix;
};
// The order matters: DEF_LANG_IDX points into this table, so another first entry would change the
// fallback.
constexpr Language Languages[] = {{23, "kor"}, {10, "eng"}, {41, "chn_bun"}, {30, "rus"}, {37, "tur"}};

// The member pointer chooses the column to search, so one function serves both directions.
const Language& Find(auto wanted, auto Language::*part) {
    auto found = std::ranges::find(Languages, wanted, part);
    return found == std::end(Languages) ? Languages[VDLocalization::DEF_LANG_IDX] : *found;
}

} // namespace

void VDLocalization::Initialize() {
    VDStringTable::Init();
}

void VDLocalization::RESetup() {
    VDStringTable::RESetup();
}

std::string VDLocalization::LangIDToExt(int32_t code) {
    return std::string(Find(code, &Language::code).suffix);
}

int32_t VDLocalization::LangExtToID(std::string_view suffix) {
    return Find(suffix, &Language::suffix).code;
}

// Keeps a supported code and replaces others: 10 stays 10, while 99 becomes 23.
int32_t VDLocalization::LangExtToID(int32_t code) {
    return Find(code, &Language::code).code;
}

bool VDLocalization::IsSupportLanguage(int32_t code) {
    return std::ranges::find(Languages, code, &Language::code) != std::end(Languages);
}
