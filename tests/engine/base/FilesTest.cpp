/*
 * Tries reading, writing and holding files on a real temporary folder: absence gives an empty
 * result, a folder in a file's place throws, and a hold lasts as long as its handle.
 */
#include "engine/base/Files.h"

#include "engine/base/Failure.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>

using namespace engine;

namespace {

struct FilesTest : testing::Test {
    FilesTest() { std::filesystem::create_directories(folder); }

    const std::string folder = testing::TempDir() + "/files", file = folder + "/one";
};

TEST_F(FilesTest, OnlyWhatIsNotThereIsMissing) {
    EXPECT_FALSE(ReadFile(file) || ReadFile(file + "/below"));
    EXPECT_THROW(ReadFile(folder), Failure);
    EXPECT_THROW(HoldFile(folder), Failure);
    WriteFile(file, "");
    EXPECT_EQ(ReadFile(file), "");
}

TEST_F(FilesTest, AFileIsHeldOnceAndTillTheEnd) {
    std::shared_ptr<void> first = HoldFile(file);
    EXPECT_FALSE(HoldFile(file));
    first.reset();
    EXPECT_TRUE(HoldFile(file));
}

TEST_F(FilesTest, WhatRootWritesBelongsToWhoseFolderItIs) {
    constexpr uid_t somebody = 4321;
    // Only root may give a folder away, so success here also proves that the writes below run as
    // root.
    if (chown(folder.c_str(), somebody, somebody) != 0)
        GTEST_SKIP() << "only root can try it";
    WriteFile(file, "his");
    // The handle is dropped at once, but the lock file stays on disk for the owner check below.
    HoldFile(file + ".lock");
    for (const std::string& his : {file, file + ".lock"}) {
        struct stat facts;
        ASSERT_EQ(stat(his.c_str(), &facts), 0);
        EXPECT_EQ(facts.st_uid, somebody) << his;
    }
}

} // namespace
