/*
 * Tests a package of seven days that is described by its last day and by the times at which each
 * day's share was taken.
 */
#include "rules/GoldPackage.h"

#include "engine/base/Clock.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

int32_t At(int day, int hour) {
    return int32_t(DateTime(2024, 1, day, hour).Unix());
}

TEST(GoldPackageTest, CountsItsDaysBackFromTheLast) {
    // Seven days ending on the 10th begin on the 4th, which is day 0.
    const GoldPackage package(20240110, Array<int32_t>(7));
    const struct {
        int day, today;
        bool over;
    } cases[] = {{3, -1, false}, {4, 0, false}, {5, 1, false}, {10, 6, false}, {11, -1, true}};
    for (const auto& [day, today, over] : cases) {
        SetLocal(DateTime(2024, 1, day, 23, 59));
        EXPECT_EQ(package.Today(), today) << day;
        EXPECT_EQ(package.IsOver(), over) << day;
    }
    // Neither number is a date, and such a package counts as over.
    EXPECT_TRUE(GoldPackage(0, Array<int32_t>(7)).IsOver());
    EXPECT_TRUE(GoldPackage(20249999, Array<int32_t>(7)).IsOver());
}

TEST(GoldPackageTest, TheServicesDaysBeginEightHoursEarly) {
    Array<int32_t> taken(7);
    const GoldPackage package(20240110, taken);
    EXPECT_FALSE(package.IsTaken(6));
    // The package sees this change because it shares the array. Day 6, the 10th, runs from the 9th
    // at 16:00 until just before the 10th at 16:00.
    taken[6] = At(9, 15);
    EXPECT_FALSE(package.IsTaken(6));
    taken[6] = At(9, 16);
    EXPECT_TRUE(package.IsTaken(6));
    taken[6] = At(10, 16);
    EXPECT_FALSE(package.IsTaken(6));
}

} // namespace
