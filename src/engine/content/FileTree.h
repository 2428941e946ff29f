#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// The files of a folder or a zip file as they were when it was opened. Only what is on the list can be
/// read, so no name from outside leads out of it.
class FileTree {
public:
    /// Throws Failure when there is no such folder or zip file.
    static std::unique_ptr<FileTree> Open(const std::string& folderOrZip);
    /// A zip file in memory.
    static std::unique_ptr<FileTree> Unpack(std::string zip);
    virtual ~FileTree() = default;

    /// Paths below the root with '/' between their parts, in the order of their bytes.
    const std::vector<std::string>& Paths() const { return paths; }
    /// The whole file at this place of the list; throws Failure when it is damaged or beyond all reason.
    virtual std::string Read(size_t index) = 0;

protected:
    std::vector<std::string> paths;
};

} // namespace engine
