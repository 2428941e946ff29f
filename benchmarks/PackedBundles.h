#pragma once

#include "tests/Bundles.h"
#include "testworld/Pack.h"

#include <fstream>

/// The sample content as it is served to players.
inline std::filesystem::path PackedContent() {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "packed for measurements";
    testworld::Pack(SampleBundles().parent_path(), folder);
    return folder;
}

/// All its bundles: only there is something under every name that is asked for.
inline void OpenPackedBundles() {
    const std::filesystem::path bundles = PackedContent() / "Android";
    std::ifstream sizes(bundles / "BundleSize");
    std::string name, size;
    for (std::getline(sizes, name); std::getline(sizes, name, ',') && std::getline(sizes, size);)
        OpenBundle(name, engine::FileTree::Open(bundles / name));
}
