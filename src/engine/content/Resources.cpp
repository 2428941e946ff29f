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

std::string BesideProgram() {
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    std::string path = (folder ? folder.get() : std::string()) + "resources";
    return std::filesystem::is_directory(path) ? path : path + ".zip";
}

} // namespace

Bundle& Resources() {
    if (!Opened() && !Guard("resources", [] { OpenResources(); }))
        Opened() = std::make_unique<Bundle>("resources", std::make_unique<NoFiles>());
    return *Opened();
}

void OpenResources(const std::string& folderOrZip) {
    Opened() = std::make_unique<Bundle>("resources", FileTree::Open(folderOrZip.empty() ? BesideProgram() : folderOrZip));
}

} // namespace engine
