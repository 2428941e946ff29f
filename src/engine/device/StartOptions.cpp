/*
 * Keeps the program's start options and the path of its data folder, both as state of the whole
 * process. The folder is chosen and made when it is first asked for, unless SetDataFolder came
 * before.
 */
#include "engine/device/StartOptions.h"

#include "engine/base/Failure.h"
#include "engine/base/Text.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <map>
#include <unistd.h>

namespace engine {
namespace {

// The transparent comparison lets find take a string_view without building a string.
std::map<std::string, std::string, std::less<>>& Options() {
    static std::map<std::string, std::string, std::less<>> options;
    return options;
}

std::string& Folder() {
    static std::string folder;
    return folder;
}

// The XDG variable goes before the home folder; with neither, the folder is relative to the
// working folder.
std::string UsualFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data)
        return std::string(data) + "/client";
    if (const char* home = std::getenv("HOME"))
        return std::string(home) + "/.local/share/client";
    return "data";
}

void CheckAccess(const std::filesystem::directory_entry& entry) {
    // A folder must be listed, entered and written to; for a file, reading is enough.
    const int needed = entry.is_directory() ? R_OK | W_OK | X_OK : R_OK;
    // An entry that vanished between listing and checking is no failure.
    if (access(entry.path().c_str(), needed) != 0 && errno != ENOENT) // other programs come and go there
        throw Failure(entry.path().string() + " cannot be used: " + std::strerror(errno));
}

} // namespace

std::string StartOption(std::string_view key, std::string_view fallback) {
    auto found = Options().find(key);
    // A key that is present with an empty value also gives the fallback.
    return found == Options().end() || found->second.empty() ? std::string(fallback) : found->second;
}

int StartOption(std::string_view key, int fallback) {
    auto found = Options().find(key);
    return found == Options().end() ? fallback : ParseInt(found->second, fallback);
}

void SetStartOption(std::string key, std::string value) {
    Options()[std::move(key)] = std::move(value);
}

void ClearStartOptions() {
    Options().clear();
}

const std::string& DataFolder() {
    if (Folder().empty())
        SetDataFolder(UsualFolder());
    return Folder();
}

void SetDataFolder(std::string folder) {
    namespace fs = std::filesystem;
    // True only when a folder was made, so one that existed keeps its permissions.
    if (fs::create_directories(folder))
        fs::permissions(folder, fs::perms::owner_all);
    // Set last: if making the folder throws, the former path stays.
    Folder() = std::move(folder);
}

void CheckDataFolder() {
    namespace fs = std::filesystem;
    // The iterator lists only what is inside, so the folder itself is checked on its own, and
    // first.
    CheckAccess(fs::directory_entry(DataFolder()));
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(DataFolder()))
        CheckAccess(entry);
}

} // namespace engine
