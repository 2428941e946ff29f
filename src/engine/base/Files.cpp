#include "engine/base/Files.h"

#include "engine/base/Failure.h"

#include <cerrno>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <tuple>
#include <unistd.h>

namespace engine {
namespace {

/// A file that grows beyond what the user may write is a failure like a full disk, and ends no program.
[[maybe_unused]] const auto limitsEndNothing = std::signal(SIGXFSZ, SIG_IGN);

[[noreturn]] void Fail(const std::string& path, const char* what, int reason = errno) {
    throw Failure(path + " cannot be " + what + ": " + std::strerror(reason));
}

std::string FolderOf(const std::string& path) {
    const std::string folder = std::filesystem::path(path).parent_path();
    return folder.empty() ? "." : folder;
}

/// A file or folder of the system that is closed with this.
struct Opened {
    Opened(const std::string& path, int how) : number(open(path.c_str(), how | O_CLOEXEC, 0600)) {
        if (number >= 0 && how & O_CREAT)
            GiveToOwnerOf(FolderOf(path));
    }
    ~Opened() { Close(); }
    Opened(const Opened&) = delete;
    Opened& operator=(const Opened&) = delete;
    bool Close() { return number < 0 || close(std::exchange(number, -1)) == 0; }
    int number;

private:
    /// What root writes into somebody's folder would be lost to him.
    void GiveToOwnerOf(const std::string& folder) const {
        struct stat file, around;
        if (fstat(number, &file) == 0 && file.st_uid == 0 && stat(folder.c_str(), &around) == 0)
            std::ignore = fchown(number, around.st_uid, around.st_gid); // only root can
    }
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

} // namespace

std::optional<std::string> ReadFile(const std::string& path) {
    const Opened file(path, O_RDONLY);
    if (file.number < 0 && (errno == ENOENT || errno == ENOTDIR))
        return {};
    struct stat facts;
    if (file.number < 0 || fstat(file.number, &facts) != 0)
        Fail(path, "read");
    std::string bytes;
    bytes.reserve(size_t(facts.st_size));
    char block[1 << 14];
    while (const ssize_t got = read(file.number, block, sizeof block))
        if (got > 0)
            bytes.append(block, size_t(got));
        else if (errno != EINTR)
            Fail(path, "read");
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
        Fail(path, "written", reason);
    }
    if (rename(fresh.c_str(), path.c_str()) != 0)
        Fail(path, "replaced");
    fsync(Opened(FolderOf(path), O_RDONLY).number);
}

std::shared_ptr<void> HoldFile(const std::string& path) {
    // Not only to read: disks of a network lock what one may write.
    const auto file = std::make_shared<Opened>(path, O_RDWR | O_CREAT);
    if (file->number >= 0 && flock(file->number, LOCK_EX | LOCK_NB) == 0)
        return file;
    if (errno == EWOULDBLOCK)
        return nullptr;
    Fail(path, "locked");
}

FolderLock::FolderLock(const std::string& file) {
    const auto held = std::make_shared<Opened>(FolderOf(file) + "/.lock", O_RDWR | O_CREAT);
    flock(held->number, LOCK_EX);
    lock = held;
}

} // namespace engine
