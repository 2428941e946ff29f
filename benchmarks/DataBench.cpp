/*
 * Measures loading the data tables and asking them for values at sizes far above those of the
 * sample content. FullTables copies the sample tables to a temporary folder, grows three of them,
 * packs the result and opens it as the bundle that the loaders behind Data() read; its destructor
 * closes the stage and removes the folder. The benchmarks build their FullTables before the loop,
 * so that work is not in their times.
 */
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/TextAsset.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Bundles.h"
#include "testworld/Pack.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

using namespace engine;

namespace {

namespace fs = std::filesystem;

/// So many rows, where the sample content has a few: those again and again, under new numbers.
constexpr std::pair<const char*, int> Sizes[] = {{"ITEM_INFO", 20000}, {"SKILL_INFO", 5000}, {"MONSTER_INFO", 3000}};

// Keeps the heading line and repeats the rows below it, putting a running number in place of the
// first cell. With rows "7,x" and "8,y" and three wanted, the result is "1,x", "2,y", "3,x". The
// text needs at least one row, and its rows need a comma and a line end, the last one too.
std::string Grown(const std::string& text, int rows) {
    const size_t begin = text.find('\n') + 1;
    std::string grown = text.substr(0, begin);
    size_t at = begin;
    for (int number = 1; number <= rows; ++number) {
        const size_t comma = text.find(',', at), end = text.find('\n', at) + 1;
        grown += std::to_string(number) + text.substr(comma, end - comma);
        // Past the last row it goes back to the first one below the heading, not to the heading
        // itself.
        at = end < text.size() ? end : begin;
    }
    return grown;
}

/// The sample content with tables of the game's real size, packed as players download them.
class FullTables {
public:
    // The order matters: the sample bundles have to be open while Sample reads from them, the
    // grown files have to be written before Pack, and Open needs what Pack has made.
    FullTables() {
        OpenSampleBundles();
        VDLocalization::RESetup();
        fs::create_directories(folder / "content/bundles");
        const fs::path tables = folder / "content/bundles/data_csv";
        // Without the recursive option this copies the files directly in the folder and leaves out
        // subfolders. The grown tables then replace their copies, and the other tables stay as
        // small as they are.
        fs::copy(fs::canonical(SampleBundles() / "data_csv"), tables);
        for (const auto& [name, rows] : Sizes)
            if (const Ref<TextAsset> table = Sample(name)) {
                const std::string text = Grown(table->Text(), rows);
                // The stream is a temporary, so the file is flushed and closed at the end of this
                // statement, before it is packed. Binary mode keeps the line ends as they are.
                std::ofstream(tables / (std::string(name) + ".CSV"), std::ios::binary) << text;
                if (text.size() > largest.size())
                    largest = text;
            }
        testworld::Pack(folder / "content", folder / "packed");
        Open();
    }
    ~FullTables() {
        CloseStage();
        fs::remove_all(folder);
    }

    /// Again as before anything was read from it.
    void Open() { OpenBundle("data_csv", FileTree::Open(folder / "packed/Android/data_csv")); }

    std::string largest; // of the tables: the items

private:
    static Ref<TextAsset> Sample(const std::string& table) {
        return Global().New_AssetBundles["data_csv"]->Load<TextAsset>(table + ".CSV");
    }

    // The process number keeps two runs at the same time apart. Within one process the name is the
    // same each time, so only one FullTables may exist at once.
    fs::path folder = fs::temp_directory_path() / ("tables-" + std::to_string(getpid()));
};

/// As after the first login, and after every other one.
void LoadTables(benchmark::State& state, bool first) {
    FullTables tables;
    for (auto _ : state) {
        // The first login is imitated by opening the bundle again in each pass, outside the
        // measured time. Otherwise only the constructor has opened it, and passes after the first
        // load from a bundle already read.
        if (first) {
            state.PauseTiming();
            tables.Open();
            state.ResumeTiming();
        }
        // An exception that left the benchmark would end the whole program; this way it is
        // reported as the error of this one.
        try {
            Data().LoadCsvData();
        } catch (const std::exception& failure) {
            state.SkipWithError(failure.what());
        }
    }
}
BENCHMARK_CAPTURE(LoadTables, first, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LoadTables, again, false)->Unit(benchmark::kMillisecond);

void LoadItems(benchmark::State& state) {
    FullTables tables;
    for (auto _ : state)
        Data().LOAD_ITEM_INFO_FROM_CSV();
}
BENCHMARK(LoadItems)->Unit(benchmark::kMillisecond);

// Only looks for commas and builds nothing, as a measure to hold LoadItems against.
void SplitItemsAtCommas(benchmark::State& state) {
    FullTables tables;
    for (auto _ : state) {
        size_t cells = 0;
        for (size_t at = 0; (at = tables.largest.find(',', at)) != std::string::npos; ++at)
            ++cells;
        benchmark::DoNotOptimize(cells);
    }
}
BENCHMARK(SplitItemsAtCommas)->Unit(benchmark::kMillisecond);

void AskForItems(benchmark::State& state) {
    FullTables tables;
    const S03_DATA_OBJECT& data = Data();
    Data().LOAD_ITEM_INFO_FROM_CSV();
    uint32_t number = 1;
    for (auto _ : state) {
        // Unsigned arithmetic wraps around, which scatters the numbers over the table without the
        // cost of a random generator. The first pass turns 1 into 1015568748 and asks for item
        // 8748.
        number = number * 1664525 + 1013904223;
        benchmark::DoNotOptimize(data.GET_LEVEL_WITH_ITEM_DATA(int32_t(number % 20000)));
    }
}
BENCHMARK(AskForItems);

/// All nine of a character that wears something in every slot, with jewels in all sockets.
void CombatStats(benchmark::State& state) {
    FullTables tables;
    S03_DATA_OBJECT& data = Data();
    data.LoadCommonCsvData();
    data.LoadCsvData();
    G_AVATAR_INFO avatar;
    avatar.Initialize();
    G_OBJECT_FOR_AVATAR object;
    object.Initialize();
    avatar.mLevel = 169;
    int32_t number = 0;
    for (Array<ITEM_FACTOR>* slots : {&avatar.mEquipInfo, &avatar.mEquipInfo_2})
        for (ITEM_FACTOR& item : *slots) {
            // The count runs on through both sets of slots: the third slot holds item 1500, with
            // 1501 to 1504 in its first four sockets.
            item.mIndex = number += 500;
            item.mImprove = item.mMelt = 5;
            item.mSocketInfo = {number + 1, number + 2, number + 3, number + 4, 0};
        }
    // One pass asks for all the stats, so the time reported is their sum and not that of a single
    // one.
    for (auto _ : state)
        for (auto stat : {&S03_DATA_OBJECT::GET_LIFE_WITH_MY_CHARACTER, &S03_DATA_OBJECT::GET_MANA_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER,
                          &S03_DATA_OBJECT::GET_CRITICAL_WITH_MY_CHARACTER})
            benchmark::DoNotOptimize((data.*stat)(avatar, object));
}
BENCHMARK(CombatStats)->Unit(benchmark::kMicrosecond);

} // namespace
