/*
 * Checks three readers of plain text on small inputs: rows of a CSV file, settings by section and
 * key, and texts by name in the chosen language. They are forgiving in different ways, and the
 * expected values fix what each one does with blanks, quotes, repeated keys and bad rows. Loading
 * again replaces what was read before.
 */
#include "core/Debug.h"
#include "core/StrInfoTable.h"
#include "core/VDCSV.h"
#include "core/VDINI.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"
#include "engine/device/StartOptions.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

TEST(ReadersTest, CommaSeparatedRows) {
    // The first line is dropped as a header. Blanks around a cell go but a tab stays, an empty
    // line gives a row with one empty cell, and a comma at the end adds an empty cell. Quotes turn
    // into blanks: between a and b, two blanks and two quotes give four blanks.
    const struct {
        const char* text;
        std::vector<std::vector<std::string>> rows;
    } cases[] = {
        {"", {}},
        {"only,a header", {}},
        {"h\n a ,\"b, c\", d d \n", {{"a", "b, c", "d d"}}},
        {"h\r\na,\tb\r\nc", {{"a", "\tb"}, {"c"}}},
        {"h\na\n\nb\n", {{"a"}, {""}, {"b"}}},
        {"h\n\"a,\nb,c", {{"a,"}, {"b", "c"}}}, // a line's end closes the quotes
        {"h\na \"\" b,", {{"a    b", ""}}},
        {"h\na,\"b\"", {{"a", "b"}}},
    };
    // One table serves all cases, so rows left over from the case before would show up.
    VDCSV table;
    for (const auto& [text, rows] : cases) {
        table.Load(text);
        EXPECT_EQ(table.Rows, rows) << text;
    }
}

TEST(ReadersTest, SettingsBySectionAndKey) {
    VDINI ini;
    ini.Load("lost=1\r\n"
             "[app_info]\r\n"
             "  ver =  1.2 = x \r\n"
             ";note=kept\n"
             "=nothing\n"
             "[]=odd\n"
             "[ other ]\n"
             "ver=2\n"
             "[app_info]\n"
             "more=3\n");
    // The line is split at its first equals sign only, and the blanks around both halves go.
    EXPECT_EQ(ini.GetVal("app_info", "ver"), "1.2 = x");
    EXPECT_EQ(ini.GetVal("app_info", ";note"), "kept");
    EXPECT_EQ(ini.GetVal("app_info", "[]"), "odd");
    // A section that is opened a second time goes on where it left off.
    EXPECT_EQ(ini.GetVal("app_info", "more"), "3");
    // The blanks inside the brackets belong to the section's name.
    EXPECT_EQ(ini.GetVal(" other ", "ver"), "2");
    // The line stood before any section, so it is dropped.
    EXPECT_EQ(ini.GetVal("app_info", "lost"), "");
    EXPECT_EQ(ini.GetVal("App_Info", "ver"), "");

    ini.Load("[a]\nx=1\nx=2\ny=3");
    EXPECT_EQ(ini.GetVal("a", "x"), "1");
    EXPECT_EQ(ini.GetVal("a", "y"), "") << "a repeated key ends the reading";
    EXPECT_EQ(ini.GetVal("app_info", "ver"), "");
}

TEST(ReadersTest, TextsByName) {
    auto load = [](const char* language, const std::string& rows) {
        // The language has to be set before SetUp. It is cleared again after loading so that later
        // tests do not inherit it.
        SetStartOption("language", language);
        StrInfoTable::SetUp();
        StrInfoTable::Load(*TextAsset::Read("String", "key,note,kor,eng\n" + rows, Resources()));
        SetStartOption("language", "");
    };
    const std::string rows = "A,note,\"가; 나\",\"It’s; `so`, \"\"yes\"\"\\n\"\n"
                             "B,note,다,b\n"
                             "B,note,라,c\n";
    load("en", rows);
    // The semicolon has become a comma, the curly apostrophe a straight one and the backquotes
    // double quotes. The doubled quotes around "yes" are gone, and the written \n is a real line
    // break.
    EXPECT_EQ(StrInfoTable::GetStrInfoText("A"), "It's, \"so\", yes\n");
    // Rows with the same name are joined in order, here b and c.
    EXPECT_EQ(StrInfoTable::GetStrInfoText("B"), "bc");
    EXPECT_EQ(StrInfoTable::GetStrInfoText("C"), std::nullopt);
    // The row for C has no English column. That ends the reading even though Korean is wanted, so
    // D is not found.
    load("ko", rows + "C,note,마\nD,note,바,d");
    EXPECT_EQ(StrInfoTable::GetStrInfoText("A"), "가, 나");
    EXPECT_EQ(StrInfoTable::GetStrInfoText("B"), "다라");
    EXPECT_EQ(StrInfoTable::GetStrInfoText("D"), std::nullopt) << "a bad row ends the reading";
}

} // namespace
