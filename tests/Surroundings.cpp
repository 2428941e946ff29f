#include "engine/device/StartOptions.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace {

/// Gives every run of the tests a folder of its own, for temporary files and for stored ones: runs side
/// by side do not meet, and nobody's settings are touched.
class Surroundings : public testing::Environment {
public:
    void SetUp() override {
        std::string pattern = std::filesystem::temp_directory_path() / "tests-XXXXXX";
        ASSERT_TRUE(mkdtemp(pattern.data()));
        folder = pattern;
        setenv("TEST_TMPDIR", folder.c_str(), true); // what testing::TempDir() gives
        setenv("SDL_AUDIODRIVER", "dummy", true);
        engine::SetDataFolder(folder / "data");
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

private:
    std::filesystem::path folder;
};

[[maybe_unused]] const testing::Environment* surroundings = testing::AddGlobalTestEnvironment(new Surroundings);

} // namespace
