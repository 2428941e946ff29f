/*
 * Drives the client's network object against real listeners on the loopback address, and hands it
 * bytes directly where the exact cut of the stream or the moment of arrival matters. A test
 * connects, sends requests whose methods set wait flags, and lets simulated seconds pass by
 * running frames itself. It then compares the flags, the notices shown, the scene and the requests
 * the server heard. The network object, the global object and the static socket settings are
 * shared, so tests connect anew before they rely on a stream and put changed time limits back.
 */
#include "core/BroadCastMessenger.h"
#include "core/E_LOGIN_TYPE.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/LOCATE_INFO.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "testworld/LocateServer.h"
#include "testworld/Message.h"
#include "testworld/SignIn.h"

#include <gtest/gtest.h>

#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace engine;
using namespace testworld;

namespace {

// The servers belong to the fixture and start afresh with each test, whereas `global` and `net`
// are references to objects that exist outside it and keep what an earlier test left in them.
class ConnectionTest : public testing::Test {
protected:
    /// Whether it comes true while frames run.
    static bool Until(const std::function<bool()>& comesTrue) {
        // The limit is wall-clock time, since the other end answers over a real socket; the frames
        // themselves advance the game by only a millisecond each.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!comesTrue()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    // Simulated seconds cost no real ones: Pass(100) just runs 400 frames. Time moves in quarters,
    // so a length between two quarters is rounded up.
    static void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.25f)
            RunFrame(0.25f);
    }
    /// While the server speaks of other things, each time after so many seconds.
    void PassWithNews(float seconds, float pause = 0.25f) {
        for (float passed = 0; passed < seconds; passed += pause) {
            Pass(pause);
            // Message 0 shows that the line is alive but releases no lock, so a wait can run out
            // here without the silence itself ending the connection.
            Receive(Message(0));
        }
    }
    int32_t SignIn() { return net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", "secret"); }
    // The bytes skip the socket and are handled before this returns, so a test can check the locks
    // on the next line without running frames.
    void Receive(const std::string& bytes) {
        net.Receive({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    }

    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    GameServer game{Role::Game}, zone{Role::Zone};
};

LOCATE_INFO ServerOf(int32_t number, int32_t port) {
    LOCATE_INFO server;
    server.mActiveState = 2;
    server.mServerNumber = number;
    server.mServerIP = "127.0.0.1";
    server.mServerPort = port;
    return server;
}

TEST_F(ConnectionTest, FromTheServerListToThePlaySceneAndBack) {
    LocateServer locate;
    SetStartOption("locate.address", "127.0.0.1");
    SetStartOption("locate.port", std::to_string(locate.Port()));
    // The first entry has a port that is not the game server's, so the sign-in below succeeds only
    // if number and port of the second entry stay together.
    locate.SetServers({ServerOf(3, 1), ServerOf(7, game.Port())});
    ASSERT_EQ(net.GetLocateInfo_2(), 0);
    ASSERT_EQ(net.mTOTAL_LOCATE_INFO_NUM, 2);
    const LOCATE_INFO picked = net.mLOCATE_INFO[1];
    EXPECT_EQ(picked.mServerNumber, 7);

    std::vector<G_AVATAR_INFO> characters(6);
    for (int i = 0; i < 6; ++i) {
        characters[i].Initialize();
        characters[i].mAvatarName = "Character " + std::to_string(i);
    }
    game.SetAnswer(1, [&](const GameServer::Request&) { return SignInReply(0, "me", characters); });
    EXPECT_EQ(SignIn(), 0) << "there is no connection";
    ASSERT_EQ(net.Connect_2(picked.mServerIP, picked.mServerPort), 0);
    EXPECT_EQ(SignIn(), 1);
    EXPECT_EQ(SignIn(), 0) << "the first one still waits";
    ASSERT_TRUE(Until([&] { return !net.mWaitForPacketResult; }));
    EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET[5].mAvatarName, "Character 5");
    // Of the three sign-ins, one had no connection and one met the lock of the request before it.
    // Both returned 0 and left nothing behind that would be sent later.
    ASSERT_EQ(game.TakeRequests().size(), 1u);

    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    EXPECT_TRUE(Until([&] { return game.Clients() == 0; })) << "the connection that is replaced is closed";
    EXPECT_EQ(net.T_ZONE_2("me"), 1);
    ASSERT_EQ(zone.TakeRequests(1).size(), 1u);

    // The scene has to be set before the server hangs up, because a lost connection leads to the
    // login only from certain scenes.
    global.mPRESENT_SCENE_NUMBER = PlayScene;
    global.mZONE_NUMBER = 5;
    zone.Disconnect();
    EXPECT_TRUE(Until([&] { return SceneName() == "M02_LOGIN"; }));
    EXPECT_EQ(global.mZONE_NUMBER, 0);
    EXPECT_FALSE(net.mNetworkErrorState) << "the player has been told";
    EXPECT_TRUE(net.mWaitForPacketResult) << "locks stay until the next connection";
}

TEST_F(ConnectionTest, WhatWaitsForAnAnswerGoesOutAsItWasMeant) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    // With this lock set by hand, the requests below return 1 although they cannot leave yet: 1
    // means accepted, not sent. The mailbox request returns 0 and is not kept.
    net.mWaitForPacketResult = true; // for the answer to something else
    for (int time = 0; time < 3; ++time)
        EXPECT_EQ(net.T_HIT(1, 0, 0, 0, 3, 1, 1, 16, 0), 1);
    for (const int32_t value : {1, 0, 1})
        EXPECT_EQ(net.T_SET_COMMUNITY_OPTION_INFO(2, value), 1);
    EXPECT_EQ(net.T_SET_COMMUNITY_OPTION_INFO(3, 0), 1);
    for (const int32_t zoneNumber : {1, 6})
        EXPECT_EQ(net.T_ZONE_1(3, zoneNumber, 0), 1);
    EXPECT_EQ(net.T_MAILBOX_TO_INVENTORY(1, 0), 0) << "by then, another mail may lie there";
    RunFrame(0);
    EXPECT_EQ(zone.TakeRequests().size(), 0u);
    std::string heard;
    for (int answers = 0; answers < 4; ++answers) {
        // Frees every lock, as answers would. A request that then leaves may set a lock again and
        // hold back those behind it, so one round is not enough.
        net.Free(~0);
        RunFrame(0);
        EXPECT_FALSE(net.mWaitIsShown) << "whoever asked may have left";
    }
    // The id fills the first four bytes of a request, so offsets 4 and 8 hold its first two
    // values: "19:2,1" is option 2 set to 1.
    for (const GameServer::Request& request : zone.TakeRequests(6))
        heard += Format("{0}:{1},{2} ", request.kind.id, request.At<int32_t>(4), request.At<int32_t>(8));
    // All three hits arrive, since each one counts. Of the values 1, 0, 1 for option 2 only the
    // last is sent, and of the zones 1 and 6 only 6. The zone request leaves before option 3
    // although it was made after it.
    EXPECT_EQ(heard, "10:1,0 10:1,0 10:1,0 19:2,1 5:3,6 19:3,0 ");

    EXPECT_EQ(net.T_GET_MAILBOX_INFO(false), 1);
    ASSERT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    // The frame gives anything carried over from the old connection its chance to go out and set
    // the lock again.
    RunFrame(0);
    EXPECT_FALSE(net.mWaitForPacketResult) << "another server would not understand it";
}

/// Every kind of answer to the question for servers, and what the query makes of it.
TEST_F(ConnectionTest, ServerListOrReason) {
    const std::string welcome = Message(1, int32_t(0)), server = Message(2, ServerOf(7, 50)), end = Message(3);
    std::string many = welcome;
    for (int i = 1; i <= 101; ++i)
        many += Message(2, ServerOf(i, 50));
    // A complete list gives 0 and an empty one 6; a first message with 1, 2 or another number
    // gives 3, 4 or 5; whatever is malformed, cut off or late gives 2. The flags in an answer make
    // the server send in drops or close early. Of the 101 servers in `many`, 100 are kept and the
    // last is dropped without an error.
    const struct {
        const char* what;
        LocateServer::Answer answer;
        int32_t result, servers;
        double patience = 10;
    } cases[] = {
        {"in drops", {welcome + server + server + end, true}, 0, 2},
        {"more than there is room for", {many + end}, 0, 100},
        {"none", {welcome + end}, 6, 0},
        {"refused", {Message(1, int32_t(1))}, 3, 0},
        {"too old", {Message(1, int32_t(2))}, 4, 0},
        {"refused for another reason", {Message(1, int32_t(9))}, 5, 0},
        {"more behind the end", {welcome + server + end + "x"}, 2, 0},
        {"an unknown frame", {welcome + Message(4)}, 2, 0},
        {"a version without its number", {Message(1)}, 2, 0},
        {"half a server", {welcome + Message(2, int32_t(1), int32_t(7)) + end}, 2, 0},
        {"a length of 0", {std::string(8, '\0')}, 2, 0},
        {"closed early", {welcome + server, false, true}, 2, 0},
        {"silence", {welcome + server}, 2, 0, 0.1},
        {"drops that take too long", {many + end, true}, 2, 0, 0.1},
    };
    LocateServer locate;
    SetStartOption("locate.address", "127.0.0.1");
    SetStartOption("locate.port", std::to_string(locate.Port()));
    int32_t known = 0; // only a whole list takes the place of the last one
    for (const auto& [what, answer, result, servers, patience] : cases) {
        Socket::Patience = patience;
        locate.SetAnswer(answer);
        EXPECT_EQ(net.GetLocateInfo_2(), result) << what;
        // After the second case this stays at 100 to the end, because all later cases fail and a
        // failed query must leave the count alone, even if it had already read a server.
        known = result == 0 ? servers : known;
        EXPECT_EQ(net.mTOTAL_LOCATE_INFO_NUM, known) << what;
    }
    Socket::Patience = 10;
    // Two little-endian numbers: 1, then 0x0455, which is the 1109 that SignIn passes as well. The
    // length is given because the literal contains zero bytes.
    EXPECT_EQ(locate.Question(), std::string("\1\0\0\0\x55\4\0\0", 8));

    SetStartOption("locate.address", "nowhere");
    EXPECT_EQ(net.GetLocateInfo_2(), 1);
    SetStartOption("locate.address", "");
    SetStartOption("locate.name", "localhost");
    EXPECT_EQ(net.GetLocateInfo_2(), 1) << "a name alone is not enough";
    S00_APP_DEF::mIPAddress = "127.0.0.1";
    SetStartOption("locate.name", "no such name");
    // A result of 1 means that address or port cannot be used at all, so anything else proves that
    // the query got as far as trying the configured address.
    EXPECT_NE(net.GetLocateInfo_2(), 1) << "the configuration file's address goes before the option";
    SetStartOption("locate.port", "0");
    EXPECT_EQ(net.GetLocateInfo_2(), 1);
}

/// What comes in one go, and what is left of the locks that messages 15, 170 and 252 clear.
TEST_F(ConnectionTest, MessagesAreCutOutOfTheStream) {
    const std::string clearsA = Message(15), clearsI = Message(170), refusesAndClearsP = Message(252, int32_t(1));
    const std::string closesAndClearsP = Message(252, int32_t(0));
    // Overwrites the length at the start of a message, so that it can disagree with the bytes that
    // follow. A true length includes the eight bytes of the head, which makes 8 the smallest one
    // that can be valid.
    const auto head = [](int32_t length, int32_t id) {
        return Message(id).replace(0, 4, reinterpret_cast<const char*>(&length), 4);
    };
    const struct {
        const char* what;
        std::string bytes;
        const char* locksLeft;
        bool fails;
    } cases[] = {
        {"three at once", clearsA + clearsI + refusesAndClearsP, "", false},
        {"half a message waits", clearsA + refusesAndClearsP.substr(0, 11), "PI", false},
        {"three bytes", clearsA.substr(0, 3), "PAI", false},
        {"ids that need no handling", Message(0) + Message(188, 7) + Message(189) + clearsI, "PA", false},
        {"what stands behind a close", closesAndClearsP + clearsA, "I", false},
        {"the account stays", Message(251, int32_t(0), int32_t(1), wire::Put("", 101)), "PAI", false},
        {"an unknown id", clearsI + Message(42) + clearsA, "PA", true},
        {"an id beyond the last", Message(253), "PAI", true},
        {"a negative id", Message(-1), "PAI", true},
        {"a length of 0", clearsI + head(0, 15) + clearsA, "PA", true},
        {"a length within the head", head(7, 15) + clearsA, "PAI", true},
        {"a negative length", head(-8, 15), "PAI", true},
        {"more behind a broken head than there is room for", head(0, 15) + std::string(300000, 'x'), "PAI", true},
        {"a length beyond the buffer", head(300001, 15), "PAI", true},
        {"a message that is too short", Message(252), "AI", true},
    };
    for (const auto& [what, bytes, locksLeft, fails] : cases) {
        // The result must not depend on how the stream was cut, so each case runs once in a single
        // piece and once byte by byte.
        for (bool byteByByte : {false, true}) {
            ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
            net.T_CASTLE_OPEN_PRISON();
            net.T_REVIVE(0);
            net.T_RESTORE_ACCOUNT("me");
            for (size_t i = 0; byteByByte && i < bytes.size() && !net.mNetworkErrorState; ++i)
                Receive(bytes.substr(i, 1));
            if (!byteByByte)
                Receive(bytes);
            const std::string left = std::string(net.mWaitForPacketResult ? "P" : "") +
                                     (net.mWaitForActionPacket ? "A" : "") + (net.mWaitForItemPacket ? "I" : "");
            EXPECT_EQ(left, locksLeft) << what;
            EXPECT_EQ(net.mNetworkErrorState, fails) << what;
            // Only one direction is checked: a failure must end the connection, but a message that
            // asks for a close may end it without any failure.
            EXPECT_TRUE(!fails || !net.Connected()) << what;
        }
    }
}

/// A window that covers itself until something ends its wait.
class CoveredWindow : public Component {
public:
    // All begin covered. `market` and `guild` follow the value that comes with their message and
    // can be covered again, while `panel` can only be released.
    bool market = true, guild = true, panel = true;

