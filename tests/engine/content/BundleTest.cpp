/*
 * Writes small folders to disk, opens them as bundles and loads linked notes from them. Each note
 * loads the one it names while it is being read, so a single load can pull in a whole chain. The
 * tests follow those links to see where names are sought, how long assets live and what is logged
 * when a file is no good.
 */
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/content/Resources.h"

#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// A file whose text is the name of another that it needs.
struct Note : Asset {
    static constexpr std::string_view Endings = ".note .memo";
    static std::unique_ptr<Note> Read(const std::string&, std::string_view bytes, AssetSource& home) {
        if (bytes == "broken")
            throw Failure("no note");
        auto note = std::make_unique<Note>();
        note->text = bytes;
        // This recurses until a name finds nothing; the note is then still good, with an empty
        // reference.
        note->next = home.Load<Note>(bytes);
        return note;
    }
    std::string text;
    Ref<Note> next;
};

class BundleTest : public testing::Test {
protected:
    void SetUp() override {
        SetLogListener([this](std::string_view line) { log.emplace_back(line); });
    }
    void Write(const std::string& path, std::string_view text) {
        std::filesystem::create_directories((root / path).parent_path());
        std::ofstream(root / path) << text;
    }
    Bundle Open(const std::string& name) { return Bundle(name, FileTree::Open(root / name)); }

    // Nothing here clears this folder, so files that one test writes under a/ can still be there
    // for another.
    std::filesystem::path root = std::filesystem::path(testing::TempDir()) / "bundles";
    std::vector<std::string> log;
};

TEST_F(BundleTest, FindsFilesByPathOrNameWhateverTheirCaseAndEnding) {
    Write("a/Deep/Tree.memo", "tree");
    Write("a/tree.txt", "");
    Write("a/Deep/plain", "plain");
    Bundle bundle = Open("a");

    Ref<Note> tree = bundle.Load<Note>("deep/tree");
    ASSERT_TRUE(tree);
    EXPECT_EQ(tree->AssetName(), "Tree");
    // Any ending of the type stands for the others, so TREE.NOTE finds Tree.memo. The bare "tree"
    // is not confused by tree.txt, whose ending is not a note's.
    for (const char* name : {"Deep/Tree.memo", "DEEP/TREE.NOTE", "tree", "Tree.note"})
        EXPECT_EQ(bundle.Load<Note>(name), tree) << name;
    EXPECT_TRUE(bundle.Load<Note>("plain"));
    // A partial path has to start at a whole folder name, which rules out "eep/tree".
    for (const char* name : {"", "Deep", "eep/tree", "../a/tree", "Deep/", ".memo"})
        EXPECT_FALSE(bundle.Load<Note>(name)) << name;
}

TEST_F(BundleTest, EndsWithItsAssetsAndFindsWhatTheyNeedElsewhere) {
    Write("a/own.note", "shared");
    Write("a/far.note", "other");
    Write("b/shared.note", "in b");
    Write("b/other.note", "in b");
    Write("resources/shared.note", "in resources");
    OpenResources(root / "resources");
    Bundle a = Open("a");
    // Bundle b is not open yet, so "shared" can come only from the resources, and it stays bound
    // to them after b opens.
    Ref<Note> own = a.Load<Note>("own"), far;
    {
        Bundle b = Open("b");
        far = a.Load<Note>("far");
        EXPECT_EQ(own->next->text, "in resources");
        EXPECT_EQ(far->next->text, "in b");
        EXPECT_FALSE(a.Load<Note>("other")) << "only what a file refers to is sought elsewhere";
    }
    // The note itself belongs to a; what it refers to ended together with b.
    EXPECT_TRUE(far);
    EXPECT_FALSE(far->next);
    EXPECT_THROW(OpenResources(root / "none"), Failure);
    EXPECT_TRUE(own->next) << "the former resources stay";
    OpenResources();
}

TEST_F(BundleTest, ReleasesWhatNobodyRefersTo) {
    Write("a/first.note", "second");
    Write("a/second.note", "third");
    Write("a/third.note", "none");
    Bundle bundle = Open("a");
    Ref<Note> first = bundle.Load<Note>("first"), third = bundle.Load<Note>("third");
    ReleaseUnusedAssets();
    EXPECT_TRUE(first->next->next == third) << "the second is still in use by the first";
    // This lets go of the first and, through it, the second; the third has a reference of its own.
    first = nullptr;
    ReleaseUnusedAssets();
    EXPECT_TRUE(third);
    Ref<Note> second = bundle.Load<Note>("second");
    EXPECT_TRUE(second->next == third) << "it was loaded again";
    EXPECT_EQ(bundle.ReleaseUnused(), 0);
}

TEST_F(BundleTest, ReportsAFileThatIsNoGoodOnceAndTakesItAsMissing) {
    Write("a/bad.note", "broken");
    Write("a/snake.note", "snake");
    // Note 0 names 1, 1 names 2 and so on, a chain long enough to meet the limit on nested loads.
    for (int i = 0; i < 100; ++i)
        Write("a/" + std::to_string(i) + ".note", std::to_string(i + 1));
    Bundle bundle = Open("a");

    for (int i = 0; i < 2; ++i)
        EXPECT_FALSE(bundle.Load<Note>("bad"));
    EXPECT_THAT(log, ElementsAre("a/bad.note: no note"));

    log.clear();
    // The snake names itself: the inner load counts as missing, and the outer one still succeeds.
    EXPECT_FALSE(bundle.Load<Note>("snake")->next);
    EXPECT_THAT(log, ElementsAre(HasSubstr("a/snake.note")));

    log.clear();
    EXPECT_TRUE(bundle.Load<Note>("0"));
    EXPECT_THAT(log, ElementsAre(HasSubstr("too many files")));
}

} // namespace
