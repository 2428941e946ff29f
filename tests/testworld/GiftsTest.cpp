/*
 * Checks the gold that two packages pay once a day and the gift at the end of a run. Days pass in
 * two ways, by script or by moving the clock, and both must open the next day's gold.
 */
#include "testworld/zone/Gifts.h"

#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"

using namespace testworld;

namespace {

class GiftsTest : public ZoneGuest {
protected:
    /// Whether today's gold came.
    bool Take(int32_t request, int32_t answer) {
        // Drops older answers, so that the one read below belongs to this request.
        Hear(0);
        Ask(request);
        return Number(Hear(answer).at(0), 0) == 0;
    }
};

TEST_F(GiftsTest, GoldComesOnceADayAndAGiftAfterFive) {
    Come(0);
    const int32_t gold = zone.character.mGoldMoney;
    EXPECT_TRUE(Take(111, GoldOf7DaysTaken));
    EXPECT_FALSE(Take(111, GoldOf7DaysTaken));
    EXPECT_EQ(zone.character.mGoldMoney, gold + 600);
    constexpr int32_t gift = 1046, today = 12, lastOfRun = 15;
    // Before each claim the gift must still be missing; only after that of day 15 is it looked
    // for.
    for (int day = today; day <= lastOfRun; ++day) {
        // Set to zero, so that the check below shows that the new day has written it again.
        zone.character.mPeaceChannelTime = 0;
        EXPECT_EQ(SlotOf(zone, gift), -1) << day;
        EXPECT_TRUE(Take(83, GoldOf20DaysTaken)) << day;
        EXPECT_FALSE(Take(83, GoldOf20DaysTaken)) << day;
        if (day == today) {
            Steer("pass 86401"); // by script, which leaves the clock where it is
        } else {
            SetClockOn(1);
            Steer("pass 2");
        }
        EXPECT_GT(zone.character.mPeaceChannelTime, 0) << "each day brings other things, too";
    }
    EXPECT_NE(SlotOf(zone, gift), -1);
    SetClockOn(5);
    EXPECT_FALSE(Take(83, GoldOf20DaysTaken)) << "the package is over";
}

TEST_F(GiftsTest, ADayTakesADayOffAPackage) {
    Come(0);
    const int32_t lastDay = zone.character.mDayGoldBuyDate;
    SetClockOn(1);
    Steer("pass 86400");
    // The field holds a fixed day, so it must not be counted down while the clock moves towards
    // it.
    EXPECT_EQ(zone.character.mDayGoldBuyDate, lastDay) << "it has come a day nearer";
}

} // namespace
