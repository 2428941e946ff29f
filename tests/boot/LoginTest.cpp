#include "boot/SocialManager.h"
#include "boot/TITLEPanelUI.h"
#include "boot/TitleController.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "engine/base/Journal.h"
#include "engine/device/Settings.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/WireWriter.h"
#include "rules/CurrentCharacter.h"
#include "tests/Notices.h"
#include "tests/boot/Player.h"
#include "testworld/SignIn.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/settings/options/AccountOptionSetting.h"
#include "world/InGameManager.h"

#include <atomic>
#include <cstring>

using namespace engine;
using testworld::GameServer;

namespace {

class LoginTest : public Player {
protected:
    LoginTest() { SetStartOption("signin.password", "a secret"); }

    void ChooseServer() {
        StartToTitle();
        SignInAsGuest();
        if (Sees("**/servers"))
            Tap("**/servers/server 0");
    }
    /// Connects, and gets this answer to the login; the block is a date or a time, whatever the result needs.
    void Enter(int32_t result, int32_t block = 0, const std::vector<int>& filledSlots = {}) {
        std::vector<G_AVATAR_INFO> characters(6);
        for (int i = 0; i < 6; ++i) {
            characters[i].Initialize();
            if (std::ranges::count(filledSlots, i))
                characters[i].mAvatarName = "Hero " + std::to_string(i);
        }
        auto heard = std::make_shared<std::atomic<bool>>(false);
        world->game.SetAnswer(1, [=, this](const GameServer::Request&) {
            *heard = true;
            std::string reply = testworld::SignInReply(result, "me", characters);
            reply.replace(reply.size() - 20, 1, 1, char(creatingClosed));
            return reply.replace(234, 4, reinterpret_cast<const char*>(&block), 4);
        });
        world->game.TakeRequests();
        Tap("**/connect/enter");
        ASSERT_TRUE(Until([=] { return *heard && !Network().mWaitForPacketResult; }));
    }
    bool creatingClosed = false;

