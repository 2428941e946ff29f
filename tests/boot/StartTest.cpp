/*
 * Plays the start of the program against a content server and a locate server that can be made to
 * fail. It follows the way from the logo through agreement, configuration, manifest, list of sizes
 * and bundles to the title, and from the loading scene to the play scene. What was fetched is
 * judged by the requests that the content server noted, and what was handed to the device by the
 * journal. Both are emptied by reading, so each check covers what happened since the one before.
 */
#include "boot/AssetBundleManager.h"
#include "boot/S16_APP_CONFIG.h"
#include "core/OptionData.h"
#include "core/S00_APP_DEF.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Journal.h"
#include "engine/content/Http.h"
#include "engine/ui/ProgressBar.h"
#include "tests/boot/Player.h"
#include "testworld/Message.h"

#include <ctime>

using namespace engine;

namespace {

class StartTest : public Player {
protected:
    /// What was asked of the content server since the last call.
    std::string Asked() {
        std::string names;
        for (const std::string& path : world->content.TakeRequests())
            names += path.substr(path.find('/') + 1) + " ";
        return names;
    }
    /// What has been decided since the journal was taken.
    static std::string NewsAllowed() {
        // Journal lines of other kinds are dropped, but taking the journal removes them too.
        std::string decided;
        for (const JournalLine& line : TakeJournal())
            decided += line.kind == "push" ? line.text + "; " : "";
        return decided;
    }
    std::string AllBundles() {
        // The first line of the list names no bundle and is skipped; of the others the part before
        // the comma counts. The result has the same form as that of Asked, so both can be compared
        // as they are, order included.
        std::ifstream list(folder / "served/Android/BundleSize");
        std::string names, line;
        std::getline(list, line);
        while (std::getline(list, line))
            names += line.substr(0, line.find(',')) + " ";
        return names;
    }
};

TEST_F(StartTest, FetchesAllInOrderAndLaterWhatChanged) {
    Start();
    ASSERT_TRUE(Until([] { return Sees("**/GameUseAgreePanel"); }));
    // Until the player agrees, nothing but the configuration is fetched.
    EXPECT_EQ(Asked(), "app_cfg.txt ");
    Tap("**/GameUseAgreePanel/**/start");
    EXPECT_TRUE(Sees("**/GameUseAgreePanel")) << "nothing is agreed to yet";
    engine::FindPath("**/GameUseAgreePanel/**/row 3")->SetActive(true); // news by day, which the sample world lacks
    for (const char* row : {"row 1", "row 2", "row 3"})                 // what must be agreed to, and the news
        Tap(Format("**/GameUseAgreePanel/**/{0}/box", row));
    // Empties the journal, so that NewsAllowed sees just what the next tap decides.
    TakeJournal();
    Tap("**/GameUseAgreePanel/**/start");
    ASSERT_TRUE(Until([] { return Sees("**/BundleDownloadPopup"); }));
    EXPECT_EQ(NewsAllowed(), "subscribed Advertise.Daytime; left Advertise.Night; ");
    EXPECT_TRUE(OptionData::Instance().OptionSetting.GetEnablePush());
    EXPECT_FALSE(OptionData::Instance().OptionSetting.GetEnableNightPush());
    // The popup comes after the manifest and the sizes but before the first bundle, so the player
    // can still decide about the download.
    EXPECT_EQ(Asked(), "Android BundleSize ");
    ASSERT_TRUE(GoOnUntil([] { return Sees("UI/LOGINPanel"); }));
    EXPECT_EQ(Asked(), AllBundles());
    SignInAsGuest();

    // std::clock counts the processor time of the process, so the sleeping in Until does not weigh
    // in.
    const clock_t began = std::clock();
    StartToTitle();
    EXPECT_LT(double(std::clock() - began) / CLOCKS_PER_SEC, 1) << "seconds of work until the title can be used";
    // The bundles from the first start are kept, so a second one asks for the three small files
    // alone.
    EXPECT_EQ(Asked(), "app_cfg.txt Android BundleSize ");

    // Offer packs the content again, and one changed file makes its own bundle the only one to be
    // fetched.
    Offer("bundles/c_woonyoung/note.txt", "new");
    StartToTitle();
    EXPECT_EQ(Asked(), "app_cfg.txt Android BundleSize c_woonyoung ");
}

TEST_F(StartTest, FailuresEndInAMessageWhoseButtonStartsAgain) {
    using Trouble = testworld::ContentServer::Trouble;
    // Long frames let more of the player's time pass within the half minute that Until allows,
    // which failures that come late need. GoOnUntil also agrees to the panels on the way, so the
    // same steps serve early and late failures.
    const auto startsAgain = [](const char* what, int32_t text) {
        Start();
        ASSERT_TRUE(GoOnUntil([] { return Sees("UI/Message"); }, 0.3f)) << what;
        EXPECT_EQ(Reads("UI/Message/**/reason"), VDStringTable::Get(text)) << what;
        Tap("UI/Message/**/ok");
        EXPECT_EQ(SceneName(), "M00_LOGO") << what;
    };
    const struct {
        const char* what;
        const char* file;
        Trouble trouble;
    } cases[] = {
        {"an error page in place of the manifest", "Android/Android", {.status = 503}},
        {"no list of sizes", "Android/BundleSize", {.status = 404}},
        {"a download that always breaks off", "Android/uiprefab", {.stopAfter = 1000}},
    };
    for (const auto& [what, file, trouble] : cases) {
        world->content.SetTrouble(file, trouble);
        startsAgain(what, 13);
        // An empty trouble ends the failure, so that the next case meets its own alone.
        world->content.SetTrouble(file, {});
    }
    Offer("bundles/common_csv/SERVER_NAME.CSV", std::nullopt);
    startsAgain("a table is missing", 13);
    // The table must exist again, or the start would end there and not reach the locate server.
    Offer("bundles/common_csv/SERVER_NAME.CSV", "790001");
    world->locate.SetAnswer({testworld::Message(1, int32_t(1))});
    startsAgain("refused by the server of servers", 9);

    // Result 1 above was a refusal with a reason; result 2 brings a message with its own title,
    // whose button opens the page set here.
    world->locate.SetAnswer({testworld::Message(1, int32_t(2))});
    SetStartOption("page.download", "https://example.org/new");
    Start();
    ASSERT_TRUE(Until([] { return Sees("UI/Message"); }));
    EXPECT_EQ(Reads("UI/Message/**/title/label"), VDStringTable::Get(3));
    TakeJournal();
    Tap("UI/Message/**/ok");
    EXPECT_EQ(TakeJournal().at(0).text, "https://example.org/new");
    EXPECT_EQ(SceneName(), "M01_PATCH") << "an old program stays where it is";
}

/// What cannot succeed is said at once.
TEST_F(StartTest, NeitherASilentServerNorAFullDiskKeepsThePlayerWaiting) {
    world->content.SetTrouble("Android/app_cfg.txt", {.stopAfter = 0, .silent = true});
    // The limit is shared by all transfers, so it is put back once the message is there.
    TransferLimits::Patience = 0.2;
    Start();
    EXPECT_EQ(Reads("UI/Patch/status/text"), VDStringTable::Get(1));
    ASSERT_TRUE(Until([] { return Sees("UI/Message"); }));
    TransferLimits::Patience = 10;
    EXPECT_FALSE(Sees("UI/Patch/status"));
    EXPECT_EQ(Reads("UI/Message/**/reason"), VDStringTable::Get(13));
    EXPECT_EQ(Asked(), "app_cfg.txt ") << "nothing else is waited for";

    world->content.SetTrouble("Android/app_cfg.txt", {});
    std::filesystem::remove_all(DataFolder() + "/bundles");
    // The old folder had to go first, since a link cannot take the place of something that exists.
    std::filesystem::create_symlink("/proc/self", DataFolder() + "/bundles"); // where there never is room
    Tap("UI/Message/**/ok");
    ASSERT_TRUE(GoOnUntil([] { return Sees("UI/Message"); }));
    EXPECT_EQ(Reads("UI/Message/**/line"), VDStringTable::Get(990134));
    // The sizes are known by then, and no bundle is asked for when there is no room.
    EXPECT_EQ(Asked(), "app_cfg.txt Android BundleSize ");
}

TEST_F(StartTest, ConfigurationThatIsNoneChangesNothing) {
    const std::string known = "[bundle_Info]\nver=7\n[LocateDNS_Info]\nInfo=localhost\n[LocateIP_Info]\nInfo=127.0.0.1";
    // The cases build on each other, because the values outlive each reading. The 404 keeps all
    // that the first case set; the third changes the version from 7 to 8 and keeps name and
    // address; the last names an address, which clears the name, and no version, which gives 0.
    const struct {
        const char* what;
        std::string text;
        int status;
        std::string name, address;
        int32_t version;
    } cases[] = {
        {"all", known, 200, "localhost", "127.0.0.1", 7},
        {"an error page", "", 404, "localhost", "127.0.0.1", 7},
        {"no server at all", "[bundle_Info]\nver=8", 200, "localhost", "127.0.0.1", 8},
        {"an address alone", "[LocateIP_Info]\nInfo=127.0.0.2", 200, "", "127.0.0.2", 0},
    };
    AssetBundleManager& manager = Create("Manager").Add<AssetBundleManager>();
    for (const auto& [what, text, status, name, address, version] : cases) {
        std::ofstream(folder / "served/Android/app_cfg.txt") << text;
        world->content.SetTrouble("Android/app_cfg.txt", {.status = status});
        // The routine is run by itself, without a scene, and its results may be read once it has
        // ended.
        const RunningRoutine reading = manager.Run(manager.DownloadConfigFile());
        ASSERT_TRUE(Until([&] { return !reading.Running(); }));
        EXPECT_EQ(S00_APP_DEF::mLocateDomain, name) << what;
        EXPECT_EQ(S00_APP_DEF::mIPAddress, address) << what;
        EXPECT_EQ(S16_APP_CONFIG::BUNDLE_VER(), version) << what;
    }
}

/// With the motions that there are, and with none at all.
TEST_F(StartTest, LoadingSceneLeadsToThePlayScene) {
    for (const bool hasMotions : {true, false}) {
        CloseStage();
        if (hasMotions)
            OpenSampleBundles();
        // The table is static and would still hold the motions of the first pass, so the second
        // could not show that it stays empty.
        S03_DATA_OBJECT::Dic_ActorAni.clear();
        LoadScene("M06_LOADING");
        // A frame without time lets the scene begin while the cover is still at its full alpha of
        // 1.
        RunFrame(0);
        const Ref<Widget> cover = FindPath("**/BG_T_000")->Get<Widget>();
        const Ref<ProgressBar> bar = FindPath("**/UI_LOAD_INFO_ROOT")->Get<ProgressBar>();
        EXPECT_EQ(cover->Alpha(), 1);
        Wait(0.5f);
        EXPECT_EQ(S03_DATA_OBJECT::Dic_ActorAni.empty(), !hasMotions);
        EXPECT_GT(bar->Value(), 0.8f);
        EXPECT_FALSE(cover->Object().Visible()) << "the tip is there to be read";
        Wait(2);
        EXPECT_TRUE(cover->Object().Visible());
        EXPECT_LT(cover->Alpha(), 1) << "it closes slowly";
        EXPECT_TRUE(Until([] { return SceneName() == "M07_GAME_PLAY"; }));
    }
}

} // namespace
