/*
 * Gives tests their bundles, made from texts in memory or read from the sample folder, and enters
 * them in the global table by name. Opening a name again replaces its bundle.
 */
#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/content/Bundle.h"

#include <SDL2/SDL_filesystem.h>
#include <filesystem>

/// Files that exist only in memory, by path.
class MadeFiles : public engine::FileTree {
public:
    explicit MadeFiles(const std::map<std::string, std::string>& files) {
        // Both lists grow together, so that a path and its text share one index.
        for (const auto& [path, text] : files) {
            paths.push_back(path);
            texts.push_back(text);
        }
    }
    std::string Read(size_t index) override { return texts[index]; }

private:
    std::vector<std::string> texts;
};

/// As if the program had downloaded it.
inline void OpenBundle(const std::string& name, std::unique_ptr<engine::FileTree> files) {
    Global().New_AssetBundles[name] = std::make_shared<engine::Bundle>(name, std::move(files));
}

inline std::filesystem::path SampleBundles() {
    // SDL hands over this string, and it has to be released with SDL_free.
    std::unique_ptr<char, void (*)(void*)> program(SDL_GetBasePath(), SDL_free);
    // Links are resolved first, so if resources is a link, bundles is looked for beside its
    // target. A missing folder throws.
    return std::filesystem::canonical(std::string(program.get()) + "resources").parent_path() / "bundles";
}

/// All bundles of the sample content.
inline void OpenSampleBundles() {
    for (const auto& folder : std::filesystem::directory_iterator(SampleBundles()))
        OpenBundle(folder.path().filename(), engine::FileTree::Open(folder.path()));
}
