/*
 * Feeds replies of the server, put together as messages, straight into Receive and looks at what
 * they change in the global state, the settings and the scene. The fixture connects to a local
 * game server, so that there is a connection to keep or lose.
 */
#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

using namespace engine;
using testworld::Message;

namespace {

class AccountRepliesTest : public testing::Test {
protected:
    // The port is known here, as members are made before this body runs.
    AccountRepliesTest() { net.Connect_2("127.0.0.1", game.Port()); }

    void Receive(const std::string& reply) {
        net.Receive({reinterpret_cast<const uint8_t*>(reply.data()), reply.size()});
    }

    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    testworld::GameServer game{testworld::Role::Game};
};

TEST_F(AccountRepliesTest, OnlyTheServerLinksAnAccount) {
    const auto reply = [](int32_t result) {
        return Message(181, result, E_LOGIN_TYPE::E_FACEBOOK, wire::Put("id", 101), wire::Put("mail", 101));
    };
    Settings().Set("GuestID", "a guest");
    global.mGuest = true;
    // Refusals come first, while there is still a guest to lose.
    for (const int32_t refusal : {100, 1}) {
        Receive(reply(refusal));
        EXPECT_TRUE(global.mGuest) << refusal;
        EXPECT_TRUE(Settings().Has("GuestID")) << refusal;
    }
    Receive(reply(0));
    EXPECT_FALSE(global.mGuest || Settings().Has("GuestID"));
    EXPECT_EQ(global.mLoginType, E_LOGIN_TYPE::E_FACEBOOK);
    EXPECT_EQ(global.SocialID + " " + global.UserEmailAdress, "id mail");
}

TEST_F(AccountRepliesTest, AnotherTribeOrNameNeedsAnEmptyMailboxAndNoGoods) {
    using enum E_LOGIN_SCENE_STEP;
    constexpr int32_t tribeChange = 1, newName = 2;
    // The cases that lead nowhere stand first: once one has opened M02_LOGIN, a later E_NONE would
    // find that scene still there and fail. Result 0 grants the change and work chooses which; 3
    // is neither of the two.
    const struct {
        int32_t result, work;
        E_LOGIN_SCENE_STEP leadsTo;
    } cases[] = {{1, tribeChange, E_NONE}, {2, tribeChange, E_NONE},        {0, 3, E_NONE},
                 {3, tribeChange, E_NONE}, {0, newName, E_NICKNAME_CHANGE}, {0, tribeChange, E_TRIBE_CHANGE}};
    for (const auto& [result, work, leadsTo] : cases) {
        Receive(Message(245, result, work, 0, 0));
        // The scene changes with a frame; one of length 0 is enough.
        RunFrame(0);
        EXPECT_EQ(SceneName() == "M02_LOGIN", leadsTo != E_NONE) << result << " " << work;
        EXPECT_EQ(global.changeCharacterStep, leadsTo) << result << " " << work;
    }
}

TEST_F(AccountRepliesTest, TimedEventsOverwriteTheirFormerState) {
    constexpr auto tribeChange = TIME_EVENT_INFO::TRIBE_CHANGE;
    // Two entries of event, time and status follow the count, both for the same event, so the
    // second has to win.
    Receive(Message(246, 2, tribeChange, 50, 1, tribeChange, 60, 2));
    ASSERT_TRUE(global.dicEventInfo.contains(tribeChange));
    EXPECT_EQ(global.dicEventInfo[tribeChange]->mEventTime, 60);
    EXPECT_EQ(global.dicEventInfo[tribeChange]->mEventStatus, 2);
    Receive(Message(246, 0));
    EXPECT_EQ(global.dicEventInfo[tribeChange]->mEventTime, 60);
    EXPECT_TRUE(net.Connected());
    // Announces a million entries and brings one. The check before it shows that the connection
    // was still there.
    Receive(Message(246, 1000000, tribeChange, 70, 1));
    EXPECT_FALSE(net.Connected()) << "the message holds fewer than it says";
}

} // namespace
