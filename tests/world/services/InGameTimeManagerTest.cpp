/*
 * Moves the server clock with frames and a UTC time set by hand, so that its remaining times are
 * exact.
 */
#include "world/services/InGameTimeManager.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

namespace {

TEST(InGameTimeManagerTest, CountsSecondsFromTheServersAnswerAndCatchesUpAfterSleep) {
    engine::TieRealTimeToFrames(true);
    engine::SetUtc(engine::DateTime(2024, 1, 1));
    InGameTimeManager& clock = InGameTimeManager::Instance();
    clock.UpdateServerTime(5000);
    EXPECT_EQ(clock.GetRemainTime(5000), 0);
    // 42 frames of 0.25 s make 10.5 s, and whole seconds are counted, hence -10.
    for (int frame = 0; frame < 42; ++frame)
        engine::RunFrame(0.25f);
    EXPECT_EQ(clock.GetRemainTime(5000), -10);

    EXPECT_FALSE(clock.GetServerTime()) << "there is no connection";
    for (int frame = 0; frame < 42; ++frame)
        engine::RunFrame(0.25f);
    EXPECT_EQ(clock.GetRemainTime(5000), -10) << "it stands still until the answer comes";

    engine::SetUtc(engine::DateTime(2024, 1, 1, 0, 1));
    // Focus makes it reckon by UTC, one minute after the answer, whatever the frames counted.
    engine::NotifyFocus(true);
    EXPECT_EQ(clock.GetRemainTime(5000), -60);
    engine::CloseStage();
    engine::TieRealTimeToFrames(false);
}

} // namespace
