#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {
class TextAsset;
}

struct CPStrInfo {
    std::string Key, Text;
};

/// Texts by name, Korean on a Korean device and else the other language that the table holds.
class StrInfoTable {
public:
    /// Reads the data table "String" anew.
    static void SetUp();
    /// Adds a table's rows: name, a column that nobody needs, Korean, the other language. The text of a name
    /// that is there already is continued. A row that is no good ends the reading.
    static void Load(const engine::TextAsset& table);

    static std::optional<std::string> GetStrInfoText(const std::string& key);
    static void Set(const std::string& key, std::string text);
};