    CoveredWindow() {
        BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_LOCK, this, &CoveredWindow::OnMarket);
        BroadCastMessenger::AddListener(BCMsgID::UI_GUILD_LOCK, this, &CoveredWindow::OnGuild);
        BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &CoveredWindow::OnNoReply);
    }

private:
    void OnMarket(bool covered) { market = covered; }
    void OnGuild(bool covered) { guild = covered; }
    void OnNoReply() { panel = false; }
};

TEST_F(ConnectionTest, AGuildsWindowWaitsForItsOwnRepliesOnly) {
    CoveredWindow& window = Create("window").Add<CoveredWindow>();
    const struct {
        int32_t message, result, found;
        bool covers;
    } cases[] = {{95, 0, 0, false}, {95, 9, 0, false}, {96, 9, 0, false}, {98, 9, 0, false},
                 {99, 9, 0, false}, {97, 0, 0, true},  {101, 0, 0, true}};
    // The first five replies uncover the window whether their result is 0 or 9; 97 and 101 concern
    // something else and must leave it covered. The flag is set again each time, or one reply
    // would hide the failure of the next.
    for (const auto& [message, result, found, covers] : cases) {
        window.guild = true;
        Receive(Message(message, result, found));
        EXPECT_EQ(window.guild, covers) << message << ": " << result;
    }
}

