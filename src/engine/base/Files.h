#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// The whole file; nothing when there is none. Throws Failure when there is one that cannot be read.
std::optional<std::string> ReadFile(const std::string& path);

/// Writes beside and renames, so that a program that dies or a power cut meanwhile leaves the old file whole.
/// Only the user may read it: whose folder it is, when root writes there. It waits for the disk. Throws Failure when it
/// cannot be written.
void WriteFile(const std::string& path, std::string_view bytes);

/// Holds a file, which is made if there is none, until the last copy of this goes or the program ends, however that
/// ends. Null while somebody else holds it. Throws Failure where it cannot be held.
std::shared_ptr<void> HoldFile(const std::string& path);

/// Keeps other programs that ask for the same from the folder of a file, while one reads and then writes there. Where
/// nothing can be locked, it does nothing.
class FolderLock {
public:
    explicit FolderLock(const std::string& file);

private:
    std::shared_ptr<void> lock;
};

} // namespace engine
