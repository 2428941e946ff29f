#include "testworld/zone/Days.h"

#include "tests/testworld/ZoneGuest.h"

using namespace testworld;
using engine::DateTime;

namespace {

class DaysTest : public ZoneGuest {
protected:
    /// By the clock of a player who lives so many hours ahead of Greenwich.
    static void SetLocalTime(DateTime now, double ahead) {
        engine::SetLocal(now);
        engine::SetUtc(now - engine::TimeSpan::Seconds(ahead * 3600));
    }
    /// What he hears of a new day within two seconds.
    std::pair<size_t, size_t> News() {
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
        {{2026, 12, 31, 0, 1}, true, true, "the first"},
        {{2026, 12, 31, 23, 59}, false, false, "all of a day is one, wherever he lives"},
        {{2027, 1, 1}, true, false, "a minute is enough"},
        {{2026, 12, 20}, false, false, "the clock was set back"},
        {{2027, 2, 12}, true, true, "or far ahead"},
        {{2027, 1, 1, 8}, false, false, "and is right again"},
        {{2027, 1, 7, 8}, true, true, "what was to come still comes"},
        {{2027, 2, 11}, true, false, "a week has one"},
        {{2027, 2, 12, 9}, false, false, "this day was here before"},
    };
    for (const double ahead : {9., 0., -8.}) {
        zone.given.clear();
        for (const auto& [now, daily, weekly, why] : visits) {
            SetLocalTime(now, ahead);
            EXPECT_EQ(ComesToday(zone, "a day"), daily) << why << ", " << ahead;
            EXPECT_EQ(ComesToday(zone, "a week", 7), weekly) << why << ", " << ahead;
        }
    }
}

TEST_F(DaysTest, MidnightBringsTheNextMissionToWhoeverPlays) {
    constexpr int32_t howFar = 1, isDone = 2, isOpen = 0;
    SetLocalTime({2027, 1, 2, 23, 59, 50}, -8);
    Come(0);
    zone.character.mDayQuestInfo[howFar] = isDone;
    EXPECT_EQ(News(), std::pair(size_t(0), size_t(0)));
    SetLocalTime({2027, 1, 3, 0, 0, 1}, -8);
    EXPECT_EQ(News(), std::pair(size_t(1), size_t(1)));
    EXPECT_EQ(zone.character.mDayQuestInfo[howFar], isOpen);
    EXPECT_EQ(News(), std::pair(size_t(0), size_t(0)));
}

} // namespace
