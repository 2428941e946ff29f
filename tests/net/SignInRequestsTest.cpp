/*
 * Checks the requests made while a player signs in, picks or changes a character and moves on to a
 * zone. Two tables of calls go through CheckRequests, and the remaining tests connect to a local
 * GameServer to read raw bytes, to watch a flag that a zone request clears, and to see what
 * happens once that server is destroyed. All of them act on the object that Network() returns, so
 * a test that sends twice has to release mWaitForPacketResult itself in between.
 */
#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Journal.h"
#include "engine/device/StartOptions.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/net/RequestCases.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>

using testworld::GameServer;
using testworld::Role;

namespace {

class SignInRequestsTest : public testing::Test {
protected:
    S02_NETWORK_OBJECT& net = Network();
};

TEST_F(SignInRequestsTest, SizesAndLocks) {
    CheckRequests(
        Role::Game,
        {
            {"T_LOAD", [&] { return net.T_LOAD(1, E_LOGIN_TYPE(2), "text", "text", "text"); }, "P", "P", 2},
            {"T_CREATE_AVATAR", [&] { return net.T_CREATE_AVATAR(1, "text", 3, 4, 5, 6, 7, 8); }, "P", "P", 3},
            {"T_DELETE_AVATAR", [&] { return net.T_DELETE_AVATAR(1, 2); }, "P", "P", 4},
            {"T_ZONE_1", [&] { return net.T_ZONE_1(1, 2, 3); }, "", "P", 5},
            {"T_CHANGE_NAME", [&] { return net.T_CHANGE_NAME(1, "text", 3); }, "P", "P", 140},
            {"T_LEVEL_EVENT_STATE", [&] { return net.T_LEVEL_EVENT_STATE(1); }, "P", "P", 152},
            {"T_CHANGE_LOOK", [&] { return net.T_CHANGE_LOOK(1, 2, 3, 4, 5); }, "P", "P", 162},
            {"T_TRIBE_CHANGE", [&] { return net.T_TRIBE_CHANGE(1, 2); }, "P", "P", 244},
            {"T_LOGIN_SERVER_TIME", [&] { return net.T_LOGIN_SERVER_TIME(); }, "", "P", 247},
            {"T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER", [&] { return net.T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER(); },
             "", "P", 246},
            {"T_RESTORE_ACCOUNT", [&] { return net.T_RESTORE_ACCOUNT("text"); }, "P", "P", 252},
        });
    // T_ZONE_1 stands in both tables because it may go to either kind of server. T_UNSIGN_ACCOUNT
    // is refused by one lock, P, but sets another, I.
    CheckRequests(Role::Zone, {
                                  {"T_ZONE_1", [&] { return net.T_ZONE_1(1, 2, 3); }, "", "P", 5},
                                  {"T_ZONE_2", [&] { return net.T_ZONE_2("text"); }, "P", "P", 6},
                                  {"T_UNSIGN_ACCOUNT", [&] { return net.T_UNSIGN_ACCOUNT("text"); }, "P", "I", 251},
                              });
}

// The offsets add up from the field widths: three texts of 101 bytes begin at 12, 113 and 214, so
// the number behind them lies at 315.
TEST_F(SignInRequestsTest, FieldsLieWhereTheServerReadsThem) {
    GameServer game(Role::Game);
    ASSERT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    engine::SetStartOption("device.platform", "iphone");
    net.T_LOAD(1109, E_LOGIN_TYPE::E_APPLE, "me", "", "secret");
    engine::SetStartOption("device.platform", "");
    // T_LOAD has set this lock and T_CREATE_AVATAR is refused under it, so without the release
    // only one request would arrive.
    net.mWaitForPacketResult = false;
    net.T_CREATE_AVATAR(1, "a name beyond 21 bytes", 2, 1, 3, 4, 5, 1);
    const std::vector<GameServer::Request> heard = game.TakeRequests(2);
    ASSERT_EQ(heard.size(), 2u);
    EXPECT_EQ(heard[0].At<int32_t>(4), 1109);
    EXPECT_EQ(heard[0].At<int32_t>(8), 3);
    EXPECT_EQ(heard[0].TextAt(12, 101), "me");
    EXPECT_EQ(heard[0].bytes.substr(113, 101), std::string(101, '\0'));
    EXPECT_EQ(heard[0].TextAt(214, 101), "secret");
    EXPECT_EQ(heard[0].At<int32_t>(315), 3);
    // The name has 22 letters for a field of 21 bytes; the last is cut off, and the next number
    // follows directly at 29.
    EXPECT_EQ(heard[1].bytes.substr(8, 21), "a name beyond 21 byte") << "no closing zero";
    EXPECT_EQ(heard[1].At<int32_t>(29), 2);
    EXPECT_EQ(heard[1].At<int32_t>(49), 1);
}

TEST_F(SignInRequestsTest, ZoneRequestForgetsTheFormerChange) {
    S01_GLOBAL_OBJECT& global = Global();
    global.IsChangeZoneNumber = true;
    net.T_ZONE_1(1, 0, 0);
    EXPECT_TRUE(global.IsChangeZoneNumber) << "nothing was sent";
    GameServer game(Role::Game);
    ASSERT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    net.T_ZONE_1(1, 0, 0);
    EXPECT_FALSE(global.IsChangeZoneNumber);
}

/// Sending to a server that has gone.
TEST_F(SignInRequestsTest, FailuresCloseAndAreCounted) {
    engine::SetStartOption("analytics.state", "there");
    const struct {
        std::function<int32_t()> send;
        bool counted;
    } cases[] = {
        {[&] { return net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", ""); }, true},
        {[&] { return net.T_TRIBE_CHANGE(1, 2); }, false},
    };
    for (const auto& [send, counted] : cases) {
        auto game = std::make_unique<GameServer>(Role::Game);
        ASSERT_EQ(net.Connect_2("127.0.0.1", game->Port()), 0);
        game.reset();
        // Drops whatever connecting has written, so that only the failure is counted below.
        engine::TakeJournal();
        // The first send can still succeed locally after the peer has closed. The lock is released
        // each time because a refusal also returns 0 and would end the loop before the connection
        // fails.
        while (send()) // the system notices with the second one
            net.mWaitForPacketResult = false;
        EXPECT_FALSE(net.Connected());
        EXPECT_TRUE(net.mNetworkErrorState);
        EXPECT_FALSE(net.mWaitForPacketResult) << "locks stay as they were";
        EXPECT_EQ(engine::TakeJournal().size(), counted ? 1u : 0u);
    }
}

} // namespace
