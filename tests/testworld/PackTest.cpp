/*
 * Checks how a content folder is packed into bundles and how these are served, fetched, cached and
 * opened. The constructor writes a small content tree and packs it, and a local server offers the
 * result. Write changes only the content, so a test must pack again before a fetch can see the
 * change. HashOf reads a bundle's hash from the served manifest; handed to Fetch, it says which
 * version is wanted and what the cache may answer with. Cached lists the files in the cache
 * folder, by which the tests see what was kept.
 */
#include "testworld/Pack.h"

#include "engine/base/Failure.h"
#include "engine/content/BundleCache.h"
#include "engine/content/Manifest.h"
#include "engine/content/TextAsset.h"
#include "engine/device/StartOptions.h"
#include "testworld/ContentServer.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <random>

namespace fs = std::filesystem;
using namespace engine;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

// Binary mode keeps the bytes as they are, so packed files can be compared. A file that cannot be
// opened reads as an empty string.
std::string Read(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

/// Content that is packed and served.
class PackTest : public testing::Test {
protected:
    // The server is a member and therefore made before this body runs, when its folder has not yet
    // been packed by this test.
    PackTest() {
        Write("bundles/texts/Deep/Hello.txt", "hello");
        Write("bundles/data_csv/N.CSV", "1,2");
        Write("bundles/data_csv/.hidden", "");
        Write("resources/DNS.txt", "dns");
        Write("app_cfg.txt", "[app_info]\nver=1\n");
        testworld::Pack(root / "content", root / "packed");
    }

    void Write(const std::string& path, const std::string& text) {
        fs::create_directories((root / "content" / path).parent_path());
        // The stream is a temporary, so the file is written and closed by the end of this line,
        // and Pack may read it at once.
        std::ofstream(root / "content" / path) << text;
    }
    // Waits until the request is done, whether well or badly; the caller must look at Error() or
    // at what Take() gives.
    std::shared_ptr<BundleRequest> Fetch(const std::string& name, Hash128 hash = {}) {
        auto request = RequestBundle(name, server.Url() + name, hash);
        while (!request->Done())
            ;
        return request;
    }
    /// The hash of a bundle as the served manifest gives it.
    Hash128 HashOf(std::string_view name) {
        std::unique_ptr<Bundle> bundle = Fetch("Android")->Take();
        for (const Manifest::Entry& entry : bundle->Load<Manifest>("bundles")->Entries())
            if (entry.name == name)
                return entry.hash;
        // A name that the manifest does not list gives a default hash, not a failure.
        return {};
    }
    std::vector<fs::path> Cached() {
        std::vector<fs::path> files;
        std::error_code none;
        // With an error code, a folder that does not exist yet gives an empty list instead of
        // throwing. The order of the files is not fixed, so tests take the first one only while
        // there is just one.
        for (const fs::directory_entry& entry : fs::directory_iterator(cache, none))
            files.push_back(entry.path());
        return files;
    }

    fs::path root = fs::path(testing::TempDir()) / "pack";
    fs::path cache = fs::path(DataFolder()) / "bundles";
    // Must stay below `root`, from which it takes its folder, because members are initialised in
    // the order they are declared.
    testworld::ContentServer server{root / "packed" / "Android"};
};

TEST_F(PackTest, GivesTheSameBytesForTheSameFilesAndOnlyWritesWhatChanged) {
    fs::path first = root / "packed", second = root / "elsewhere" / "again";
    // The files are made 50 hours older and packed into another folder: neither their times nor
    // the target's path may show in the bytes.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root / "content"))
        fs::last_write_time(entry.path(), fs::file_time_type::clock::now() - std::chrono::hours(50));
    testworld::Pack(root / "content", second);
    for (const char* file :
         {"Android/texts", "Android/data_csv", "Android/Android", "Android/BundleSize", "resources.zip"})
        EXPECT_EQ(Read(first / file), Read(second / file)) << file;
    EXPECT_EQ(Read(first / "Android/app_cfg.txt"), "[app_info]\nver=1\n");
    // The sizes come below a heading in the order of the names, and each must be the true size of
    // the packed file.
    EXPECT_THAT(Read(first / "Android/BundleSize"),
                StartsWith("name,size\ndata_csv," + std::to_string(fs::file_size(first / "Android/data_csv")) +
                           "\ntexts," + std::to_string(fs::file_size(first / "Android/texts")) + "\n"));

    // The time of the unchanged bundle is noted, and must be the same after the next packing
    // although another bundle has changed and a new one has come.
    fs::file_time_type texts = fs::last_write_time(second / "Android/texts");
    Write("bundles/data_csv/N.CSV", "1,2,3");
    Write("bundles/new/A.txt", "a");
    testworld::Pack(root / "content", second);
    EXPECT_EQ(fs::last_write_time(second / "Android/texts"), texts);
    // Only `second` is packed again, so `first` still holds the old data to compare with.
    EXPECT_NE(Read(first / "Android/data_csv"), Read(second / "Android/data_csv"));
    EXPECT_TRUE(fs::exists(second / "Android/new"));

    // A bundle whose folder has gone from the content must also go from the packed files.
    fs::remove_all(root / "content/bundles/new");
    testworld::Pack(root / "content", second);
    EXPECT_FALSE(fs::exists(second / "Android/new"));

    // The manifest itself is packed as Android/Android, so a content folder of that name would
    // claim the same file and is refused.
    Write("bundles/Android/A.txt", "a");
    EXPECT_THROW(testworld::Pack(root / "content", second), Failure);
    EXPECT_THROW(testworld::Pack(root / "none", second), Failure);
}

TEST_F(PackTest, BundlesAreFetchedOnceAndThenOpenedWithoutTheNetwork) {
    Hash128 hash = HashOf("texts");
    std::string url = server.Url() + "texts";
    EXPECT_FALSE(BundleCached(url, hash));
    EXPECT_THAT(Cached(), IsEmpty()) << "the manifest is never kept";

    auto fetched = Fetch("texts", hash);
    EXPECT_EQ(fetched->Error(), "");
    EXPECT_EQ(fetched->Take()->Load<TextAsset>("hello")->Text(), "hello");
    EXPECT_TRUE(BundleCached(url, hash));
    // Address and hash must both fit: the same address with another bundle's hash is not in the
    // cache.
    EXPECT_FALSE(BundleCached(url, HashOf("data_csv")));
    // Clears the requests made so far, so that the empty list below speaks for the second request
    // alone.
    server.TakeRequests();

    // Not through Fetch, which would wait: a cached bundle has to be done at once.
    auto again = RequestBundle("again", url, hash);
    ASSERT_TRUE(again->Done());
    std::unique_ptr<Bundle> open = again->Take();
    EXPECT_THAT(server.TakeRequests(), IsEmpty());

    // A new version takes the place of the old one, which stays usable where it is open.
    Write("bundles/texts/Deep/Hello.txt", "good day");
    testworld::Pack(root / "content", root / "packed");
    EXPECT_EQ(Fetch("texts", HashOf("texts"))->Take()->Load<TextAsset>("hello")->Text(), "good day");
    EXPECT_EQ(open->Load<TextAsset>("hello")->Text(), "hello");
    // Still one file, so the new version has replaced the old one in the cache and not joined it.
    EXPECT_EQ(Cached().size(), 1);
}

TEST_F(PackTest, ABundleFarLargerThanAnnouncedIsRefused) {
    std::string noise(3'000'000, ' ');
    // Noise hardly shrinks when packed, so the bundle stays near 3 MB. The generator starts from
    // its default seed, so each run gets the same bytes.
    std::ranges::generate(noise, std::minstd_rand());
    Write("bundles/texts/noise.txt", noise);
    testworld::Pack(root / "content", root / "packed");
    // The real size is about 1500 times the first announcement and one and a half times the
    // second; only the first is refused. It goes first because a bundle once fetched could be
    // answered from the cache.
    for (const uint64_t announced : {2'000, 2'000'000}) {
        auto request = RequestBundle("texts", server.Url() + "texts", HashOf("texts"), announced);
        while (!request->Done())
            ;
        EXPECT_EQ(request->Error().empty(), announced == 2'000'000) << request->Error();
    }
}

TEST_F(PackTest, ABundleThatIsDamagedLaterIsFetchedAgain) {
    const Hash128 hash = HashOf("texts");
    const std::string url = server.Url() + "texts";
    Fetch("texts", hash);
    std::string bytes = Read(Cached().at(0));
    // The name takes nine bytes and one more stands before the text, hence 10. Flipping one bit
    // leaves the length as it was, unlike the damage in the test of cut-off files further down.
    bytes[bytes.find("Hello.txt") + 10] ^= 1; // the first byte of the packed text
    std::ofstream(Cached().at(0), std::ios::binary) << bytes;
    // The damage shows only when the text is read: the load gives nothing, and the kept copy is
    // dropped, so the next fetch brings a whole one.
    EXPECT_FALSE(Fetch("texts", hash)->Take()->Load<TextAsset>("hello"));
    EXPECT_FALSE(BundleCached(url, hash));
    EXPECT_EQ(Fetch("texts", hash)->Take()->Load<TextAsset>("hello")->Text(), "hello");
}

TEST_F(PackTest, TheCacheHoldsWhatIsListedAndWhatAnotherProgramIsFetching) {
    const Hash128 texts = HashOf("texts"), data = HashOf("data_csv");
    Fetch("texts", texts);
    const std::string file = Cached().at(0);
    // The number before .part is a process: 1 is running on any Linux system, while 999999999 is
    // beyond any that could be.
    std::ofstream(file + ".1.part") << "half";
    std::ofstream(file + ".999999999.part") << "half, by a program that has ended";
    Fetch("data_csv", data);
    // Three are left: the two bundles and the part of process 1. The second fetch has cleared away
    // the part of the ended program.
    EXPECT_EQ(Cached().size(), 3);
    EXPECT_TRUE(fs::exists(file + ".1.part"));
    // Only data_csv is listed, so texts goes; the part that still belongs to a running process
    // stays and makes the second file.
    KeepOnlyBundles({{server.Url() + "data_csv", data}});
    EXPECT_EQ(Cached().size(), 2);
    EXPECT_FALSE(fs::exists(file));
}

TEST_F(PackTest, TheListNeedsNoDisk) {
    fs::create_directories(cache.parent_path());
    // With a file in the folder's place nothing can be kept. The manifest is not kept anyway and
    // still arrives, but a bundle with a hash ends in an error.
    std::ofstream(cache) << "a file where the folder belongs";
    EXPECT_TRUE(HashOf("texts"));
    EXPECT_NE(Fetch("texts", HashOf("texts"))->Error(), "");
}

TEST_F(PackTest, ScreensWithoutALayoutByHandGetAPlainOne) {
    Write("bundles/uiprefab/UIPopupOK.prefab", "in the bundle");
    Write("resources/uiprefab/UIPopupQuit.prefab", "with the program");
    testworld::Pack(root / "content", root / "packed");
    const std::unique_ptr<Bundle> screens = Fetch("uiprefab")->Take();
    EXPECT_EQ(screens->Load<TextAsset>("UIPopupOK.prefab")->Text(), "in the bundle");
    EXPECT_FALSE(screens->Load<TextAsset>("UIPopupQuit.prefab")) << "it would go before the one with the program";
    // Written neither into the bundle nor beside the program, so this one can only come from the
    // packing.
    EXPECT_TRUE(screens->Load<TextAsset>("UIPopUpCommonPurChase.prefab"));
}

TEST_F(PackTest, OneFileStandsInBundlesUnderManyNames) {
    // Each line gives a source and the names it shall stand under. Braces are multiplied out, and
    // $1, $2, $3 repeat the choice of the first, second and third braces of the whole path. With
    // y, 1 and D the last line gives y_1/y1_DD.txt; x1_DD lies in bundle x_1 instead.
    Write("stand-ins.txt", "resources/DNS.txt texts/{A,Hello}_{1,2}.txt\nresources/DNS.txt texts/Deep/Hello.txt\n"
                           "resources/DNS.txt more/B.txt\nresources/DNS.txt {x,y}_{1,2}/$1$2_{C,D}$3.txt\n");
    testworld::Pack(root / "content", root / "packed");
    std::unique_ptr<Bundle> texts = Fetch("texts")->Take();
    for (const char* name : {"A_1", "A_2", "Hello_1", "Hello_2"})
        EXPECT_EQ(texts->Load<TextAsset>(name)->Text(), "dns") << name;
    EXPECT_EQ(texts->Load<TextAsset>("Hello")->Text(), "hello") << "the bundle's own file goes before";
    // There is no folder for this bundle; the list alone brings it about.
    EXPECT_EQ(Fetch("more")->Take()->Load<TextAsset>("B")->Text(), "dns");
    std::unique_ptr<Bundle> named = Fetch("y_1")->Take();
    EXPECT_TRUE(named->Load<TextAsset>("y1_DD"));
    EXPECT_FALSE(named->Load<TextAsset>("x1_DD"));
}

TEST_F(PackTest, DamagedBundlesAreFetchedAgainAndNeverKept) {
    Hash128 hash = HashOf("texts");
    std::string url = server.Url() + "texts", whole = Read(root / "packed/Android/texts");
    Fetch("texts", hash);
    // The path is remembered because a bundle fetched again is expected under the same file name.
    fs::path kept = Cached().front();
    for (const std::string& damaged : {std::string(), whole.substr(0, whole.size() / 2)}) {
        std::ofstream(kept, std::ios::binary) << damaged;
        auto request = Fetch("texts", hash);
        EXPECT_EQ(request->Error(), "");
        EXPECT_TRUE(request->Take()->Load<TextAsset>("hello"));
        EXPECT_EQ(Read(kept), whole);
    }

    // Without a kept copy the failing server cannot be hidden by the cache. The part left behind
    // must be gone as well once a fetch has failed.
    fs::remove(kept);
    std::ofstream(kept.string() + ".part") << "half written when the program ended";
    for (const testworld::ContentServer::Trouble& trouble :
         {testworld::ContentServer::Trouble{.status = 500}, testworld::ContentServer::Trouble{.stopAfter = 50}}) {
        server.SetTrouble("texts", trouble);
        auto request = Fetch("texts", hash);
        EXPECT_NE(request->Error(), "");
        EXPECT_FALSE(request->Take());
        EXPECT_THAT(Cached(), IsEmpty());
    }
    server.SetTrouble("texts", {});
    // The server is well again, but the bytes do not fit the hash of another bundle, so they are
    // refused and not kept.
    EXPECT_NE(Fetch("texts", HashOf("data_csv"))->Error(), "") << "not what was asked for";
    EXPECT_NE(Fetch("BundleSize")->Error(), "") << "not a bundle";
    EXPECT_THAT(Cached(), IsEmpty());
}

} // namespace
