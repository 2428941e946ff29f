/*
 * Finds content files by loose names and keeps what was loaded from them for the next who asks.
 * Bundle::Find looks the name up and, on a first request, has Read run the reader; what that file
 * refers to comes back through the surroundings to Find, nested in the first call. Open bundles
 * stand in one shared list, which that search and ReleaseUnusedAssets walk. Neither the list nor
 * the asset tables have a lock, so loading and releasing belong to one thread.
 */
#include "engine/content/Bundle.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"

namespace engine {
namespace {

/// Files that load each other in a row; far more than content needs, far less than the stack holds.
constexpr int DeepestReference = 32;

std::vector<Bundle*>& OpenBundles() {
    static auto& open = *new std::vector<Bundle*>; // outlives bundles that close at the program's end
    return open;
}

std::string_view FileName(std::string_view path) {
    return path.substr(path.rfind('/') + 1);
}

} // namespace

Bundle::Bundle(std::string name, std::unique_ptr<FileTree> tree) : name(std::move(name)), files(std::move(tree)) {
    const std::vector<std::string>& paths = files->Paths();
    for (size_t i = 0; i < paths.size(); ++i)
        places.emplace(ToLower(paths[i]), int(i));
    // A second pass, since emplace keeps what is there: full paths beat bare names, and of
    // "a/tree.png" and "b/tree.png" the first answers to "tree.png".
    for (size_t i = 0; i < paths.size(); ++i)
        places.emplace(ToLower(FileName(paths[i])), int(i));
    OpenBundles().push_back(this);
}

Bundle::~Bundle() {
    std::erase(OpenBundles(), this);
}

size_t Bundle::ReleaseUnused() {
    // Entries without an asset stay: a bad file is not read and logged again, and one still being
    // read keeps the entry that Read is filling.
    return std::erase_if(assets, [](const auto& each) {
        const Loaded& loaded = each.second;
        return loaded.asset && !loaded.asset->InUse();
    });
}

void ReleaseUnusedAssets() {
    size_t released;
    do {
        released = 0;
        for (Bundle* bundle : OpenBundles())
            released += bundle->ReleaseUnused();
    } while (released > 0);
}

int Bundle::Locate(std::string_view asked, std::string_view endings) const {
    std::string wanted = ToLower(asked);
    // An exact name is taken whatever its ending, even one that the kind does not list.
    if (auto found = places.find(wanted); found != places.end())
        return found->second;

    // An ending of the kind stands for all of them: "tree.png" is content with "tree.jpg".
    std::vector<std::string> known = Split(endings, ' ');
    for (const std::string& ending : known)
        if (wanted.ends_with(ending)) {
            wanted.resize(wanted.size() - ending.size());
            break;
        }
    for (const std::string& ending : known)
        if (auto found = places.find(wanted + ending); found != places.end())
            return found->second;
    return -1;
}

Asset* Bundle::Find(std::string_view asked, std::string_view endings, Reader reader) {
    int file = Locate(asked, endings);
    if (file < 0)
        return nullptr;
    // Entered before it is read, so a file that leads back to itself finds its entry still reading
    // and gets null instead of recursing forever. Nested loads add entries meanwhile; a map keeps
    // the reference to this one valid.
    auto [place, fresh] = assets.try_emplace({file, reader});
    Loaded& loaded = place->second;
    if (fresh)
        Read(file, reader, loaded);
    else if (loaded.reading)
        Log(name + "/" + files->Paths()[file] + ": needs itself to load");
    return loaded.asset.get();
}

void Bundle::Read(int file, Reader reader, Loaded& loaded) {
    // Counts nested reads across bundles. It comes back down below only if Guard lets no Failure
    // out.
    static int depth = 0;
    const std::string& path = files->Paths()[file];
    ++depth;
    Guard(name + "/" + path, [&] {
        if (depth > DeepestReference)
            throw Failure("too many files that need each other");
        loaded.asset = reader(path, files->Read(file), surroundings);
        // Cuts at the last dot only: "ui/Tree.big.png" is named "Tree.big".
        if (loaded.asset)
            SetName(*loaded.asset, std::string(FileName(path).substr(0, FileName(path).rfind('.'))));
    });
    --depth;
    loaded.reading = false;
}

Asset* Bundle::Surroundings::Find(std::string_view asked, std::string_view endings, Reader reader) {
    Bundle& resources = Resources();
    if (Asset* asset = bundle.Find(asked, endings, reader))
        return asset;
    if (Asset* asset = &resources == &bundle ? nullptr : resources.Find(asked, endings, reader))
        return asset;
    for (Bundle* other : OpenBundles())
        if (other != &bundle && other != &resources)
            if (Asset* asset = other->Find(asked, endings, reader))
                return asset;
    return nullptr;
}

} // namespace engine
