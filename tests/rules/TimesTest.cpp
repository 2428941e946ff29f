#include "rules/Times.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct TimesTest : testing::Test {
    TimesTest() {
        TieRealTimeToFrames(true); // the clocks stand still
        VDStringTable::Set(10086, "over");
        VDStringTable::Set(10087, "{0}/{1}/{2}");
        VDStringTable::Set(10108, "{0}:{1}");
    }
};

TEST_F(TimesTest, MomentsLieAheadOrBehind) {
    constexpr int32_t now = 1'700'000'000;
    SetUtc(DateTime::FromUnix(now));
    EXPECT_EQ(UtilitySetting::SetRemainTime(now + 3600).TotalSeconds(), 3600);
    EXPECT_EQ(UtilitySetting::Get_PastTime(now + 3600).TotalSeconds(), -3600);
    EXPECT_EQ(UtilitySetting::GetTimeProcessPercent(now - 30, now + 90), 0.25f);
    EXPECT_EQ(UtilitySetting::GetTimeProcessPercent(now - 4, now - 2), 2);
    SetLocal(DateTime(2024, 5, 1, 12));
    EXPECT_EQ(UtilitySetting::SetRemainTime_Local(DateTime(2024, 5, 2)).TotalHours(), 12);
    EXPECT_EQ(UtilitySetting::Get_PastTime_Local(DateTime(2024, 5, 2)).TotalHours(), -12);
}

TEST_F(TimesTest, SpansAsTexts) {
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(59)), "0/0/0");
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(2 * 86400 + 3 * 3600 + 4 * 60)), "2/3/4");
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(0.5)), "over");
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(-86400)), "over");
    EXPECT_EQ(UtilitySetting::GetStrHourMinutebyRemainTime(3661), "1:1");
    EXPECT_EQ(UtilitySetting::GetStrHourMinutebyRemainTime(59), "0:0");
}

TEST_F(TimesTest, APremiumTicketEndsAtLocalMidnight) {
    const struct {
        DateTime now;
        int32_t bought;
        bool runs;
    } cases[] = {
        {{2024, 1, 30, 23, 59, 59}, 20240101, true},
        {{2024, 1, 31}, 20240101, false},
        {{2024, 1, 2}, 0, false},
        {{2024, 1, 2}, 20241301, false}, // no day at all
    };
    for (const auto& [now, bought, runs] : cases) {
        SetLocal(now);
        TimeSpan left;
        EXPECT_EQ(UtilitySetting::IsImPossibleToBuyGoldPremiumTicket(bought, 30, left), runs) << bought;
        EXPECT_EQ(left > TimeSpan(), runs);
    }
    EXPECT_EQ(UtilitySetting::GetDayGoldAttendanceLastDay(20240229), DateTime(2024, 2, 29));
}

} // namespace
