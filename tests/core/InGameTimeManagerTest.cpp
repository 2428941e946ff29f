/*
 * Checks that the time left to a server time counts down in seconds, waits while a request to the
 * server is open, and is put right when the program comes back into focus. Frames drive the clock,
 * so no real time has to pass.
 */
#include "core/InGameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>

namespace {

TEST(InGameTimeManagerTest, CountsSecondsFromTheServersAnswerAndCatchesUpAfterSleep) {
    engine::TieRealTimeToFrames(true);
    engine::SetUtc(engine::DateTime(2024, 1, 1));
    InGameTimeManager& clock = InGameTimeManager::Instance();
    clock.UpdateServerTime(5000);
    EXPECT_EQ(clock.GetRemainTime(5000), 0);
    const auto passTenSeconds = [] {
        // Forty frames of a quarter second make ten seconds.
        for (int frame = 0; frame < 40; ++frame)
            engine::RunFrame(0.25f);
    };
    engine::RunFrame(0.25f);
    passTenSeconds();
    EXPECT_EQ(clock.GetRemainTime(5000), -10);

    EXPECT_FALSE(clock.GetServerTime()) << "there is no connection";
    passTenSeconds();
    EXPECT_EQ(clock.GetRemainTime(5000), -20);
    testworld::GameServer server(testworld::Role::Zone);
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    EXPECT_TRUE(clock.GetServerTime());
    passTenSeconds();
    EXPECT_EQ(clock.GetRemainTime(5000), -20) << "it stands still until the answer comes";
    net.Close();

    // The count stood still at 20 seconds, but the device clock now reads one minute after the
    // start. Regaining focus therefore gives -60.
    engine::SetUtc(engine::DateTime(2024, 1, 1, 0, 1));
    engine::NotifyFocus(true);
    EXPECT_EQ(clock.GetRemainTime(5000), -60);
}

} // namespace
