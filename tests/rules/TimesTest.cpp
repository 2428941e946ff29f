/*
 * Checks the time helpers in UtilitySetting: time left and time past, the share of a period that
 * has gone by, spans as texts, and the end of a premium ticket. The fixture stops the clocks and
 * sets the patterns that the texts are built from, then a test sets the clock it needs and
 * compares exact results. One test opens the sample bundles and sets up the localization again,
 * and from then on expects worded durations.
 */
#include "rules/Times.h"

#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "tests/Bundles.h"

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
    // The share is elapsed time over whole length: 4 seconds gone of a period of 2 give 2, so it
    // is not capped at 1 once the end has passed.
    EXPECT_EQ(UtilitySetting::GetTimeProcessPercent(now - 4, now - 2), 2);
    SetLocal(DateTime(2024, 5, 1, 12));
    EXPECT_EQ(UtilitySetting::SetRemainTime_Local(DateTime(2024, 5, 2)).TotalHours(), 12);
    EXPECT_EQ(UtilitySetting::Get_PastTime_Local(DateTime(2024, 5, 2)).TotalHours(), -12);
}

TEST_F(TimesTest, SpansAsTexts) {
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(59)), "0/0/0");
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(2 * 86400 + 3 * 3600 + 4 * 60)), "2/3/4");
    // Half a second left already reads as over, while 59 seconds still give 0/0/0.
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(0.5)), "over");
    EXPECT_EQ(UtilitySetting::Get_DateDataString(TimeSpan::Seconds(-86400)), "over");
    EXPECT_EQ(UtilitySetting::GetStrHourMinutebyRemainTime(3661), "1:1");
    EXPECT_EQ(UtilitySetting::GetStrHourMinutebyRemainTime(59), "0:0");
}

TEST_F(TimesTest, DurationsNameOnlyWhatCounts) {
    OpenSampleBundles();
    VDLocalization::RESetup();
    constexpr int32_t shop = 10352, guildShop = 10348, minute = 60, hour = 60 * minute, day = 24 * hour;
    // The guild shop names the seconds that the other two drop: 3 days and 30 seconds are "3 d"
    // for them and "3 d 30 s" there.
    const struct {
        int32_t seconds;
        std::string text, shops, guildShops;
    } cases[] = {{3 * day, "3 d", "3 d", "3 d"},
                 {3 * day + 5 * minute, "3 d 5 min", "3 d 5 min", "3 d 5 min"},
                 {3 * day + 30, "3 d", "3 d", "3 d 30 s"},
                 {2 * hour + minute, "2 h 1 min", "2 h 1 min", "2 h 1 min"},
                 {59, "Less than a minute", "Less than a minute", "59 s"}};
    for (const auto& [seconds, text, shops, guildShops] : cases) {
        const TimeSpan time = TimeSpan::Seconds(seconds);
        EXPECT_EQ(UtilitySetting::Get_DateDataString(time), text);
        EXPECT_EQ(UtilitySetting::LengthInParts(shop, time), shops);
        EXPECT_EQ(UtilitySetting::LengthInParts(guildShop, time), guildShops);
    }
}

TEST_F(TimesTest, APremiumTicketEndsAtLocalMidnight) {
    // Bought on 1 January for 30 days, the ticket ends as 31 January begins: it runs at 23:59:59
    // the day before and has ended one second later.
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
