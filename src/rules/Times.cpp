#include "rules/Times.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Failure.h"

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
