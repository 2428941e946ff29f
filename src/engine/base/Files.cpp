#include "engine/base/Files.h"

#include "engine/base/Failure.h"

#include <filesystem>
#include <fstream>
#include <iterator>

namespace engine {

std::optional<std::string> ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return {};
    std::string bytes{std::istreambuf_iterator<char>(file), {}};
    if (file.bad())
        return {};
    return bytes;
}

void WriteFile(const std::string& path, std::string_view bytes) {
    namespace fs = std::filesystem;
    std::string fresh = path + ".new";
    std::error_code problem;
    fs::remove(fresh, problem);

    std::ofstream file(fresh, std::ios::binary);
    fs::permissions(fresh, fs::perms::owner_read | fs::perms::owner_write, problem);
    file.write(bytes.data(), std::streamsize(bytes.size()));
    file.close();
    if (!file || problem)
        throw Failure(path + " cannot be written");
    fs::rename(fresh, path, problem);
    if (problem)
        throw Failure(path + " cannot be replaced: " + problem.message());
}

} // namespace engine
