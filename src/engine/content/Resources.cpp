/*
 * Holds the one bundle that the whole program shares, opened at its first use or by an explicit
 * call, and opens further bundles that lie beside the program. A bundle from OpenPackedBundle
 * belongs to the caller.
 */
#include "engine/content/Resources.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"

#include <SDL2/SDL_filesystem.h>
#include <filesystem>

namespace engine {
namespace {

struct NoFiles : FileTree {
    std::string Read(size_t) override { throw Failure("there are no files"); }
};

std::unique_ptr<Bundle>& Opened() {
    static auto& opened = *new std::unique_ptr<Bundle>; // never closed: its assets must not outlive what they use
    return opened;
}

std::string BesideProgram(const std::string& name) {
    // SDL may know no base path; the name then stands alone, relative to the working folder.
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    return (folder ? folder.get() : std::string()) + name;
}

std::string OwnResources() {
    const std::string path = BesideProgram("resources");
    return std::filesystem::is_directory(path) ? path : path + ".zip";
}

} // namespace

Bundle& Resources() {
    // When opening fails, a bundle whose reads throw takes the place, so callers get a reference
    // in any case. It stays until OpenResources succeeds: later calls do not try again.
    if (!Opened() && !Guard("resources", [] { OpenResources(); }))
        Opened() = std::make_unique<Bundle>("resources", std::make_unique<NoFiles>());
    return *Opened();
}

void OpenResources(const std::string& folderOrZip) {
    // The new bundle is complete before the assignment, so a throw leaves the former one open.
    Opened() =
        std::make_unique<Bundle>("resources", FileTree::Open(folderOrZip.empty() ? OwnResources() : folderOrZip));
}

std::unique_ptr<Bundle> OpenPackedBundle(const std::string& name) {
    std::unique_ptr<Bundle> bundle;
    const std::string file = BesideProgram("asset_bundles/" + name);
    if (std::filesystem::exists(file))
        Guard("asset_bundles", [&] { bundle = std::make_unique<Bundle>(name, FileTree::Open(file)); });
    return bundle;
}

} // namespace engine
