/*
 * Checks the stored settings by changing them through the live store and then opening the same
 * file afresh, as the next start would. Values keep their type, and each change is written at once
 * unless a group holds it back. A write merges with what the file holds by then, so several
 * programs can share it, and a damaged or unwritable file costs as little as possible.
 */
#include "engine/device/Settings.h"
#include "engine/base/Files.h"
#include "engine/device/StartOptions.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace engine;
namespace fs = std::filesystem;

namespace {

class SettingsTest : public testing::Test {
protected:
    SettingsTest() { SetDataFolder(DataFolder() + "/settings test"); }
    // What the next start of the program would find.
    StoredValues Reopened() const { return StoredValues(Settings().Path()); }
};

TEST_F(SettingsTest, KeepsValuesByTypeFromStartToStart) {
    // Each text serves as both name and value: blanks, non-ASCII bytes, quotes, a line break and
    // the empty text all have to survive the file.
    const char* names[] = {"12 0", "Z3VpbGQ=/+", "af_level_achieved_\xEB\xB3\x84", "with \"quotes\"\nand lines", ""};
    for (const char* name : names)
        Settings().Set(name, name);
    Settings().Set("int", 2147483647);
    Settings().Set("float", 0.1f);
    Settings().Set("whole float", 5.f);

    StoredValues stored = Reopened();
    for (const char* name : names)
        EXPECT_EQ(stored.Text(name, "missing"), name);
    EXPECT_EQ(stored.Int("int"), 2147483647);
    EXPECT_EQ(stored.Float("float"), 0.1f);
    EXPECT_EQ(stored.Float("whole float"), 5.f);
    // 5.0 has to be stored as a float though it looks whole; read as an int it gives the fallback
    // 3.
    EXPECT_EQ(stored.Int("whole float", 3), 3) << "another type counts as missing";
    EXPECT_EQ(stored.Int("never set", 7), 7);

    Settings().Set("int", "now a text");
    Settings().Delete("float");
    Settings().Delete("never set");
    stored = Reopened();
    EXPECT_EQ(stored.Text("int"), "now a text");
    EXPECT_TRUE(stored.Has("int"));
    EXPECT_FALSE(stored.Has("float"));
}

TEST_F(SettingsTest, KeepsWhatADamagedFileStillTells) {
    Settings().Set("a", 1);
    Settings().Set("b", "two");
    Settings().Set("c", 3.5f);
    std::string text = ReadFile(Settings().Path()).value();
    // A zero byte over the opening quote spoils the entry of b alone.
    text[text.find("\"b\"")] = '\0';
    // Adds lines that are valid JSON but no entries, and a last entry that breaks off in the
    // middle. The good entries between them must still be read.
    WriteFile(Settings().Path(), "[1]\n{}\n" + text + "[\"d\", 4");

    StoredValues stored = Reopened();
    EXPECT_EQ(stored.Int("a"), 1);
    EXPECT_EQ(stored.Float("c"), 3.5f);
    EXPECT_FALSE(stored.Has("b") || stored.Has("d"));
}

TEST_F(SettingsTest, KeepsCredentialsApartAndBothPrivate) {
    Settings().Set("mI_ID", "aria");
    Credentials().Set("mI_PASSWORDID", "secret");
    EXPECT_FALSE(Settings().Has("mI_PASSWORDID"));
    EXPECT_EQ(Credentials().Text("mI_PASSWORDID"), "secret");
    for (const StoredValues* store : {&Settings(), &Credentials()})
        EXPECT_EQ(fs::status(store->Path()).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(SettingsTest, GoesOnWhenTheFileCannotBeWritten) {
    const std::string path = Settings().Path();
    fs::create_directories(path); // a folder stands where the file belongs
    // Set tells that the write failed but keeps the value in memory.
    EXPECT_FALSE(Settings().Set("volume", 5));
    EXPECT_FALSE(Settings().Set("speed", 7));
    EXPECT_EQ(Settings().Int("volume"), 5);
    fs::remove(path);
    // This write also carries the two that failed before: 5 + 7 = 12.
    EXPECT_TRUE(Settings().Set("height", 9));
    EXPECT_EQ(Reopened().Int("volume") + Reopened().Int("speed"), 12) << "what failed is tried again";
}

TEST_F(SettingsTest, ProgramsThatShareAFileChangeOnlyWhatTheySet) {
    Settings().Set("sound", 1);
    Settings().Set("guest", "first");
    StoredValues other = Reopened();
    other.Set("guest", "second");
    other.Delete("sound");
    // This store still remembers the old guest and sound; writing them back would undo what the
    // other one did.
    Settings().Set("speed", 2);
    EXPECT_EQ(Reopened().Text("guest"), "second");
    EXPECT_FALSE(Reopened().Has("sound"));
    // The other store has never read speed, and its write must not drop it.
    other.Set("guest", "second");
    EXPECT_EQ(Reopened().Int("speed"), 2);
}

TEST_F(SettingsTest, WritesSeveralChangesTogether) {
    {
        // While this object lives, changes are seen by readers but not written; the end of the
        // scope writes them.
        const StoredValues::Together together(Settings());
        Settings().Set("a", 1);
        Settings().Set("b", 2);
        EXPECT_EQ(Settings().Int("a"), 1);
        EXPECT_FALSE(fs::exists(Settings().Path()));
    }
    EXPECT_EQ(Reopened().Int("a") + Reopened().Int("b"), 3);
}

} // namespace