TEST_F(ConnectionTest, WhatNeverComesIsNotWaitedForForever) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    ShowNotices();
    net.T_INVENTORY_TO_EQUIP(1, 2);
    PassWithNews(20);
    // This answers the first request after 20 seconds. The two requests below start at that moment
    // and must get 30 seconds of their own, not the 10 that were left.
    Receive(Message(49, 1, 1, 2)); // as late as it may be
    net.T_WEAPON_COSTUME_SOCKET_ACTIVE(1, 2, 3);
    net.T_INVENTORY_TO_EQUIP(1, 2);
    // Reading the notices also empties them, so the comparison further down sees only what appears
    // from here on.
    Notices();
    CoveredWindow& window = Create("window").Add<CoveredWindow>();
    // By the end of this, 49 seconds have passed since the first request but 29 since the later
    // two, so the locks must hold. Two more seconds take them over the limit.
    PassWithNews(29);
    EXPECT_TRUE(window.market && window.guild && window.panel);
    EXPECT_TRUE(net.mWaitForItemPacket && net.mWaitIsShown) << "each request has its own time";
    PassWithNews(2);
    EXPECT_FALSE(net.mWaitForItemPacket || net.mWaitForActionPacket || net.mWaitIsShown);
    EXPECT_FALSE(window.market || window.guild || window.panel);
    PassWithNews(40);
    // Two requests ran out together, yet the player is told once, and the 40 further seconds add
    // nothing.
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990200)});
    EXPECT_TRUE(net.Connected());
    EXPECT_EQ(zone.TakeRequests(3).size(), 3u) << "nothing is sent again";

    // All pauses are shorter than the 30 seconds of silence that would end the connection, so only
    // the wait itself can run out.
    for (const float pause : {1, 6, 10, 20, 29}) { // between two words of a quiet place
        net.T_SHOP_TO_INVENTORY(1, 2, 1, 3);
        float waited = 0;
        for (; net.mWaitForItemPacket && waited < 100; waited += pause)
            PassWithNews(pause, pause);
        EXPECT_GE(waited, 30) << pause;
        // `waited` grows in whole pauses and may overshoot the end, so the upper bound applies to
        // the last moment the lock was still seen. With a pause of 20 the lock holds at 20 and is
        // gone at 40: 40 is at least 30, and 20 is below 35.
        EXPECT_LT(waited - pause, 35) << pause;
    }
}

