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
    if (dateTime < TimeSpan::Seconds(1))
        return VDStringTable::Get(10086);
    return VDStringTable::Get(10087, dateTime.Days(), dateTime.Hours(), dateTime.Minutes());
}

std::string UtilitySetting::LengthInParts(int32_t pattern, TimeSpan time, bool withSeconds) {
    const auto part = [](bool counts, int32_t unit, int32_t value) {
        return counts ? VDStringTable::Get(unit, value) : "";
    };
    const int32_t days = time.Days(), hours = time.Hours(), minutes = time.Minutes(), seconds = time.Seconds();
    return std::string(Trim(VDStringTable::Get(pattern, part(days > 0, 10344_text, days),
                                               part(days > 0 || hours > 0, 10351_text, hours),
                                               part(!withSeconds || minutes > 0, 10346_text, minutes),
                                               part(withSeconds && seconds > 0, 10347_text, seconds))));
}

std::string UtilitySetting::GetStrHourMinutebyRemainTime(int32_t remainTime) {
    return VDStringTable::Get(10108, remainTime / 3600, remainTime % 3600 / 60);
}

bool UtilitySetting::IsImPossibleToBuyGoldPremiumTicket(int32_t buyTime, int32_t addDay, TimeSpan& ts) {
    ts = {INT64_MIN};
    if (buyTime == 0)
        return false;
    const DateTime now = LocalNow();
    const DateTime wholeSecond(now.ticks - now.ticks % TimeSpan::PerSecond);
    ts = GetDayGoldAttendanceLastDay(buyTime) + TimeSpan::Days(addDay) - wholeSecond;
    return ts > TimeSpan();
}

DateTime UtilitySetting::GetDayGoldAttendanceLastDay(int32_t buyDay) {
    try {
        return DateTime(buyDay / 10000, buyDay / 100 % 100, buyDay % 100);
    } catch (const Failure&) {
        return DateTime();
    }
}

std::string UtilitySetting::Get_RemainTimeString(int32_t time) {
    return time > 59 ? VDStringTable::Get(10178, time / 3600, time % 3600 / 60) : VDStringTable::Get(10177);
}

std::string UtilitySetting::Get_ClockString(int32_t time) {
    return Format("{0:D2}:{1:D2}", time / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringD2(int32_t time) {
    return Format("{0:D2}:{1:D2}:{2:D2}", time / 3600, time % 3600 / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringDHMS(int32_t time) {
    const int32_t left = std::max(time, 0);
    // The hours are all that are left, those of the days too: a text shows either.
    return VDStringTable::Get(12500, left / 86400, left / 3600, left % 3600 / 60, left % 60);
}
