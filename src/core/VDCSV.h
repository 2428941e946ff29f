#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {
class TextAsset;
}

/// Comma-separated text as rows of fields, without the header. Quotes protect commas and nothing else: a
/// line's end always ends the row.
class VDCSV {
public:
    std::vector<std::vector<std::string>> Rows;

    void Load(std::string_view text);
    void Load(const engine::TextAsset& asset);

    // A missing file is logged and leaves the rows as they were.

    /// A text that comes with the program.
    void LoadFromResource(const std::string& path);
    /// A data table.
    void LoadFromBundle(const std::string& name);
};
