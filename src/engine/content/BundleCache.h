#pragma once

#include "engine/base/Background.h"
#include "engine/content/Bundle.h"
#include "engine/content/Hash128.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class Transfer;

/// A bundle on its way in. Like a transfer it moves on whenever it is asked whether it is done.
class BundleRequest {
public:
    bool Done();
    /// Why there is no bundle; empty while all is well.
    const std::string& Error() const { return error; }
    float Progress() const;
    /// The open bundle, once; it closes with its holder.
    std::unique_ptr<Bundle> Take() { return std::move(bundle); }

private:
    friend std::shared_ptr<BundleRequest> RequestBundle(std::string name, const std::string& url, Hash128 hash,
                                                        uint64_t announced);
    void Open(std::unique_ptr<FileTree> files);
    void Keep();

    std::string name, error;
    std::string kept, fresh; // the file in the cache, and this program's own beside it that is being written
    Hash128 hash;
    std::shared_ptr<Transfer> transfer;
    std::shared_ptr<Background<Hash128>> check; // of what came, while it runs
    std::unique_ptr<Bundle> bundle;
};

/// Downloaded bundles stay in the data folder, each under its address and hash. Programs may share it.
bool BundleCached(const std::string& url, Hash128 hash);
/// Whether so many bytes more of them fit on the disk.
bool RoomForBundles(int64_t size);
/// Removes all others from there.
void KeepOnlyBundles(const std::vector<std::pair<std::string, Hash128>>& urlsAndHashes);

/// Opens a bundle under a name. One with a hash that is in the cache is done at once, without the
/// network; one without a hash always comes from the network, needs no disk and is not kept. It is an error when
/// what came does not have the asked hash, or is far larger than announced. One that is damaged later leaves the cache
/// when that is noticed.
std::shared_ptr<BundleRequest> RequestBundle(std::string name, const std::string& url, Hash128 hash = {},
                                             uint64_t announced = 0);

} // namespace engine
