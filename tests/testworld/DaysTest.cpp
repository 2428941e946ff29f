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

TEST_F(DaysTest, ADayBeginsAtThePlayersOwnMidnight) {
    const struct {
        DateTime last, next;
        bool isNew;
        const char* why;
    } cases[] = {
        {{2027, 1, 2, 0, 1}, {2027, 1, 2, 23, 59}, false, "all of a day is one, wherever he lives"},
        {{2027, 1, 2, 23, 59}, {2027, 1, 3, 0, 0}, true, "a minute may be enough"},
        {{2026, 12, 31, 20}, {2027, 1, 1, 7}, true, "a year is no obstacle"},
        {{2027, 1, 2, 12}, {2027, 1, 1, 12}, false, "a clock was set back"},
    };
    for (const double ahead : {9., 0., -8.})
        for (const auto& [last, next, isNew, why] : cases) {
            SetLocalTime(last, ahead);
            int32_t since = Now();
            SetLocalTime(next, ahead);
            EXPECT_EQ(HaveDaysPassed(since), isNew) << why << ", " << ahead;
            EXPECT_FALSE(HaveDaysPassed(since));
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
