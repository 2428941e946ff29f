#pragma once

#include <string>
#include <string_view>

namespace engine {

/// A file's bytes without a copy of them, and without a file left open.
class MappedFile {
public:
    /// Throws Failure with the path when it cannot be read.
    explicit MappedFile(const std::string& path);
    ~MappedFile();
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;

    std::string_view Bytes() const { return bytes; }

private:
    std::string_view bytes;
};

} // namespace engine