    static std::string Request(int32_t type, const std::string& id, const std::string& identifier,
                               const std::string& password) {
        std::string bytes;
        wire::WireWriter write(bytes);
        for (const int32_t number : {1, 1109, type})
            write(number);
        for (const std::string& text : {id, identifier, password})
            write(wire::Put(text, 101));
        write(int32_t(0)); // the device's kind
        return bytes;
    }
};

TEST_F(LoginTest, EachWayToSignInSendsItsOwn) {
    ChooseServer();
    Enter(1);
    const std::string guest = Settings().Text("GuestID");
    EXPECT_EQ(guest.size(), 36u);
    EXPECT_EQ(world->game.TakeRequests(1).at(0).bytes, Request(2, guest, "", "a secret"));

    StartToTitle(); // the world stands in for this service
    Tap("**/1 google");
    ASSERT_TRUE(Until(SeesServers));
    Enter(1);
    EXPECT_EQ(world->game.TakeRequests(1).at(0).bytes, Request(1, "player@example.com", "google-player", "a secret"));

    SetStartOption("signin.social", "false");
    StartToTitle();
    Tap("**/form/login");
    EXPECT_EQ(Reads("**/COMMONPanel/front/message"), VDStringTable::Get(100005)) << "the id is missing";
    app::Answer("type **/form/id hero");
    app::Answer("type **/form/password open sesame");
    Tap("**/form/login");
    ASSERT_TRUE(Until(SeesServers));
    Enter(1);
    EXPECT_EQ(world->game.TakeRequests(1).at(0).bytes, Request(0, "hero", "", "open sesame"));
}

TEST_F(LoginTest, AGuestWhoCannotBeKeptIsRefused) {
    StartToTitle();
    const std::string file = Settings().Path();
    std::filesystem::remove(file);
    std::filesystem::create_directories(file); // a folder where the file belongs
    SignInAsGuest();
    EXPECT_EQ(Reads("**/COMMONPanel/front/message"), VDStringTable::Get(990210));
    EXPECT_FALSE(Sees("**/servers"));
}

/// A second one would take the place of the first, and his characters would be gone.
TEST_F(LoginTest, TwoWindowsKnowTheSameGuest) {
    const auto another = [](const char* guest) { StoredValues(Settings().Path()).Set("GuestID", guest); };
    StartToTitle();
    Tap("**/3 guest");
    another("made while he is asked");
    Tap("**/UIPopUpCommon/**/OKBtn");
    EXPECT_TRUE(Until(SeesServers));
    EXPECT_EQ(Global().SocialID, "made while he is asked");
    StartToTitle();
    another("made before");
    Tap("**/3 guest");
    EXPECT_TRUE(Until(SeesServers));
    EXPECT_EQ(StoredValues(Settings().Path()).Text("GuestID"), "made before");
}

/// What the other services answer, and where it leads: to the servers, or to a message, or nowhere.
TEST_F(LoginTest, OtherServicesMaySayNo) {
    const struct {
        const char *button, *option, *answer;
        bool signsIn;
        const char* line = nullptr;
        int32_t message = 0;
    } cases[] = {
        {"**/1 google", "signin.google", "", false, "**/COMMONPanel/front/message", 990211},
        {"**/1 google", "signin.google", "failed", false, "**/COMMONPanel/front/message", 10181},
        {"**/1 google", "signin.google", "number", false, "**/PopUpCommonMsg/LBMsg", 100542}, // no address
        {"**/2 facebook", "signin.facebook", "", false, "**/COMMONPanel/front/message", 990211},
        {"**/2 facebook", "signin.facebook", "cancelled", false},
        {"**/2 facebook", "signin.facebook", "failed", false},
        {"**/2 facebook", "signin.facebook", "number", true},
    };
    StartToTitle();
    for (const auto& [button, option, answer, signsIn, line, message] : cases) {
        SetStartOption(option, answer);
        Tap(button);
        Wait(0.2f);
        if (line) {
            EXPECT_EQ(Reads(line), VDStringTable::Get(message)) << answer;
        }
        EXPECT_EQ(signsIn ? Until(SeesServers) : SeesServers(), signsIn) << answer;
        SetStartOption(option, "");
        Wait(10); // the button is locked so long
    }
}

TEST_F(LoginTest, WhoeverHasSignedInWronglyGoesBack) {
    SetStartOption("signin.facebook", "number");
    StartToTitle();
    Tap("**/2 facebook");
    ASSERT_TRUE(Until(SeesServers));
    Tap("**/TITLEPanel/head/back");
    RunFrame(0);
    EXPECT_TRUE(Sees("UI/LOGINPanel"));
    EXPECT_EQ(Global().SocialID, "");
}

TEST_F(LoginTest, WhoeverIsNotKnownSignsInAgain) {
    for (std::string S01_GLOBAL_OBJECT::*missing :
         {&S01_GLOBAL_OBJECT::SocialID, &S01_GLOBAL_OBJECT::UserEmailAdress}) {
        StartToTitle();
        Tap("**/1 google");
        ASSERT_TRUE(Until(SeesServers));
        if (Sees("**/servers"))
            Tap("**/servers/server 0");
        (Global().*missing).clear();
        Tap("**/connect/enter");
        Wait(1);
        EXPECT_TRUE(Sees("UI/LOGINPanel"));
        EXPECT_FALSE(Sees("UI/UIServerLoading"));
        EXPECT_EQ(Reads("**/COMMONPanel/front/message"), VDStringTable::Get(11986));
    }
}

TEST_F(LoginTest, WhoeverComesBackFromPlayConnectsAtOnce) {
    ChooseServer();
    Enter(0, 0, {0});
    Global().changeCharacterStep = E_LOGIN_SCENE_STEP::E_CHARACTER_SELECT;
    UtilitySetting::IsNetWorkSocketNull = true; // the connection was lost
    TakeJournal();
    LoadScene("M02_LOGIN");
    RunFrame(0);
    EXPECT_TRUE(Until([] { return Sees("UI/CHARSELECTPanel"); }));
    EXPECT_EQ(Notices().at(0), VDStringTable::Get(10338));
    EXPECT_EQ(world->game.TakeRequests(2).size(), 2u);

    Create("play screen").Add<UIInGame>().OnClickLogOut();
    RunFrame(0);
    EXPECT_TRUE(Sees("UI/LOGINPanel")) << "somebody else may want to play";
}

TEST_F(LoginTest, WhoeverLogsOutLeavesNothingToTheNext) {
    SetStartOption("signin.social", "false");
    StartToTitle();
    app::Answer("type **/form/id hero");
    app::Answer("type **/form/password open sesame");
    Tap("**/form/login");
    ASSERT_TRUE(Until(SeesServers));
    S01_GLOBAL_OBJECT& global = Global();
    global.changeCharacterStep = E_LOGIN_SCENE_STEP::E_SERVER_SELECT; // as after a change of language
    global.IsGuildRaidPlaying = true;
    global.SET_AUTO_MOVE_INFO(true, 1, 7, 1, 0, 0, 0);
    global.SHOW_MESSAGE_3("The blood hall opens.");
    ASSERT_FALSE(global.Queue_Msg.empty());
    Create("options").Add<AccountOptionSetting>().UserLogout();
    RunFrame(0);
    EXPECT_TRUE(Sees("UI/LOGINPanel"));
    EXPECT_EQ(FindPath("**/form/password")->Get<TextInput>()->Value(), "");
    EXPECT_FALSE(global.IsGuildRaidPlaying || global.mAUTO_MOVE_STATE);
    EXPECT_EQ(global.mAUTO_MOVE_DEST_ZONE_NUMBER, 0);
    EXPECT_TRUE(global.Queue_Msg.empty());
}

TEST_F(LoginTest, ARestartForNewContentLeavesNothingToTheNextEither) {
    S01_GLOBAL_OBJECT& global = Global();
    global.SocialID = "guest"; // whose payments the next ones would be
    global.mGuest = true;
    Create("play scene").Add<InGameManager>().ReStart();
    EXPECT_EQ(global.SocialID, "");
    EXPECT_FALSE(global.mGuest);
    RunFrame(0);
    EXPECT_EQ(SceneName(), "M01_PATCH");
}

TEST_F(LoginTest, TheTitleTellsOnceWhyThePlayerIsBack) {
    StartToTitle();
    TakeJournal();
    UtilitySetting::IsNetWorkSocketNull = true;
    for (const int32_t reason : {10338, 100537, 0}) {
        LoadScene("M02_LOGIN");
        RunFrame(0);
        const std::vector<std::string> told(reason != 0, VDStringTable::Get(reason));
        EXPECT_EQ(Notices(), told);
        UtilitySetting::TitleReason = reason == 10338 ? 100537 : 0;
    }
}

TEST_F(LoginTest, OpensTheSavedCharacterOrTheFirst) {
    for (const auto& [saved, chosen] : {std::pair{3, 1}, {5, 5}}) {
        ChooseServer();
        UtilitySetting::SetCurrAvatarSlot(saved);
        Enter(0, 0, {0, 4});
        EXPECT_EQ(UtilitySetting::CURR_AVATAR_INDEX + 1, chosen);
        EXPECT_EQ(Global().mG_AVATAR_INFO[4].mAvatarName, "Hero 4");
        EXPECT_TRUE(Sees("UI/CHARSELECTPanel"));
        EXPECT_TRUE(Network().Connected());
    }
}

TEST_F(LoginTest, WithoutACharacterOneIsCreatedIfTheServerAllows) {
    ChooseServer();
    creatingClosed = true;
    Enter(0);
    EXPECT_EQ(Reads("**/COMMONPanel/front/message"), VDStringTable::Get(10384));
    EXPECT_FALSE(Network().Connected());
    creatingClosed = false;
    Enter(0);
    EXPECT_TRUE(Sees("UI/CHARCREATEPanel"));
}

TEST_F(LoginTest, RefusalsTellWhyAndLeaveTheWayOpen) {
    ChooseServer();
    const std::string until = VDStringTable::Get(10385) + VDStringTable::Get(100038, 2006, 2, 3, 24);
    const struct {
        int32_t result, block;
        std::string message;
    } cases[] = {
        {3, 0, VDStringTable::Get(100033)},
        {8, 6020323, until}, // a year before 2010 has no tens
        {13, 0, VDStringTable::Get(12225)},
        {99, 0, VDStringTable::Get(100012)},
    };
    for (const auto& [result, block, message] : cases) {
        Enter(result, block);
        EXPECT_EQ(Reads("**/COMMONPanel/front/message"), message) << result;
        EXPECT_FALSE(Network().Connected()) << result;
        Wait(3.1f); // until the line is empty again
    }

    world->game.SetAnswer(1, [](const GameServer::Request&) { return ""; });
    Tap("**/connect/enter");
    Wait(20);
    EXPECT_TRUE(Sees("UI/UIServerLoading"));
    const int32_t chosen = Global().SelectRealServerNumber;
    UIController::Find<TITLEPanelUI>("TITLE")->SetSelectServer(chosen + 1);
    EXPECT_EQ(Global().SelectRealServerNumber, chosen) << "the answer would meet another server's tables";
    EXPECT_TRUE(Until([] { return Reads("**/COMMONPanel/front/message") == VDStringTable::Get(100012); }, 0.1f))
        << "silence";

    Tap("**/connect/enter");
    EXPECT_TRUE(Until(
        [this] {
            if (Network().Connected())
                world->game.Send(testworld::Message(0));
            return !Sees("UI/UIServerLoading");
        },
        0.1f));
    EXPECT_FALSE(Network().Connected()) << "an answer that is even later would let him in";
    Enter(0, 0, {0});
    EXPECT_TRUE(Sees("UI/CHARSELECTPanel"));
}

TEST_F(LoginTest, AServerThatClosesAtOnceIsToldEachTime) {
    ChooseServer();
    world->game.SetAnswer(1, [](const GameServer::Request&) { return ""; });
    for (int time = 0; time < 3; ++time) {
        Tap("**/connect/enter");
        world->game.Disconnect();
        EXPECT_TRUE(Until([] { return Reads("**/COMMONPanel/front/message") == VDStringTable::Get(100012); }));
        EXPECT_FALSE(Sees("UI/UIServerLoading"));
        Wait(3.1f); // until the line is empty again
    }
}

TEST_F(LoginTest, ATableThatCannotBeReadEndsTheLogin) {
    const std::string header = "a,b,c,d,e,f,g,h,i,j,k\r\n", first = "1,0,0,0,0,0,0,0,0,0,0\r\n",
                      broken = "2,strong\r\n";
    Offer("bundles/data_csv/LEVEL_INFO.CSV", header + first + broken);
    ChooseServer();
    TakeJournal();
    Enter(0, 0, {0});
    const std::vector<JournalLine> told = TakeJournal();
    EXPECT_TRUE(std::ranges::any_of(told, [](const JournalLine& line) {
        return line.text.find("Packet parsing Error : LEVEL_INFO, row 2") != line.text.npos;
    }));
    EXPECT_FALSE(Network().Connected());
    EXPECT_TRUE(Sees("UI/TITLEPanel"));

    Offer("bundles/data_csv/LEVEL_INFO.CSV", header + first + "170,\r\n" + broken); // nobody reads beyond the levels
    ChooseServer();
    Enter(0, 0, {0});
    EXPECT_TRUE(Sees("UI/CHARSELECTPanel"));
}

TEST_F(LoginTest, AccountsThatWaitForTheirDeletionCanBeRestored) {
    ChooseServer();
    const int32_t tomorrow = int32_t(UtcNow().Unix()) + 86400;
    Enter(14, tomorrow);
    Tap("**/UIPopUpCommon/**/OKBtn");
    const std::vector<GameServer::Request> asked = world->game.TakeRequests(2);
    ASSERT_EQ(asked.size(), 2u);
    EXPECT_EQ(asked[1].TextAt(4, 101), Settings().Text("GuestID"));
    Wait(200);
    EXPECT_FALSE(QuitAsked());

    StartToTitle();
    SignInAsGuest();
    Enter(14, tomorrow);
    Wait(170);
    EXPECT_FALSE(QuitAsked());
    Wait(20);
    EXPECT_TRUE(QuitAsked()) << "nobody answered for three minutes";
}

TEST(SocialManagerTest, ReadsWhatATokenStates) {
    const struct {
        const char* token;
        std::optional<std::string> payload;
    } cases[] = {
        {"head.eyJhIjoifn5-Pz8_Pj4ifQ.seal", R"({"a":"~~~???>>"})"},
        {"head.eyJzdWIiOjF9.", R"({"sub":1})"},
        {"head.eyJzdWIiOjF9", std::nullopt},
        {"", std::nullopt},
    };
    for (const auto& [token, payload] : cases)
        EXPECT_EQ(SocialManager::GetInfo(token), payload) << token;
}

} // namespace
