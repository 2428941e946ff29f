#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/GameServer.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;
using testworld::GameServer;

namespace {

class PopupAnswersTest : public testing::Test {
protected:
    PopupAnswersTest() {
        Create("play").Add<InGameManager>().Players = {own};
        own.AvatarInfo.mLifeInfo = {100, 100};
        EXPECT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    }

    struct Outcome {
        bool locked, busy;
        bool operator==(const Outcome&) const = default;
    };
    /// What comes of an answer, as soon as the lock allows the next.
    Outcome Give(void (S02_NETWORK_OBJECT::*answer)()) {
        (net.*answer)();
        return {std::exchange(net.mWaitForPacketResult, false), std::exchange(global.IsPlayerOccupiedByNetwork, false)};
    }

    GameServer server{testworld::Role::Zone};
    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    PlayerActor& own = Create("own").Add<PlayerActor>();
};

constexpr struct {
    void (S02_NETWORK_OBJECT::*answer)();
    int32_t kind, decision;
    bool needsLife;
} Answers[] = {
    {&S02_NETWORK_OBJECT::onCallbackPvpResponseOk, 3, 1, false},
    {&S02_NETWORK_OBJECT::onCallbackPvpResponseCancel, 3, 2, true},
    {&S02_NETWORK_OBJECT::onCallbackTradeResponseOk, 6, 1, false},
    {&S02_NETWORK_OBJECT::onCallbackTradeResponseCancel, 6, 2, true},
    {&S02_NETWORK_OBJECT::onCallbackFriendRequestResponseOK, 12, 1, false},
    {&S02_NETWORK_OBJECT::onCallbackFriendRequestResponseCancel, 12, 2, false},
    {&S02_NETWORK_OBJECT::onCallbackPartyResponseOk, 17, 1, false},
    {&S02_NETWORK_OBJECT::onCallbackPartyResponseCancel, 17, 2, false},
};

TEST_F(PopupAnswersTest, WhoeverAnswersIsBusyUntilTheReply) {
    for (const auto& [answer, kind, decision, needsLife] : Answers)
        EXPECT_EQ(Give(answer), (Outcome{.locked = decision == 1, .busy = true})) << kind << ", " << decision;
    const std::vector<GameServer::Request> requests = server.TakeRequests(std::size(Answers));
    ASSERT_EQ(requests.size(), std::size(Answers));
    for (size_t i = 0; i < requests.size(); ++i) {
        EXPECT_EQ(requests[i].At<int32_t>(4), Answers[i].kind);
        EXPECT_EQ(requests[i].At<int32_t>(8), Answers[i].decision);
    }
    own.AvatarInfo.mLifeInfo[1] = 0;
    for (const auto& [answer, kind, decision, needsLife] : Answers)
        EXPECT_EQ(Give(answer), (Outcome{.locked = decision == 1, .busy = !needsLife})) << kind << ", " << decision;
}

TEST_F(PopupAnswersTest, AConsentWaitsForOtherAnswers) {
    for (const auto& [answer, kind, decision, needsLife] : Answers) {
        if (decision == 2) // which can always be said
            continue;
        net.mWaitForPacketResult = true;
        EXPECT_TRUE(Give(answer).busy);
        EXPECT_TRUE(server.TakeRequests().empty());
        RunFrame(0);
        const std::vector<GameServer::Request> requests = server.TakeRequests(1);
        ASSERT_EQ(requests.size(), 1u);
        EXPECT_EQ(requests[0].At<int32_t>(4), kind);
        net.mWaitForPacketResult = false;
    }
}

TEST_F(PopupAnswersTest, TheLevelBattleMustBeOpen) {
    const struct {
        int32_t level, state, time;
        bool goes;
    } cases[] = {{158, 1, 1, true},  {158, 1, 5, true},  {158, 1, 6, false},
                 {158, 1, 0, false}, {158, 2, 3, false}, {19, 1, 3, false}};
    for (const auto& [level, state, time, goes] : cases) {
        global.mG_AVATAR_INFO[0].mLevel = level;
        global.mG_WORLD_INFO.mTribeLevelBattleState[10] = state;
        global.mG_WORLD_INFO.mTribeLevelBattleTime[10] = time;
        EXPECT_EQ(Give(&S02_NETWORK_OBJECT::onCallbackLevelCombat_ResponseOk), (Outcome{goes, goes}))
            << level << ": " << state << ", " << time;
    }
}

} // namespace
