#include "core/TextLines.h"
#include "tests/testworld/Sources.h"

#include <gmock/gmock.h>
#include <regex>

// Whatever text the code shows, the sample content has it in English and in Korean. For that to be seen, a
// text's number is written in one of two ways:
//
// - as the first argument of one of the Calls below, also as a choice: VDStringTable::Get(won ? 12370 : 12546)
// - anywhere else, in a table or a variable, as 12370_text
//
// Rows of the table of notices are found in the same ways: SHOW_BROADCAST_MESSAGE_POPUP(64), 64_notice.
//
// Layouts name the texts of their captions: "LabelText": { "id": 990001 }.
//
// What the sources named in Start show is needed before anything is downloaded, so it belongs to the tables
// that come with the program. So do the program's own texts, numbered from FirstOwn, which no other server's
// tables have. Everything else belongs to the downloaded ones.

namespace {

const Calls TextCalls = {"VDStringTable::Get(", "GetNicknameReplaceString(", "SHOW_MESSAGE_1(", "SHOW_MESSAGE_2("};
const Calls NoticeCalls = {"SHOW_BROADCAST_MESSAGE_POPUP(", "SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP("};
constexpr std::string_view Start[] = {"S05_PATCH_LOGIC", "GameUseServicePanel", "AssetBundleManager"};

constexpr const char* Downloaded = "content/bundles/stringtable/str_table_";
constexpr int FirstOwn = 990000;
constexpr const char* BuiltIn = "content/resources/Localization/StringTable/def_str_table_";

std::set<int> TextsIn(const std::string& code) {
    return NumbersIn(code, TextCalls, "_text");
}

/// The rows of one file by number. Numbers out of order would hide that one stands there twice.
std::map<int, std::string> Table(const fs::path& path) {
    std::map<int, std::string> texts;
    const std::string file = ReadFile(path);
    int last = 0;
    for (const TextRow& row : TextRows(file)) {
        const int id = engine::ParseInt(row.key, 0);
        EXPECT_GT(id, last) << path.filename() << " is sorted by number, and each stands there once";
        texts[last = id] = row.rest;
    }
    return texts;
}

std::multiset<std::string> Places(const std::string& text) {
    std::multiset<std::string> places;
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at)
        places.insert(text.substr(at, text.find_first_of(":}", at) - at));
    return places;
}

TEST(StringTablesTest, FindsTheTextsThatCodeShows) {
    EXPECT_THAT(TextsIn("VDStringTable::Get(1); VDStringTable::Get(2, 3); SHOW_MESSAGE_1(a > 4 ? 5 : f(x, 6), 7);\n"
                        "VDStringTable::Get(8 + i); VDStringTable::Get(\n 9); {10, 11_text}, some_text, Get(12)"),
                testing::ElementsAre(1, 2, 5, 9, 11));
}

TEST(StringTablesTest, EveryTextStandsThereInEnglishAndKorean) {
    const auto sources = Sources();
    for (const char* language : {"eng", "kor"}) {
        const auto downloaded = Table(Project() / (std::string(Downloaded) + language + ".csv"));
        const auto builtIn = Table(Project() / (std::string(BuiltIn) + language + ".csv"));
        for (const auto& [path, code] : sources) {
            const std::string name = path.stem();
            const bool start =
                std::ranges::any_of(Start, [&](std::string_view begin) { return name.starts_with(begin); });
            for (int id : TextsIn(code)) {
                const bool comesAlong = start || id >= FirstOwn;
                EXPECT_TRUE((comesAlong ? builtIn : downloaded).contains(id))
                    << id << " in " << path.filename() << " has no text in " << (comesAlong ? BuiltIn : Downloaded)
                    << language << ".csv";
            }
        }
    }
}

TEST(StringTablesTest, EveryCaptionStandsThereToo) {
    const std::regex caption(R"("LabelText"\s*:\s*\{\s*"id"\s*:\s*(\d+))");
    const auto downloaded = Table(Project() / (std::string(Downloaded) + "eng.csv"));
    const auto builtIn = Table(Project() / (std::string(BuiltIn) + "eng.csv"));
    for (const auto& file : fs::recursive_directory_iterator(Project() / "content")) {
        const fs::path ending = file.path().extension();
        if (ending != ".json" && ending != ".prefab")
            continue;
        const bool start = file.path().string().find("/resources/") != std::string::npos;
        const std::string layout = ReadFile(file.path());
        for (std::sregex_iterator found(layout.begin(), layout.end(), caption), end; found != end; ++found) {
            const int id = engine::ParseInt((*found)[1].str(), 0);
            EXPECT_TRUE(builtIn.contains(id) || (!start && downloaded.contains(id)))
                << id << " in " << file.path().filename();
        }
    }
}

