#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/records/G_AVATAR_INFO.h"
#include "net/records/LOCATE_INFO.h"
#include "testworld/GameServer.h"
#include "testworld/LocateServer.h"
#include "testworld/Message.h"
#include "testworld/SignIn.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

using namespace engine;
using namespace testworld;
using namespace testing;

namespace {

class ConnectionTest : public Test {
protected:
    ~ConnectionTest() override { CloseStage(); }

    /// Whether it comes true while frames run.
    static bool Until(const std::function<bool()>& comesTrue) {
        for (int frame = 0; frame < 5000; ++frame) {
            if (comesTrue())
                return true;
            RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }
    int32_t SignIn() { return net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", "secret"); }
    void Receive(const std::string& bytes) {
        net.Receive({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    }

    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    S02_NETWORK_OBJECT& net = S02_NETWORK_OBJECT::Instance();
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
    ASSERT_EQ(game.TakeRequests().size(), 1u);

    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    EXPECT_TRUE(Until([&] { return game.Clients() == 0; })) << "the connection that is replaced is closed";
    EXPECT_EQ(net.T_ZONE_2("me"), 1);
    ASSERT_EQ(zone.TakeRequests(1).size(), 1u);

    global.mPRESENT_SCENE_NUMBER = 7;
    global.mZONE_NUMBER = 5;
    zone.Disconnect();
    EXPECT_TRUE(Until([&] { return SceneName() == "M02_LOGIN"; }));
    EXPECT_EQ(global.mZONE_NUMBER, 0);
    EXPECT_FALSE(net.mNetworkErrorState) << "the player has been told";
    EXPECT_TRUE(net.mWaitForPacketResult) << "locks stay until the next connection";
}

} // namespace
