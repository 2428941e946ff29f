/*
 * Feeds bundles from memory with prefabs and atlases that are small on disk but huge or very deep
 * once read. Such files have to come out as missing, without a crash.
 */
#include "engine/content/Bundle.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Template.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct MemoryFiles : FileTree {
    explicit MemoryFiles(std::map<std::string, std::string> files) : files(std::move(files)) {
        // The parameter has been moved from and hides the member, hence this->files.
        for (const auto& [name, bytes] : this->files)
            paths.push_back(name);
    }
    std::string Read(size_t index) override { return files.at(paths[index]); }
    std::map<std::string, std::string> files;
};

std::string Repeat(std::string_view text, int times) {
    std::string all;
    while (times-- > 0)
        all += text;
    return all;
}

TEST(HostileFilesTest, FilesThatWouldExhaustMemoryOrStackAreMissing) {
    const std::string deep = Repeat("[", 200'000) + Repeat("]", 200'000);
    std::map<std::string, std::string> files{
        {"deep.prefab", R"({"Label": {"text": )" + deep + "}}"},
        {"deep.atlas", deep},
        {"wide0.prefab", "{}"},
        {"tall0.prefab", "{}"},
    };
    for (int i = 1; i < 100; ++i) {
        const std::string before = std::to_string(i - 1), name = std::to_string(i) + ".prefab";
        // Each wide prefab uses the one before it nine times, so its size grows ninefold per step.
        // The closing {} follows the last comma and keeps the JSON valid.
        files["wide" + name] = R"({"children": [)" + Repeat(R"({"use": "wide)" + before + R"("},)", 9) + "{}]}";
        files["tall" + name] = R"({"children": [{"use": "tall)" + before + R"("}]})";
    }
    Bundle bundle("hostile", std::make_unique<MemoryFiles>(std::move(files)));
    EXPECT_FALSE(bundle.Load<Template>("deep"));
    EXPECT_FALSE(bundle.Load<Atlas>("deep"));
    for (const char* name : {"wide", "tall"}) {
        // Counts up to the first refusal: modest nesting must load, but the limit has to strike
        // before the end.
        int good = 0;
        while (good < 100 && bundle.Load<Template>(name + std::to_string(good)))
            ++good;
        EXPECT_GT(good, 3) << name;
        EXPECT_LT(good, 99) << name;
    }
}

} // namespace
