#pragma once

#include "engine/Engine.h"

#include <string>

/// Times and dates. The server sends moments as seconds since 1970 and days as yyyymmdd.
namespace UtilitySetting {

/// How long until then; negative once it has passed.
TimeSpan SetRemainTime(int32_t dateSecond);
TimeSpan SetRemainTime_Local(DateTime date);
/// How long since then; negative while it lies ahead.
TimeSpan Get_PastTime(int32_t dateSecond);
TimeSpan Get_PastTime_Local(DateTime date);
/// How much of the time between two moments has passed: below 0 before it, above 1 behind it.
float GetTimeProcessPercent(int32_t startTime, int32_t FinishTime);
std::string Get_DateDataString(TimeSpan dateTime);
/// For patterns that take days, hours and minutes as numbers. All minutes follow: in the last one they are 0, and the
/// pattern has words for that.
std::string Length(int32_t pattern, TimeSpan time);
/// For patterns that take parts with their units, such as "3 h": days, hours, minutes, and seconds where there is room
/// for them. Those that do not count are left out.
std::string LengthInParts(int32_t pattern, TimeSpan time);
/// Hours and minutes of so many seconds.
std::string GetStrHourMinutebyRemainTime(int32_t remainTime);
/// Whether a ticket bought on that day still runs, so that no other can be bought. It ends at local
/// midnight; `ts` is the time left.
bool IsImPossibleToBuyGoldPremiumTicket(int32_t buyTime, int32_t addDay, TimeSpan& ts);
/// The first day of the calendar for a number that is no day.
DateTime GetDayGoldAttendanceLastDay(int32_t buyDay);
/// A day as yyyymmdd, which the above reads.
int32_t DayNumber(const DateTime& day);

// Seconds as texts

std::string Get_RemainTimeString(int32_t time);   // hours and minutes
std::string Get_ClockString(int32_t time);        // 02:03, or 62:03
std::string Get_RemainTimeStringD2(int32_t time); // 01:02:03
std::string Get_RemainTimeStringDHMS(int32_t time);

} // namespace UtilitySetting
