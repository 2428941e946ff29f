/*
 * Checks the frame clock, the calendar and the random numbers against values worked out by hand.
 * Clock, time zone and seed are shared by the whole program, so the tests set them first, and the
 * clock tests undo their changes at the end.
 */
#include "engine/base/Clock.h"

#include "engine/base/Failure.h"
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <set>

using namespace engine;

namespace {

TEST(ClockTest, FramesAreCutAndScaledWhileTiedRealTimeIsNot) {
    TieRealTimeToFrames(true);
    SetUtc(DateTime(2024, 2, 28, 23, 59, 58));
    double game = GameTime(), real = RealTime();
    AdvanceFrameClock(5);
    EXPECT_FLOAT_EQ(FrameTime(), 1 / 3.f);
    SetTimeScale(2);
    // A frame is cut to a third of a second first and scaled afterwards: 0.25 * 2 = 0.5 stays
    // above that limit. Real time takes the full 5 + 0.25 seconds, which leads from 23:59:58 to
    // second 3 of the leap day.
    AdvanceFrameClock(0.25f);
    SetTimeScale(1);
    EXPECT_FLOAT_EQ(FrameTime(), 0.5f);
    EXPECT_NEAR(GameTime() - game, 1 / 3. + 0.5, 1e-6);
    EXPECT_NEAR(RealTime() - real, 5.25, 1e-6);
    EXPECT_EQ(UtcNow().Day(), 29);
    EXPECT_EQ(UtcNow().Second(), 3);

    real = RealTime();
    TieRealTimeToFrames(false);
    EXPECT_NEAR(RealTime(), real, 0.5) << "real time never jumps";
    EXPECT_NEAR(UtcNow().Unix(), double(time(nullptr)), 2);
}

TEST(ClockTest, LocalTimeIsThatOfTheDevicesZone) {
    const char* before = getenv("TZ");
    // Copied, because setenv may overwrite what getenv points to.
    const std::string kept = before ? before : "";
    // The sign in TZ is the reverse of the usual one: XXX-9 lies nine hours ahead of UTC.
    for (const auto& [zone, hours] : {std::pair("XXX-9", 9.), {"XXX+3:30", -3.5}, {"UTC0", 0.}}) {
        setenv("TZ", zone, true);
        tzset();
        EXPECT_NEAR((LocalNow() - UtcNow()).TotalHours(), hours, 0.001) << zone;
    }
    before ? setenv("TZ", kept.c_str(), true) : unsetenv("TZ");
    tzset();
}

TEST(DateTimeTest, KnowsTheCalendar) {
    DateTime leapDay(2024, 2, 29, 13, 5, 59);
    EXPECT_EQ(leapDay.Unix(), 1709211959);
    EXPECT_EQ(DateTime::FromUnix(1709211959), leapDay);
    EXPECT_EQ(leapDay.Weekday(), 4);
    DateTime next = leapDay + TimeSpan::Days(1);
    EXPECT_EQ(next.Month() * 100 + next.Day(), 301);
    EXPECT_EQ(next.Hour(), 13);
    EXPECT_EQ((DateTime(2025, 1, 1) - DateTime(2024, 1, 1)).TotalDays(), 366);
    EXPECT_EQ(DateTime(1, 1, 1).ticks, 0);

    EXPECT_THROW(DateTime(2023, 2, 29), Failure);
    // 257 would turn into 1, a valid month, if it were cut to a byte before the check.
    EXPECT_THROW(DateTime(2023, 257, 1), Failure);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), Failure);
    EXPECT_EQ(DateTime::FromUnix(1e300).Year(), 9999);
    EXPECT_EQ(DateTime::FromUnix(-1e300).Year(), 1);
    EXPECT_EQ(DateTime::FromUnix(NAN).Year(), 1970);
}

TEST(RandomTest, SeedsRepeatAndBothEndsCount) {
    SeedRandom(5);
    std::set<int> seen;
    for (int i = 0; i < 200; ++i)
        seen.insert(RandomInt(-1, 2));
    EXPECT_EQ(seen, (std::set{-1, 0, 1, 2}));
    float value = RandomFloat(2, 3);
    SeedRandom(5);
    // The same number of draws has to come first, or the float would be taken from another place
    // in the sequence.
    for (int i = 0; i < 200; ++i)
        RandomInt(-1, 2);
    EXPECT_EQ(RandomFloat(2, 3), value);
    EXPECT_EQ(RandomIdentifier().size(), 36u);
    EXPECT_NE(RandomIdentifier(), RandomIdentifier());
}

} // namespace
