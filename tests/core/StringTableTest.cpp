/*
 * Checks the numbered texts of the program: how a table is read, how values and the player's name
 * are filled in, and how the language picks the table. The localization chooses the language and
 * loads a table, and the string table then answers by number. A text that cannot be found gives a
 * marked number rather than a failure.
 */
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace engine;

namespace {

void SetTable(const std::string& text) {
    // Comes first because it loads the program's own table, and the text under test has to be
    // loaded after that.
    VDLocalization::Initialize();
    VDStringTable::Load(*TextAsset::Read("table", text, Resources()));
}

TEST(StringTableTest, ReadsRowsOfNumberAndText) {
    // Lines that do not start with a positive number are passed over, so a header may stand
    // anywhere. Only the first comma divides, which keeps "a, b" whole, and for a repeated number
    // the last row counts.
    SetTable("no header\n"
             ",nor this\r\n"
             "id,text\r\n"
             "\n"
             " 900001 ,Hello\r\n"
             "900002, \" Line one\\nLine two\" \n"
             "900003, a, b \n"
             "900004,first\n"
             "900004,last\n"
             "0,none\n"
             "-5,none\n"
             "9000x5,none\n"
             "900006,<{0:D2}> {1}");
    // Zero and below are called invalid, while a positive number without a text comes back with
    // "_!S" after it. Quotes come off, but the blank inside them stays.
    const std::pair<int, const char*> texts[] = {
        {900001, "Hello"},    {900002, " Line one\nLine two"}, {900003, "a, b"},      {900004, "last"},
        {0, "InvalidID - 0"}, {-5, "InvalidID - -5"},          {900005, "900005_!S"},
    };
    for (auto [id, text] : texts)
        EXPECT_EQ(VDStringTable::Get(id), text) << id;
    // D2 pads the number 7 to two digits.
    EXPECT_EQ(VDStringTable::Get(900006, 7, "x"), "<07> x");
    EXPECT_EQ(VDStringTable::GetKey("a, b"), 900003);
    // The rows with this text had unusable numbers, so nothing was stored, and 0 stands for not
    // found.
    EXPECT_EQ(VDStringTable::GetKey("none"), 0);
}

TEST(StringTableTest, NamesThePlayer) {
    SetTable("id,text\n900001,[UserName]? Yes, [UserName]!");
    G_AVATAR_INFO& avatar = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    avatar.mAvatarName = "Bora";
    EXPECT_EQ(VDStringTable::GetNicknameReplaceString(900001), "Bora? Yes, Bora!");
    // Unlike Get, this gives the "_!S" form for the number 0 too.
    EXPECT_EQ(VDStringTable::GetNicknameReplaceString(0), "0_!S");
}

TEST(StringTableTest, ADownloadedTableReplacesTheOneThatCameWithTheProgram) {
    const std::filesystem::path folder = testing::TempDir() + "/stringtable";
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "str_table_eng.csv") << "id,text\n900001,English\n900002,only English\n";
    std::ofstream(folder / "str_table_kor.csv") << "id,text\n900001,한국어\n";
    // Registered before the localization starts, yet the program's own table is still used at
    // first. The downloaded one takes over with RESetup.
    Global().New_AssetBundles["stringtable"] = std::make_shared<Bundle>("stringtable", FileTree::Open(folder));

    VDLocalization::Initialize();
    EXPECT_FALSE(VDStringTable::Get(1).ends_with("_!S"));
    const struct {
        int32_t language;
        std::string first, second;
    } cases[] = {
        {10, "English", "only English"},
        {23, "한국어", "900002_!S"},
        {41, "English", "only English"}, // without a table of its own
    };
    for (const auto& [language, first, second] : cases) {
        OptionData::Instance().OptionSetting.SetLanguage(language);
        VDLocalization::RESetup();
        EXPECT_EQ(VDStringTable::Get(900001), first) << language;
        // Korean has a table without this number, and the English text does not step in. English
        // serves only a language that has no table at all.
        EXPECT_EQ(VDStringTable::Get(900002), second) << language;
        // The old table is replaced as a whole, not added to, so its first text is gone.
        EXPECT_EQ(VDStringTable::Get(1), "1_!S");
    }
}

TEST(StringTableTest, KnowsItsLanguages) {
    EXPECT_EQ(VDLocalization::LangIDToExt(41), "chn_bun");
    EXPECT_EQ(VDLocalization::LangIDToExt(14), "kor");
    EXPECT_EQ(VDLocalization::LangExtToID("rus"), 30);
    // Capitals matter: an unknown name gives 23, the number for Korean.
    EXPECT_EQ(VDLocalization::LangExtToID("RUS"), 23);
    EXPECT_EQ(VDLocalization::LangExtToID(37), 37);
    // 14 has a file ending but is not a supported language, so it turns into 23, while 37 is kept.
    EXPECT_EQ(VDLocalization::LangExtToID(14), 23);
    EXPECT_FALSE(VDLocalization::IsSupportLanguage(14));
}

} // namespace