TEST_F(ConnectionTest, EachWaitEndsForItself) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    ShowNotices();
    CoveredWindow& window = Create("window").Add<CoveredWindow>();
    net.T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID(); // which the client asks by itself
    PassWithNews(20);
    net.T_SHOP_TO_INVENTORY(1, 2, 1, 3);
    // The gold request is now 31 seconds old and ends without a notice, because no player asked
    // for it. The purchase is 11 seconds old and must keep its lock, the sign of waiting and the
    // covered windows.
    PassWithNews(11);
    EXPECT_FALSE(net.mWaitForGoldPacket);
    EXPECT_TRUE(net.mWaitForItemPacket && net.mWaitIsShown) << "he would buy it twice";
    EXPECT_TRUE(window.market && window.guild && window.panel);
    EXPECT_EQ(Notices(), std::vector<std::string>());
    PassWithNews(20);
    EXPECT_FALSE(net.mWaitForItemPacket || net.mWaitIsShown || window.panel);
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990200)});

    net.T_QUEST(1); // without a click: nobody is told
    PassWithNews(20);
    net.T_MARKET_BUY(1, 2);
    window.market = true;
    // The quest request has reached 31 seconds and gives up its lock in silence; the market
    // purchase is at 11 and goes on until message 89 answers it.
    PassWithNews(11);
    EXPECT_FALSE(net.mWaitForItemPacket);
    EXPECT_TRUE(net.mWaitForPacketResult && window.market) << "it may have been bought";
    EXPECT_EQ(Notices(), std::vector<std::string>());
    Receive(Message(89, 1, 2));
    Pass(0.25f);
    EXPECT_FALSE(window.market);

    Notices();
    net.T_BUY_GOLD_MONEY_FOR_MYCARD(500, "gold", "", "", "", "", "", "", "");
    PassWithNews(31);
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(12094)}) << "nobody pays twice";
}

