/*
 * Reads INI text into a map of sections, each a map of keys and values. The asset loaders end in
 * the text overload, which remembers the section of the last header while it walks the lines, and
 * GetVal looks values up afterwards.
 */
#include "core/VDINI.h"

#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/TextLines.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"

using namespace engine;

void VDINI::Load(std::string_view text) {
    sections.clear();
    std::vector<std::string_view> lines = TextLines(text);
    // Done before counting, so the number in the error message is a position among the remaining
    // lines, from 0.
    std::erase(lines, "");
    // Stays null until the first header, and keys before that are passed over. Adding sections to
    // a std::map does not move those already there, so the pointer stays good.
    Section* section = nullptr;
    for (size_t i = 0; i < lines.size(); ++i) {
        const std::string line = Trim(lines[i]);
        const size_t close = line.find(']'), equals = line.find('=');
        if (line.starts_with('[') && close != line.npos && close > 1) {
            // A header that comes again continues its earlier section.
            section = &sections[line.substr(1, close - 1)];
            continue;
        }
        if (!section || equals == line.npos || equals == 0)
            continue;
        // The first equals sign divides the line: a=b=c gives the key a and the value b=c.
        const std::string key = Trim(line.substr(0, equals));
        if (!section->emplace(key, Trim(line.substr(equals + 1))).second)
            return Debug::LogErrorFormat("VDINI.Load> ERROR({0})!! {1}", i, "the section already has the key " + key);
    }
}

void VDINI::Load(const TextAsset& asset) {
    Load(asset.Text());
}

void VDINI::LoadFromResource(const std::string& path) {
    if (Ref<TextAsset> asset = Resources().Load<TextAsset>(path))
        return Load(*asset);
    Debug::LogErrorFormat("VDINI.LoadFromResource> Failed to Load({0})!!", path);
}

void VDINI::LoadFromBundle(const std::string& bundleName, const std::string& assetName) {
    if (Ref<TextAsset> asset = AssetLoad::LoadAsset<TextAsset>(bundleName, assetName))
        return Load(*asset);
    Debug::LogErrorFormat("VDINI.LoadFromBundle> Failed to Load({0})!!", assetName);
}

std::string VDINI::GetVal(const std::string& section, const std::string& key) const {
    auto found = sections.find(section);
    if (found == sections.end())
        return {};
    auto value = found->second.find(key);
    return value == found->second.end() ? "" : value->second;
}
