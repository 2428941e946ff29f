#pragma once

#include "engine/base/Ref.h"

#include <string>

namespace engine {
class TextAsset;
}

/// Finds the game's assets, by bundle and name. Each answers at once; what is not there is missing.
class AssetLoad {
public:
    /// A string table: "str_table_" and the language's ending.
    static engine::Ref<engine::TextAsset> LoadLanguageBundle(const std::string& assetName);
    /// A data table of the chosen kind of server.
    static engine::Ref<engine::TextAsset> CSVLoad(const std::string& Name);
};
