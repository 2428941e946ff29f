#pragma once

#include <map>
#include <string>
#include <string_view>

namespace engine {
class TextAsset;
}

/// Values by section and key, from INI text. Names are compared to the letter; there are no comments.
class VDINI {
public:
    /// Drops what was there. A key that comes twice in a section ends the reading, and what stands before it stays.
    void Load(std::string_view text);
    void Load(const engine::TextAsset& asset);

    // A missing file is logged and leaves the values as they were.

    /// A text that comes with the program.
    void LoadFromResource(const std::string& path);
    void LoadFromBundle(const std::string& bundleName, const std::string& assetName);

    /// Empty when there is none.
    std::string GetVal(const std::string& section, const std::string& key) const;

private:
    using Section = std::map<std::string, std::string>;

    std::map<std::string, Section> sections;
};