/// What was asked for would still arrive: whoever asks again would buy it twice.
TEST_F(ConnectionTest, ASilentLineIsADeadLineAndASlowOneIsNot) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    ShowNotices();
    Pass(100);
    EXPECT_TRUE(net.Connected()) << "nothing is awaited";
    net.T_INVENTORY_TO_EQUIP(1, 2);
    // The message has 20 bytes, one every five seconds, so it takes 100 seconds in all. Each byte
    // proves that the line still works, even while the message is incomplete, and so the wait
    // outlasts its usual 30 seconds.
    for (const char byte : Message(49, 1, 1, 2)) {
        EXPECT_TRUE(net.mWaitForItemPacket);
        Pass(5);
        Receive({byte});
    }
    EXPECT_FALSE(net.mWaitForItemPacket);

    net.T_INVENTORY_TO_EQUIP(1, 2);
    PassWithNews(4);
    // The request is 33 seconds old when the line speaks again and 36 at the check. Having been
    // silent for 29 of them, the line gets a little longer to deliver the answer.
    Pass(29);
    Receive(Message(0));
    Pass(3);
    EXPECT_TRUE(net.mWaitForItemPacket) << "a line that comes back may bring other news first";
    Receive(Message(49, 1, 1, 2));

    Notices();
    net.T_INVENTORY_TO_EQUIP(1, 2);
    Pass(2);
    Receive(Message(0));
    // The request is now 31 seconds old but the silence only 29, so neither lock nor connection
    // may go. Two seconds later the silence passes 30, and the connection ends instead of the wait
    // alone, without the notice that invites another try.
    Pass(29);
    EXPECT_TRUE(net.mWaitForItemPacket && net.Connected());
    Pass(2);
    EXPECT_FALSE(net.Connected());
    EXPECT_TRUE(net.mNetworkErrorState);
    EXPECT_EQ(Notices(), std::vector<std::string>());
}

TEST_F(ConnectionTest, LongestMessageFitsAndBuffersStartOver) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    net.T_REVIVE(0);
    // Head and body together make exactly 300000 bytes, the longest message accepted, and message
    // 15 right behind it must still be found.
    Receive(Message(0, wire::Put("", 300000 - 8)) + Message(15));
    EXPECT_FALSE(net.mWaitForActionPacket);
    // If these four bytes survived the new connection, they would be taken for the length of the
    // next message.
    Receive("half");
    ASSERT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    net.T_REVIVE(0);
    Receive(Message(15));
    EXPECT_FALSE(net.mWaitForActionPacket) << "nothing is left of the former connection";
}

