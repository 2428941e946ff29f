/*
 * Connects to a test server and checks that the answer to a level battle leads to a request just
 * when the level suffices, the state is 1 and the time lies between 1 and 5.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>

using testworld::GameServer;

namespace {

TEST(PopupAnswersTest, TheLevelBattleMustBeOpen) {
    GameServer server(testworld::Role::Zone);
    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    const struct {
        int32_t level, state, time;
        bool goes;
    } cases[] = {{158, 1, 1, true},  {158, 1, 5, true},  {158, 1, 6, false},
                 {158, 1, 0, false}, {158, 2, 3, false}, {19, 1, 3, false}};
    for (const auto& [level, state, time, goes] : cases) {
        global.mG_AVATAR_INFO[0].mLevel = level;
        global.mG_WORLD_INFO.mTribeLevelBattleState[10] = state;
        global.mG_WORLD_INFO.mTribeLevelBattleTime[10] = time;
        net.onCallbackLevelCombat_ResponseOk();
        // The waiting flag is the sign that a request went out. Exchanging it for false also frees
        // the next case from this one's wait.
        EXPECT_EQ(std::exchange(net.mWaitForPacketResult, false), goes) << level << ": " << state << ", " << time;
    }
}

} // namespace
