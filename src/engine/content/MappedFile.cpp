/*
 * Maps a whole file into memory for as long as the object lives; the view is also the record of
 * what the destructor has to unmap.
 */
#include "engine/content/MappedFile.h"

#include "engine/base/Failure.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

MappedFile::MappedFile(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat facts {};
    bool readable = file >= 0 && fstat(file, &facts) == 0;
    void* start = nullptr;
    // mmap refuses a length of zero, so an empty file gets no mapping and an empty view.
    if (readable && facts.st_size > 0) {
        start = mmap(nullptr, facts.st_size, PROT_READ, MAP_PRIVATE, file, 0);
        readable = start != MAP_FAILED;
    }
    // close may overwrite errno, so the reason is kept first.
    int reason = errno;
    if (file >= 0)
        close(file);
    if (!readable)
        throw Failure(path + ": " + std::strerror(reason));
    if (start)
        bytes = {static_cast<const char*>(start), size_t(facts.st_size)};
}

MappedFile::~MappedFile() {
    if (!bytes.empty())
        munmap(const_cast<char*>(bytes.data()), bytes.size());
}

} // namespace engine
