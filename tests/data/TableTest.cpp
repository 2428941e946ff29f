/*
 * Feeds small made-up tables to the reader and checks which cells it accepts, where a table ends
 * and how trouble is reported. Load runs the whole path: it skips the header, then ReadRows has
 * each Creature read its own cells. There are three outcomes to tell apart: a table that quietly
 * ends early, a bad cell that throws a Failure, and a doubtful text that only leaves a line in the
 * log.
 */
#include "data/Table.h"
#include "core/Debug.h"
#include "engine/base/Failure.h"

#include <gtest/gtest.h>

using engine::Failure;

namespace {

struct Creature {
    int32_t number = 0, level = 0, story = 0;
    float speed = 0;
    bool wild = true;
    std::string name;
    std::vector<int32_t> zones;
    engine::Fixed<int32_t, 2> type;
    engine::Vec3 home{0};

    // Each call takes the next cell, so the order must be that of the header, and their number
    // must match the width of 10. The unused note needs its Skip, or the cells after it would move
    // up by one.
    void Read(TableReader& cell) {
        cell.Key(number);
        cell(name);
        cell(level);
        cell.Lenient(story);
        cell(speed);
        cell(wild);
        cell.Skip();
        cell(zones);
        cell.Bracketed(type);
        cell(home);
    }
};

constexpr TableKind Kind = {.name = "CREATURES", .width = 10, .loader = "LOAD_CREATURES", .lowest = 1};
const std::string Header = "number,name,level,story,speed,wild,note,zones,type,home\r\n";

Table<Creature> Load(const std::string& rows) {
    Table<Creature> table;
    TableReader cells(Kind.name, rows);
    // A header with too few columns leaves the table empty instead of throwing.
    if (cells.SkipHeader(Kind.width))
        ReadRows(table, cells, Kind);
    return table;
}

// Packs the odd but valid forms into one row: spaces around a number, a word where a lenient
// number belongs (read as 0), quotes within a text, an empty list entry (also 0) and the highest
// 32-bit number.
std::string Row(const std::string& number) {
    return number + ",Wolf, 12 ,none,1.5,TRUE,a \"note\",3||5,( -4)(2147483647),1|2.5|-3\r\n";
}

TEST(TableTest, ReadsEveryFormOfCell) {
    const Table<Creature> table = Load(Header + Row("7") + Row("3"));
    ASSERT_EQ(table.Size(), 2u);
    EXPECT_EQ(table.begin()->first, 7) << "rows keep the order of the file";
    const Creature& wolf = table.Get(3);
    EXPECT_EQ(wolf.name, "Wolf");
    EXPECT_EQ(wolf.level, 12);
    EXPECT_EQ(wolf.story, 0);
    EXPECT_EQ(wolf.speed, 1.5f);
    EXPECT_TRUE(wolf.wild);
    EXPECT_EQ(wolf.zones, (std::vector<int32_t>{3, 0, 5}));
    EXPECT_EQ(wolf.type[0], -4);
    EXPECT_EQ(wolf.type[1], 2147483647);
    EXPECT_EQ(wolf.home, engine::Vec3(1, 2.5f, -3));
    EXPECT_EQ(table.Get(99).name, "") << "a missing row has its initial state";
}

TEST(TableTest, TakesAsManyBracketsAsTheColumnHolds) {
    const std::pair<const char*, std::pair<int, int>> cases[] = {
        {"(0)(0)", {0, 0}}, {"(0)(7)", {0, 7}}, {"(0)(0)(9)", {0, 0}}, {"(10)(2)x", {10, 2}}};
    // The column takes two brackets and ignores what follows them. The check of home shows that
    // the next cell is still found after such a rest.
    for (const auto& [cell, type] : cases) {
        const Table<Creature> table = Load(Header + "1,Wolf,1,1,1,true,,3," + cell + ",1|2|3\r\n");
        EXPECT_EQ(table.Get(1).type, (engine::Fixed<int32_t, 2>{type.first, type.second})) << cell;
        EXPECT_EQ(table.Get(1).home, engine::Vec3(1, 2, 3)) << cell;
    }
}

TEST(TableTest, EndsWhereTheTableDoes) {
    // None of these cases throws: the rows before the trouble stay, and those after it are
    // dropped, even good ones. Cutting the last row to 40 letters ends it right after its zones,
    // so that type and home are missing.
    const struct {
        const char* what;
        std::string text;
        size_t rows;
    } cases[] = {
        {"nothing", "", 0},
        {"a header that is too short", "number,name\r\n", 0},
        {"the header alone", Header, 0},
        {"a number that is taken", Header + Row("1") + Row("1") + Row("2"), 1},
        {"a number below the lowest", Header + Row("1") + Row("0") + Row("2"), 1},
        {"a zero byte", Header + Row("1") + std::string(1, '\0') + Row("2"), 1},
        {"a lost end of the last row", Header + Row("1") + Row("2").substr(0, 40), 1},
        {"a last row without its line end", Header + Row("1") + "2,Wolf,1,1,1,true,,3,(4)(9),1|2|3", 1},
    };
    for (const auto& [what, text, rows] : cases)
        EXPECT_EQ(Load(text).Size(), rows) << what;
}

struct Pack {
    std::vector<int32_t> wolves;
    void Read(TableReader& cell) { cell.Strict(wolves); }
};

TEST(TableTest, AListWithoutItsLineEndIsLeftOutLikeAnyCell) {
    Table<Pack> table;
    TableReader cells("PACKS", "number,wolves\r\n1,3|4\r\n2,5|6");
    ASSERT_TRUE(cells.SkipHeader(2));
    ReadRows(table, cells, {.name = "PACKS", .width = 2});
    EXPECT_EQ(table.Size(), 1u);
}

TEST(TableTest, NamesTheCellThatIsNoGood) {
    // Rows count from 1 without the header, columns also from 1. 99999999999 is too big for 32
    // bits, and the text after a bracket is an error only while a bracket is still missing. An
    // empty line fails at its first cell, since its number is required.
    const std::pair<std::string, const char*> cases[] = {
        {"2,Wolf,twelve", "CREATURES, row 2, column 3: \"twelve\""},
        {"2,Wolf,99999999999", "column 3"},
        {"2,Wolf,1,,fast", "column 5"},
        {"2,Wolf,1,,1,x,,,(4)x", "column 9"},
        {"2,Wolf,1,,1,x,,,(4)(5),1|2", "column 10"},
        {"", "row 2, column 1"},
    };
    for (const auto& [row, place] : cases) {
        try {
            Load(Header + Row("1") + row + "\r\n");
            ADD_FAILURE() << row;
        } catch (const Failure& failure) {
            EXPECT_NE(std::string(failure.what()).find(place), std::string::npos) << failure.what();
        }
    }
}

TEST(TableTest, TellsWhenItIsNoSuchTable) {
    const std::pair<std::string, const char*> cases[] = {
        {"number,name\r\n", "CREATURES, column 3"},
        {std::string("n\0u\0m\0", 6), "CREATURES, column 1"}, // 16 bits a letter
        {Header + Row("1") + "2,\uFFFD\uFFFD,1,1,1,true,,3,(4)(9),1|2|3\r\n", "CREATURES, row 2, column 2"},
        {Header + Row("1"), ""},
        {"", ""},
    };
    Debug::developerConsoleVisible() = true;
    for (const auto& [text, place] : cases) {
        testing::internal::CaptureStderr();
        Load(text);
        const std::string log = testing::internal::GetCapturedStderr();
        // An empty place means that nothing at all may be logged, as for a good table and for an
        // empty text.
        EXPECT_TRUE(*place ? log.find(place) != log.npos : log.empty()) << log;
    }
}

} // namespace