/// Of two rows with one number, somebody would change only one.
TEST(StringTablesTest, OwnTextsHaveOneHome) {
    const auto downloaded = Table(Project() / (std::string(Downloaded) + "eng.csv"));
    for (const auto& [id, text] : Table(Project() / (std::string(BuiltIn) + "eng.csv")))
        EXPECT_TRUE(id < FirstOwn || !downloaded.contains(id)) << id;
}

TEST(StringTablesTest, LanguagesAgreeInNumbersAndPlaces) {
    for (const char* table : {Downloaded, BuiltIn}) {
        const auto english = Table(Project() / (std::string(table) + "eng.csv"));
        const auto korean = Table(Project() / (std::string(table) + "kor.csv"));
        for (const auto& [id, text] : english) {
            auto other = korean.find(id);
            ASSERT_TRUE(other != korean.end()) << id << " has no text in " << table << "kor.csv";
            EXPECT_EQ(Places(text), Places(other->second)) << id;
        }
        EXPECT_EQ(english.size(), korean.size());
    }
}

TEST(StringTablesTest, EveryNoticeStandsInItsTable) {
    const auto notices = Table(Project() / "content/bundles/data_csv/BROADCAST_MESSAGE_INFO.CSV");
    const auto texts = Table(Project() / (std::string(Downloaded) + "eng.csv"));
    for (const auto& [row, cells] : notices)
        EXPECT_TRUE(texts.contains(engine::ParseInt(engine::Split(cells, ',').at(5), 0))) << "of notice " << row;
    for (const auto& [path, code] : Sources())
        for (int row : NumbersIn(code, NoticeCalls, "_notice"))
            EXPECT_TRUE(notices.contains(row)) << row << " in " << path.filename();
}

/// Which form a Korean particle takes depends on the sound before it, which nobody knows of a name or a number.
TEST(StringTablesTest, NoParticleFollowsAValue) {
    const std::regex particle(R"(\}(\[-\]|['"\])])*\(?(을|를|이|가|은|는|와|과)([ -~]|$))");
    for (const char* table : {Downloaded, BuiltIn})
        for (const auto& [id, text] : Table(Project() / (std::string(table) + "kor.csv")))
            EXPECT_FALSE(std::regex_search(text, particle)) << id << ": " << text;
}

/// The content's page lists the words for the things of the game, and in its third column those that are not used.
TEST(StringTablesTest, OneThingHasOneWord) {
    std::vector<std::string> unused;
    const std::string page = ReadFile(Project() / "content/README.md");
    for (std::string_view line : TextLines(page)) {
        const std::vector<std::string> cells = engine::Split(line, '|');
        for (const std::string& word : engine::Split(cells.size() == 6 ? cells[3] : "", ','))
            if (!engine::Trim(word).empty())
                unused.push_back(engine::Trim(word));
    }
    ASSERT_THAT(unused, testing::Contains("종족"));
    for (const char* table : {Downloaded, BuiltIn})
        for (const auto& [id, text] : Table(Project() / (std::string(table) + "kor.csv")))
            for (const std::string& word : unused)
                EXPECT_EQ(text.find(word), text.npos) << id << ": " << text;
}

/// Whoever buys "3 Chests of the Four Winds" looks for a Chest of the Four Winds in his bag.
TEST(StringTablesTest, ProductsAreCalledLikeTheirItems) {
    const struct {
        const char* table;
        size_t name, item; // columns behind the number
    } shops[] = {{"data_csv/SHOP_GOLD_INFO", 0, 6},
                 {"data_csv/SHOP_GUILD_INFO", 0, 3},
                 {"common_csv/SHOP_GUERILLA_PRODUCT_INFO", 0, 5}};
    for (const char* language : {"eng", "kor"}) {
        const auto texts = Table(Project() / (std::string(Downloaded) + language + ".csv"));
        const auto text = [&](int id) {
            const auto found = texts.find(id);
            EXPECT_TRUE(found != texts.end()) << "there is no text " << id;
            return found == texts.end() ? "" : engine::ToLower(found->second);
        };
        for (const auto& shop : shops)
            for (const auto& [product, row] :
                 Table(Project() / "content/bundles" / (std::string(shop.table) + ".CSV"))) {
                SCOPED_TRACE(std::string(shop.table) + ", product " + std::to_string(product));
                const std::vector<std::string> cells = engine::Split(row, ',');
                const std::string name = text(engine::ParseInt(cells.at(shop.name), 0));
                const std::string item = text(500000 + engine::ParseInt(cells.at(shop.item), 0));
                for (const std::string& word : engine::Split(item, ' '))
                    EXPECT_THAT(name, testing::HasSubstr(word));
            }
    }
}

} // namespace
