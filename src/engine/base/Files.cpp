#include "engine/base/Files.h"

#include "engine/base/Failure.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <sys/file.h>
#include <unistd.h>

namespace engine {
namespace {

/// A file or folder of the system that is closed with this.
struct Opened {
    Opened(const std::string& path, int how) : number(open(path.c_str(), how | O_CLOEXEC, 0600)) {}
    ~Opened() { Close(); }
    Opened(const Opened&) = delete;
    Opened& operator=(const Opened&) = delete;
    bool Close() { return number < 0 || close(std::exchange(number, -1)) == 0; }
    int number;
};

bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        bytes.remove_prefix(size_t(written));
    }
    return true;
}

std::string FolderOf(const std::string& path) {
    const std::string folder = std::filesystem::path(path).parent_path();
    return folder.empty() ? "." : folder;
}

} // namespace

std::optional<std::string> ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return {};
    std::string bytes;
    std::error_code unknown;
    if (const auto size = std::filesystem::file_size(path, unknown); !unknown)
        bytes.reserve(size);
    char block[1 << 14];
    while (file.read(block, sizeof block) || file.gcount() > 0)
        bytes.append(block, size_t(file.gcount()));
    if (file.bad())
        return {};
    return bytes;
}

void WriteFile(const std::string& path, std::string_view bytes) {
    const std::string fresh = path + ".new";
    unlink(fresh.c_str());
    Opened file(fresh, O_WRONLY | O_CREAT | O_EXCL);
    // On the disk first: some file systems would bring the new name there before the bytes.
    if (file.number < 0 || !WriteAll(file.number, bytes) || fsync(file.number) != 0 || !file.Close()) {
        const int reason = errno;
        unlink(fresh.c_str());
        throw Failure(path + " cannot be written: " + std::strerror(reason));
    }
    if (rename(fresh.c_str(), path.c_str()) != 0)
        throw Failure(path + " cannot be replaced: " + std::strerror(errno));
    fsync(Opened(FolderOf(path), O_RDONLY).number);
}

std::shared_ptr<void> HoldFile(const std::string& path) {
    const auto file = std::make_shared<Opened>(path, O_RDONLY | O_CREAT);
    const bool isHeld = flock(file->number, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; // some disks know no locks
    return isHeld ? nullptr : file;
}

FolderLock::FolderLock(const std::string& file) : folder(open(FolderOf(file).c_str(), O_RDONLY | O_CLOEXEC)) {
    if (folder >= 0)
        flock(folder, LOCK_EX);
}

FolderLock::~FolderLock() {
    if (folder >= 0)
        close(folder);
}

} // namespace engine