TEST_F(ConnectionTest, OnlyCharacterAndPlayScenesMissTheConnection) {
    for (int scene : {0, 1, 6, 4, 5, 7}) {
        // Loaded anew each round, because a login scene left by the round before would let the
        // next one pass by itself.
        LoadScene("Elsewhere");
        RunFrame(0);
        global.mPRESENT_SCENE_NUMBER = scene;
        RunFrame(0);
        EXPECT_EQ(SceneName(), scene == 4 || scene == 5 || scene == 7 ? "M02_LOGIN" : "Elsewhere") << scene;
    }
}

TEST_F(ConnectionTest, ConnectsWhereAnAddressLeads) {
    // Port 0 lets the system choose a free port. The listener is gone at the end of this
    // statement, so the number is valid but nobody answers there: that gives 2, whereas an
    // unusable address or a port above 65535 gives 1.
    const int port = std::make_unique<testworld::Listener>(0, [](Connection&) {})->Port(); // closed again
    EXPECT_EQ(net.Connect_2("127.0.0.1", port), 2);
    EXPECT_EQ(net.Connect_2("127.0.0.1", 70000), 1);
    EXPECT_EQ(net.Connect_2("game server", game.Port()), 1);
    EXPECT_EQ(net.Connect_2("", game.Port()), 1);
    EXPECT_FALSE(net.Connected());
    S00_APP_DEF::DNSList.DNS_LIST = DNSList::FromJsonString(
        R"({"lists": [{"Domain": "localhost", "Address": "game server"}, {"Address": "127.0.0.1"}]})");
    EXPECT_EQ(net.Connect_2("game server", game.Port()), 0) << "the list gives the name";
    EXPECT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0) << "an entry without a name changes nothing";
}

TEST_F(ConnectionTest, AServerThatReadsNothingDoesNotFreezeTheWindow) {
    // Accepts the connection but reads nothing, so the buffers between both ends fill up until
    // sending cannot go on.
    testworld::Listener deaf(0, [](Connection& client) {
        while (client.Pause(1))
            ;
    });
    ASSERT_EQ(net.Connect_2("127.0.0.1", deaf.Port()), 0);
    const std::string walked(100, 'w');
    std::chrono::duration<double> longest{};
    int sent = 0;
    // Each call is timed by itself, since one long call would freeze a frame. The count only ends
    // the loop should the connection not be given up.
    for (; net.Connected() && sent < 1'000'000; ++sent) {
        const auto begin = std::chrono::steady_clock::now();
        net.T_CHAT(2, walked, "");
        longest = std::max<std::chrono::duration<double>>(longest, std::chrono::steady_clock::now() - begin);
    }
    EXPECT_FALSE(net.Connected());
    EXPECT_GT(sent, 1000) << "a short silence does no harm";
    EXPECT_LT(longest.count(), 2);
}

/// A server whose queue is full answers no further attempt to connect.
TEST_F(ConnectionTest, SilentServerDoesNotFreezeTheWindow) {
    const int full = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    ASSERT_EQ(bind(full, reinterpret_cast<sockaddr*>(&address), size), 0);
    ASSERT_EQ(listen(full, 0), 0);
    // The address was bound with port 0, so the port that the system chose has to be read back.
    getsockname(full, reinterpret_cast<sockaddr*>(&address), &size);
    Socket::Patience = 0.1;
    int32_t result = 0;
    // The system completes the first connections by itself although nobody accepts them, so
    // several may succeed before the queue is full and an attempt gets no answer.
    for (int i = 0; i < 10 && result == 0; ++i)
        result = net.Connect_2("127.0.0.1", ntohs(address.sin_port));
    EXPECT_EQ(result, 2);
    // Serves as "no result yet" for the loop below. With `AtOnce` at 0 the attempt does not wait
    // inside the call, and frames must carry it to its end.
    net.mConnectResult = -1;
    Socket::AtOnce = 0;
    int frames = 0;
    for (net.Run(net.Connect("127.0.0.1", ntohs(address.sin_port))); net.mConnectResult == -1; ++frames)
        RunFrame(0);
    EXPECT_EQ(net.mConnectResult, 2);
    EXPECT_GT(frames, 0) << "they go on meanwhile";
    // Both limits are static and would otherwise shorten the waits of later tests.
    Socket::AtOnce = 0.02;
    Socket::Patience = 10;
    close(full);
}

} // namespace
