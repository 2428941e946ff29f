#include "engine/base/Files.h"
#include "tests/fuzz/Readers.h"

#include <SDL2/SDL_filesystem.h>
#include <gtest/gtest.h>

#include <filesystem>

namespace {

// Files that once brought the program down, in tests/fuzz/found: their names begin with the reader's.
TEST(FoundFilesTest, NoneBringsTheProgramDownAgain) {
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    int read = 0;
    for (const auto& file : std::filesystem::directory_iterator(std::string(folder.get()) + "found")) {
        const std::string name = file.path().filename();
        SCOPED_TRACE(name);
        Readers().at(name.substr(0, name.find('-')))(engine::ReadFile(file.path()).value());
        ++read;
    }
    EXPECT_GT(read, 0);
}

} // namespace
