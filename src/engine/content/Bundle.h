#pragma once

#include "engine/content/Asset.h"
#include "engine/content/FileTree.h"

#include <map>
#include <string>
#include <unordered_map>

namespace engine {

/// Content files that belong together, a zip file or a folder, open under a name of their own. Its end
/// closes it with everything that was loaded from it.
///
/// What one of its files refers to (a template's atlas) is sought in the bundle itself, then in the
/// resources, then in the other open bundles.
class Bundle : public AssetSource, public Tracked {
public:
    Bundle(std::string name, std::unique_ptr<FileTree> files);
    ~Bundle() override;

    const std::string& Name() const { return name; }
    /// Lets go of all assets that nobody refers to; the next who asks loads them again. Returns how many they were.
    size_t ReleaseUnused();

protected:
    Asset* Find(std::string_view name, std::string_view endings, Reader reader) override;

private:
    /// The source that readers get for what their file refers to.
    class Surroundings : public AssetSource {
    public:
        explicit Surroundings(Bundle& bundle) : bundle(bundle) {}
        Asset* Find(std::string_view name, std::string_view endings, Reader reader) override;

    private:
        Bundle& bundle;
    };
    struct Loaded {
        std::unique_ptr<Asset> asset; // none when the file is no good
        bool reading = true;
    };

    int Locate(std::string_view name, std::string_view endings) const;
    void Read(int file, Reader reader, Loaded& loaded);

    std::string name;
    std::unique_ptr<FileTree> files;
    std::unordered_map<std::string, int> places; // by lower-case path, and by file name alone
    Surroundings surroundings{*this};
    std::map<std::pair<int, Reader>, Loaded> assets;
};

/// The same in all open bundles and the resources, until nothing is left that only such assets referred to.
void ReleaseUnusedAssets();

} // namespace engine
