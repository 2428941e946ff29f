/*
 * Checks how the client takes the server's replies: that short ones are understood, that a waiting
 * request ends with its own answer, and that news of mail leads to a request and then to a filled
 * mailbox. Messages go straight into net.Receive, while a local GameServer stands at the other end
 * for what the client sends.
 */
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/CurrentCharacter.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

namespace {

class RepliesTest : public testing::Test {
protected:
    void Receive(const std::string& message) {
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }

    S02_NETWORK_OBJECT& net = Network();
};

TEST_F(RepliesTest, ShortAnswersAreUnderstoodWhateverTheySay) {
    // Each answer is tried with result 0 and 1, and neither may put the connection into its error
    // state.
    for (const int32_t id : {32, 129, 149, 166, 168, 170, 171, 172, 175, 176})
        for (const int32_t result : {0, 1}) {
            Receive(testworld::Message(id, result, 1, 0));
            EXPECT_FALSE(net.mNetworkErrorState) << id;
        }
    EXPECT_EQ(UtilitySetting::GET_CURRENT_AVATAR().mCastleCostumeState, 1);
}

/// Most of what comes is about something else, or comes unasked.
TEST_F(RepliesTest, OnlyItsOwnAnswerEndsARequest) {
    constexpr int32_t community = 65, partiesAre = 75, money = 107, time = 214, duel = 3, refused = 2;
    testworld::GameServer zone(testworld::Role::Zone);
    // A request needs a connection, so the test stops here if none is made.
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    net.T_PARTY_SEARCH();
    // The last of these is a refusal, but of a duel, so it must not end the wait for the party
    // search either.
    for (const std::string& other : {testworld::Message(money, 1, 0, 0), testworld::Message(time, 0, 0),
                                     testworld::Message(community, refused, duel, 11, 21)}) {
        Receive(other);
        EXPECT_TRUE(net.mWaitForPacketResult && net.mWaitIsShown);
    }
    Receive(testworld::Message(partiesAre, 0, 0));
    EXPECT_FALSE(net.mWaitForPacketResult || net.mWaitIsShown);
    EXPECT_TRUE(net.Connected());
}

TEST_F(RepliesTest, NewMailIsFetchedForThePlayScene) {
    InGameManager& play = engine::Create("play").Add<InGameManager>();
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    Receive(testworld::Message(203));
    // Message 203 has no fields. It makes the client ask for the mail itself, and the request is
    // taken from the server's side.
    const std::vector<testworld::GameServer::Request> requests = zone.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_STREQ(requests[0].kind.name, "T_GET_MAILBOX_INFO");

    G_MEMBER_INFO member;
    member.Initialize();
    // Row 49 is the last of the 50, so a copy that stops early would lose this title.
    member.mMailboxInfo[49].mTitle = "A gift";
    Receive(testworld::Message(128, 0, member));
    EXPECT_FALSE(net.mWaitForPacketResult);
    ASSERT_EQ(play.MailBox.Length(), 50);
    EXPECT_EQ(play.MailBox[49].mTitle, "A gift");
}

} // namespace
