#include "engine/content/BundleCache.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/content/Http.h"
#include "engine/content/MappedFile.h"
#include "engine/device/StartOptions.h"

#include <filesystem>

namespace engine {
namespace {

namespace fs = std::filesystem;

constexpr TransferLimits BundleLimits{.size = uint64_t(2) << 30};

fs::path CacheFolder() {
    return fs::path(DataFolder()) / "bundles";
}

/// Every version of the bundle at this address starts so.
std::string AddressPart(const std::string& url) {
    return Hash128::Of(url).Text() + "-";
}

fs::path CacheFile(const std::string& url, Hash128 hash) {
    return CacheFolder() / (AddressPart(url) + hash.Text());
}

/// Makes room for a new version: the others of this address will not be asked for again.
void DropOtherVersions(const fs::path& kept) {
    std::string address = kept.filename().string().substr(0, 33);
    std::error_code none;
    for (const fs::directory_entry& entry : fs::directory_iterator(kept.parent_path(), none))
        if (entry.path() != kept && entry.path().filename().string().starts_with(address))
            fs::remove(entry.path(), none);
}

} // namespace

bool BundleCached(const std::string& url, Hash128 hash) {
    std::error_code none;
    return fs::exists(CacheFile(url, hash), none);
}

std::shared_ptr<BundleRequest> RequestBundle(std::string name, const std::string& url, Hash128 hash) {
    auto request = std::make_shared<BundleRequest>();
    request->name = std::move(name);
    request->hash = hash;
    request->kept = CacheFile(url, hash);
    request->fresh = request->kept + ".part";
    if (hash && BundleCached(url, hash) && Guard(request->kept, [&] { request->Open(request->kept); }))
        return request;

    std::error_code none;
    fs::remove(request->kept, none);
    fs::create_directories(CacheFolder(), none);
    request->transfer = Download(url, request->fresh, BundleLimits);
    return request;
}

bool BundleRequest::Done() {
    if (!transfer)
        return true;
    if (!transfer->Done())
        return false;

    error = transfer->Error();
    transfer = nullptr;
    std::error_code unkept;
    if (error.empty())
        try {
            Open(fresh);
            if (hash)
                fs::rename(fresh, kept, unkept);
            if (hash && !unkept)
                DropOtherVersions(kept);
        } catch (const std::exception& failure) {
            error = failure.what();
        }
    fs::remove(fresh, unkept);
    return true;
}

float BundleRequest::Progress() const {
    return transfer ? transfer->Progress() : 1;
}

void BundleRequest::Open(const std::string& file) {
    if (hash && Hash128::Of(MappedFile(file).Bytes()) != hash)
        throw Failure("the bundle is damaged");
    bundle = std::make_unique<Bundle>(name, FileTree::Open(file));
}

} // namespace engine
