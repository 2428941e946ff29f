#include "engine/content/BundleCache.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/content/Http.h"
#include "engine/content/MappedFile.h"
#include "engine/device/StartOptions.h"

#include <cerrno>
#include <csignal>
#include <filesystem>
#include <set>
#include <unistd.h>

namespace engine {
namespace {

namespace fs = std::filesystem;

/// Sizes may be announced for an older version, or not at all.
TransferLimits BundleLimits(uint64_t announced) {
    constexpr uint64_t largest = uint64_t(2) << 30, grown = 1 << 20;
    return {.size = announced ? std::min(2 * announced + grown, largest) : largest, .silence = 30};
}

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

constexpr std::string_view PartEnding = ".part";

/// A program of its own writes each part: its process stands in the name.
std::string PartOf(const std::string& kept) {
    return kept + "." + std::to_string(getpid()) + std::string(PartEnding);
}

bool Underway(const std::string& part) {
    const std::vector<std::string> words = Split(part, '.');
    const int process = words.size() > 2 ? ParseInt(words[words.size() - 2], 0) : 0;
    return process > 0 && (kill(process, 0) == 0 || errno == EPERM);
}

/// Removes the files that nobody needs any more, and parts that their programs have left behind.
void Tidy(const std::function<bool(const std::string& name)>& needed) {
    std::error_code none;
    for (const fs::directory_entry& entry : fs::directory_iterator(CacheFolder(), none)) {
        const std::string name = entry.path().filename();
        if (!(name.ends_with(PartEnding) ? Underway(name) : needed(name)))
            fs::remove(entry.path(), none);
    }
}

/// The files of a bundle in the cache. When one cannot be read and the bundle has not the bytes that it came with, it
/// leaves the cache, so that the next start fetches it anew.
class Guarded : public FileTree {
public:
    Guarded(std::string file, Hash128 hash) : files(FileTree::Open(file)), file(std::move(file)), hash(hash) {
        paths = files->Paths();
    }

    std::string Read(size_t index) override {
        try {
            return files->Read(index);
        } catch (const Failure&) {
            Check();
            throw;
        }
    }

private:
    void Check() {
        if (!std::exchange(checked, true) && Hash128::Of(MappedFile(file).Bytes()) != hash) {
            Log(file + " is damaged and will be fetched again");
            std::error_code none;
            fs::remove(file, none);
        }
    }

    std::unique_ptr<FileTree> files;
    std::string file;
    Hash128 hash;
    bool checked = false;
};

} // namespace

bool BundleCached(const std::string& url, Hash128 hash) {
    std::error_code none;
    return fs::exists(CacheFile(url, hash), none);
}

bool RoomForBundles(int64_t size) {
    std::error_code unknown;
    fs::create_directories(CacheFolder(), unknown);
    const fs::space_info disk = fs::space(CacheFolder(), unknown);
    return unknown || size <= int64_t(disk.available);
}

void KeepOnlyBundles(const std::vector<std::pair<std::string, Hash128>>& urlsAndHashes) {
    std::set<std::string> kept;
    for (const auto& [url, hash] : urlsAndHashes)
        kept.insert(CacheFile(url, hash).filename());
    Tidy([&](const std::string& name) { return kept.contains(name); });
}

std::shared_ptr<BundleRequest> RequestBundle(std::string name, const std::string& url, Hash128 hash,
                                             uint64_t announced) {
    auto request = std::make_shared<BundleRequest>();
    request->name = std::move(name);
    request->hash = hash;
    if (!hash) {
        request->transfer = Get(url);
        return request;
    }
    const std::string kept = request->kept = CacheFile(url, hash);
    const auto open = [&] { request->Open(std::make_unique<Guarded>(kept, hash)); };
    if (BundleCached(url, hash) && Guard(kept, open))
        return request;

    std::error_code none;
    fs::remove(kept, none);
    fs::create_directories(CacheFolder(), none);
    Tidy([](const std::string&) { return true; });
    request->fresh = PartOf(kept);
    request->transfer = Download(url, request->fresh, BundleLimits(announced));
    return request;
}

bool BundleRequest::Done() {
    if (!transfer)
        return true;
    if (!transfer->Done())
        return false;
    if (hash && transfer->Error().empty() && !check)
        check = OnWorker([file = fresh] { return Hash128::Of(MappedFile(file).Bytes()); });
    if (check && !check->Done())
        return false;

    const std::shared_ptr<Transfer> ended = std::move(transfer);
    error = ended->Error();
    if (error.empty())
        try {
            hash ? Keep() : Open(FileTree::Unpack(ended->Body()));
        } catch (const std::exception& failure) {
            error = failure.what();
        }
    std::error_code none;
    fs::remove(fresh, none);
    return true;
}

/// Makes room for this version: the others of its address will not be asked for again.
void BundleRequest::Keep() {
    if (check->Take() != hash)
        throw Failure("the bundle is damaged");
    fs::rename(fresh, kept);
    Open(std::make_unique<Guarded>(kept, hash));
    const std::string own = fs::path(kept).filename(), address = own.substr(0, 33);
    Tidy([&](const std::string& name) { return name == own || !name.starts_with(address); });
}

float BundleRequest::Progress() const {
    return transfer ? transfer->Progress() : 1;
}

void BundleRequest::Open(std::unique_ptr<FileTree> files) {
    bundle = std::make_unique<Bundle>(name, std::move(files));
}

} // namespace engine
