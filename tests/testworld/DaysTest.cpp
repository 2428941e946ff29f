/*
 * Checks what the zone grants by the calendar when the player's clock is wrong, is set back or
 * passes midnight. Local time and Greenwich time are both set by hand, so a test can jump to a
 * date and ask at once what comes. The records of earlier days stay with the zone between such
 * jumps, and the answers depend on them.
 */
#include "testworld/zone/Days.h"

#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Eggs.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Shops.h"

using namespace testworld;
using engine::DateTime;

namespace {

class DaysTest : public ZoneGuest {
protected:
    /// By the clock of a player who lives so many hours ahead of Greenwich.
    static void SetLocalTime(DateTime now, double ahead) {
        engine::SetLocal(now);
        // Greenwich time is the local time less the hours ahead: at -8, ten seconds before
        // midnight on 2 January is 07:59:50 on the 3rd.
        engine::SetUtc(now - engine::TimeSpan::Seconds(ahead * 3600));
    }
    /// What he hears of a new day within two seconds.
    std::pair<size_t, size_t> News() {
        // Old news is dropped first, so the counts cover just these two seconds. The pair holds
        // the missions told and the peace times told as 3600.
        Hear(0);
        Pass(zone, 2);
        const std::string heard = zone.news;
        const size_t missions = Hear(MissionIs).size();
        zone.news = heard;
        return {missions, std::ranges::count_if(Hear(PeaceTimeIs),
                                                [](const std::string& told) { return Number(told, 0) == 3600; })};
    }
};

TEST_F(DaysTest, EachDayBringsThingsOnceWhereverTheClockHasBeen) {
    const struct {
        DateTime now;
        bool daily, weekly;
        const char* why;
    } visits[] = {
        {{2035, 5, 5}, true, true, "the first, by a clock that is years ahead"},
        {{2026, 12, 31, 0, 1}, true, true, "which keeps nobody waiting"},
        {{2026, 12, 31, 23, 59}, false, false, "all of a day is one, wherever he lives"},
        {{2027, 1, 1}, true, false, "a minute is enough"},
        {{2026, 12, 20}, true, true, "the clock was set back"},
        {{2027, 2, 12}, true, true, "or far ahead"},
        {{2027, 1, 1, 8}, false, false, "and is right again"},
        {{2027, 1, 7, 8}, true, true, "what was to come still comes"},
        {{2027, 2, 11}, true, false, "a week has one"},
        {{2027, 2, 12, 9}, false, false, "this day was here before"},
    };
    for (const double ahead : {9., 0., -8.}) {
        // Starts the record afresh for another time zone; what was given under the last one would
        // otherwise count.
        zone.given.clear();
        for (const auto& [now, daily, weekly, why] : visits) {
            SetLocalTime(now, ahead);
            EXPECT_EQ(ComesToday(zone, "a day"), daily) << why << ", " << ahead;
            EXPECT_EQ(ComesToday(zone, "a week", 7), weekly) << why << ", " << ahead;
        }
    }
}

TEST_F(DaysTest, NobodyWaitsForYearsForWhatAClockThatWasAheadHasDated) {
    constexpr int32_t years = 3000, day = 86400, product = 12010;
    SetClockOn(years);
    Come(0);
    G_AVATAR_INFO& own = zone.character;
    // All of this is dated by a clock 3000 days ahead. Once it is back, entering must leave no
    // date further off than its own term: a day for nests and purchases, 20 and 7 days for the
    // packages.
    FillNests(own);
    CountPurchase(zone, product);
    BeginGoldPackage(own, DayFromNow(own.mDayGoldAddDate.Length() - 1));
    BeginSevenDays(zone);
    SetClockOn(-years);
    Enter(zone);
    for (int32_t nest = 0; nest < own.mEggInfoSize; ++nest)
        EXPECT_LE(own.mEggInfo(nest, 1), Now() + day) << nest;
    EXPECT_LE(own.mBuyCashItemInfo(0, 1), Now() + day);
    EXPECT_LE(own.mDayGoldBuyDate, DayFromNow(20));
    EXPECT_LE(own.mDayGoldBuyDate_7Days, DayFromNow(7));
}

TEST_F(DaysTest, MidnightBringsTheNextMissionToWhoeverPlays) {
    constexpr int32_t howFar = 1, isDone = 2, isOpen = 0;
    SetLocalTime({2027, 1, 2, 23, 59, 50}, -8);
    Come(0);
    zone.character.mDayQuestInfo[howFar] = isDone;
    EXPECT_EQ(News(), std::pair(size_t(0), size_t(0)));
    SetLocalTime({2027, 1, 3, 0, 0, 1}, -8);
    // The new day is noticed while he plays, without entering again. It reopens the finished
    // mission, and the next two seconds bring nothing more.
    EXPECT_EQ(News(), std::pair(size_t(1), size_t(1)));
    EXPECT_EQ(zone.character.mDayQuestInfo[howFar], isOpen);
    EXPECT_EQ(News(), std::pair(size_t(0), size_t(0)));
}

} // namespace
