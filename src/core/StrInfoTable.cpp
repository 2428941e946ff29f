/*
 * Keeps texts by name in one map that lives as long as the program. Loading splits the table into
 * rows, cleans each row's text, picks the column for the device's language and appends it to the
 * name's entry; lookups give a copy or nothing.
 */
#include "core/StrInfoTable.h"

#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/TextLines.h"
#include "engine/content/TextAsset.h"
#include "engine/device/Device.h"

using namespace engine;

namespace {

std::map<std::string, std::string>& Texts() {
    static std::map<std::string, std::string> texts;
    return texts;
}

/// The column of the device's language.
std::string Column(std::string_view columns) {
    constexpr int Korean = 23;
    const size_t comma = columns.find(',');
    if (SystemLanguage() != Korean)
        return std::string(columns.substr(comma + 1)); // all of it when there is no comma
    if (comma == columns.npos)
        throw Failure("the Korean column does not end");
    return std::string(columns.substr(0, comma));
}

// Quotation marks go first and backticks become quotation marks last, so these survive. Semicolons
// turn into commas only after the columns are split: "x,K,A;B" gives "A,B" on a device that is not
// Korean.
std::string Read(std::string_view rest) {
    std::string text(rest);
    for (auto [what, with] : {std::pair("\\n", "\n"), {"’", "'"}, {"\"", ""}})
        text = Replace(text, what, with);
    text = Column(std::string_view(text).substr(text.find(',') + 1));
    return Replace(Replace(text, ";", ","), "`", "\"");
}

} // namespace

void StrInfoTable::SetUp() {
    // Loading appends, so old texts would double without this.
    Texts().clear();
    if (Ref<TextAsset> table = AssetLoad::CSVLoad("String"))
        Load(*table);
}

void StrInfoTable::Load(const TextAsset& table) {
    const std::vector<TextRow> rows = TextRows(table.Text());
    for (size_t i = 0; i < rows.size(); ++i)
        try {
            // The right side runs first, so a row that fails leaves no empty entry.
            Texts()[std::string(rows[i].key)] += Read(rows[i].rest);
        } catch (const Failure& failure) {
            return Debug::LogErrorFormat("StringTable.Load> ERROR({0})!! {1}", i + 1, failure.what());
        }
}

std::optional<std::string> StrInfoTable::GetStrInfoText(const std::string& key) {
    auto found = Texts().find(key);
    return found == Texts().end() ? std::nullopt : std::optional(found->second);
}

void StrInfoTable::Set(const std::string& key, std::string text) {
    Texts()[key] = std::move(text);
}
