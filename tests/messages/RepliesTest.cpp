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

TEST_F(RepliesTest, WhateverTheResultTheNextRequestMayGo) {
    const struct {
        int32_t id;
        const char* locksLeft; // of P, A, I and S
    } cases[] = {{32, "PAS"},  {129, "PAS"}, {149, "P"},   {166, "PAS"}, {168, "PAS"},
                 {170, "PAS"}, {171, "PAS"}, {172, "PAS"}, {175, "PAS"}, {176, "PAS"}};
    for (const auto& [id, locksLeft] : cases)
        for (const int32_t result : {0, 1}) {
            net.mWaitForPacketResult = net.mWaitForActionPacket = net.mWaitForItemPacket =
                net.mWaitForAnimalSummonPacket = true;
            Receive(testworld::Message(id, result, 1, 0));
            EXPECT_EQ(std::string(net.mWaitForPacketResult ? "P" : "") + (net.mWaitForActionPacket ? "A" : "") +
                          (net.mWaitForItemPacket ? "I" : "") + (net.mWaitForAnimalSummonPacket ? "S" : ""),
                      locksLeft)
                << id;
            EXPECT_FALSE(net.mNetworkErrorState) << id;
        }
    EXPECT_EQ(UtilitySetting::GET_CURRENT_AVATAR().mCastleCostumeState, 1);
}

TEST_F(RepliesTest, NewMailIsFetchedForThePlayScene) {
    const InGameManager& play = engine::Create("play").Add<InGameManager>();
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    Receive(testworld::Message(203));
    const std::vector<testworld::GameServer::Request> requests = zone.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_STREQ(requests[0].kind.name, "T_GET_MAILBOX_INFO");

    G_MEMBER_INFO member;
    member.Initialize();
    member.mMailboxInfo[49].mTitle = "A gift";
    Receive(testworld::Message(128, 0, member));
    EXPECT_FALSE(net.mWaitForPacketResult);
    ASSERT_EQ(play.MailBox.Length(), 50);
    EXPECT_EQ(play.MailBox[49].mTitle, "A gift");
}

} // namespace
