/*
 * Spans are made by subtracting a moment from the clock: UtcNow for the server's Unix seconds,
 * LocalNow for dates in local time. Mixing the two would shift a span by the local offset. Texts
 * are made by cutting a span or a number of seconds into units and handing these to a numbered
 * pattern or a fixed format. The ticket check reads its day number through
 * GetDayGoldAttendanceLastDay and works in local time throughout.
 */
#include "rules/Times.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Failure.h"
#include "engine/base/Text.h"

using namespace engine;

TimeSpan UtilitySetting::SetRemainTime(int32_t dateSecond) {
    return DateTime::FromUnix(dateSecond) - UtcNow();
}

TimeSpan UtilitySetting::SetRemainTime_Local(DateTime date) {
    return date - LocalNow();
}

TimeSpan UtilitySetting::Get_PastTime(int32_t dateSecond) {
    return UtcNow() - DateTime::FromUnix(dateSecond);
}

TimeSpan UtilitySetting::Get_PastTime_Local(DateTime date) {
    return LocalNow() - date;
}

float UtilitySetting::GetTimeProcessPercent(int32_t startTime, int32_t FinishTime) {
    const DateTime start = DateTime::FromUnix(startTime), finish = DateTime::FromUnix(FinishTime);
    return float((UtcNow() - start).TotalSeconds()) / float((finish - start).TotalSeconds());
}

std::string UtilitySetting::Get_DateDataString(TimeSpan dateTime) {
    // Spans that have run out are below one second too, so they get the text without numbers.
    return dateTime < TimeSpan::Seconds(1) ? VDStringTable::Get(10086) : Length(10087_text, dateTime);
}

std::string UtilitySetting::Length(int32_t pattern, TimeSpan time) {
    return Trim(VDStringTable::Get(pattern, time.Days(), time.Hours(), time.Minutes(), int32_t(time.TotalMinutes())));
}

std::string UtilitySetting::LengthInParts(int32_t pattern, TimeSpan time) {
    // A unit of zero or less becomes an empty text, which leaves two spaces in a row inside the
    // pattern.
    const auto part = [](int32_t unit, int32_t value) { return value > 0 ? VDStringTable::Get(unit, value) : ""; };
    std::string text = Trim(VDStringTable::Get(pattern, part(10344_text, time.Days()), part(10351_text, time.Hours()),
                                               part(10346_text, time.Minutes()), part(10347_text, time.Seconds())));
    // One space goes at a time and the search starts again, so three in a row shrink to one as
    // well.
    for (size_t gap; (gap = text.find("  ")) != text.npos;) // where a part is missing
        text.erase(gap, 1);
    return text.empty() ? VDStringTable::Get(10177) : text;
}

std::string UtilitySetting::GetStrHourMinutebyRemainTime(int32_t remainTime) {
    // 3725 seconds give 1 hour, 2 minutes and, as the third argument, 62 minutes in all.
    return VDStringTable::Get(10108, remainTime / 3600, remainTime % 3600 / 60, remainTime / 60);
}

bool UtilitySetting::IsImPossibleToBuyGoldPremiumTicket(int32_t buyTime, int32_t addDay, TimeSpan& ts) {
    // Set before the early return, so that the caller gets the lowest span where nothing was
    // bought.
    ts = {INT64_MIN};
    if (buyTime == 0)
        return false;
    const DateTime now = LocalNow();
    // The fraction of the second is cut off, so the time left comes out in whole seconds.
    const DateTime wholeSecond(now.ticks - now.ticks % TimeSpan::PerSecond);
    // Bought on 20240130 with 3 days to add, it ends as 2 February begins.
    ts = GetDayGoldAttendanceLastDay(buyTime) + TimeSpan::Days(addDay) - wholeSecond;
    return ts > TimeSpan();
}

DateTime UtilitySetting::GetDayGoldAttendanceLastDay(int32_t buyDay) {
    try {
        // 20240315 splits into 2024, 3 and 15.
        return DateTime(buyDay / 10000, buyDay / 100 % 100, buyDay % 100);
    } catch (const Failure&) {
        return DateTime();
    }
}

int32_t UtilitySetting::DayNumber(const DateTime& day) {
    return day.Year() * 10000 + day.Month() * 100 + day.Day();
}

std::string UtilitySetting::Get_RemainTimeString(int32_t time) {
    // Under a minute, hours and minutes would both read 0, so another text stands in.
    return time > 59 ? VDStringTable::Get(10178, time / 3600, time % 3600 / 60) : VDStringTable::Get(10177);
}

std::string UtilitySetting::Get_ClockString(int32_t time) {
    return Format("{0:D2}:{1:D2}", time / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringD2(int32_t time) {
    return Format("{0:D2}:{1:D2}:{2:D2}", time / 3600, time % 3600 / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringDHMS(int32_t time) {
    // 90061 seconds give 1 day, 25 hours, 1 minute and 1 second; negative time counts as 0.
    const int32_t left = std::max(time, 0);
    // The hours are all that are left, those of the days too: a text shows either.
    return VDStringTable::Get(12500, left / 86400, left / 3600, left % 3600 / 60, left % 60);
}
