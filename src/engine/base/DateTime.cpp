/*
 * Converts between ticks since the start of year 1 and calendar dates, by way of the day numbers
 * of std::chrono. The constructor checks a date and counts its ticks; the getters cut ticks down
 * to a day and split that. Unix seconds differ by the fixed distance UnixStart.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Failure.h"

#include <chrono>

namespace engine {
namespace {

using namespace std::chrono;

constexpr int64_t TicksPerDay = 86400 * TimeSpan::PerSecond;
constexpr sys_days FirstDay = year(1) / January / 1;
constexpr sys_days LastDay = year(9999) / December / 31;
// FirstDay lies before 1970 and has a negative day number, so the minus gives a positive distance:
// 719162 days in ticks.
constexpr int64_t UnixStart = -FirstDay.time_since_epoch().count() * TicksPerDay;
constexpr int64_t LastTick = (LastDay - FirstDay).count() * TicksPerDay + TicksPerDay - 1;

sys_days DayOf(DateTime moment) {
    return FirstDay + days(moment.ticks / TicksPerDay);
}

} // namespace

TimeSpan TimeSpan::Seconds(double seconds) {
    constexpr double Most = 9e18; // far beyond the calendar, and fits
    // Limited before the cast, because converting a double that int64_t cannot hold is undefined.
    return {int64_t(std::round(std::clamp(std::isnan(seconds) ? 0 : seconds * PerSecond, -Most, Most)))};
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    auto within = [](int value, int end) { return value >= 0 && value < end; };
    // The plain range checks are needed beside ok(): chrono's month and day keep only a small
    // number, so 257 might pass for 1. ok() then refuses days such as 31 April.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31 || !date.ok() || !within(hour, 24) ||
        !within(minute, 60) || !within(second, 60))
        throw Failure("there is no such day or time");
    ticks =
        (sys_days(date) - FirstDay).count() * TicksPerDay + ((hour * 60 + minute) * 60 + second) * TimeSpan::PerSecond;
}

DateTime DateTime::FromUnix(double seconds) {
    // Keeps the sum with UnixStart far from overflow; the clamp below then finds the calendar's
    // exact ends.
    double limit = double(LastTick) / TimeSpan::PerSecond;
    int64_t ticks = UnixStart + TimeSpan::Seconds(std::clamp(seconds, -limit, limit)).ticks;
    return DateTime(std::clamp<int64_t>(ticks, 0, LastTick));
}

int DateTime::Year() const {
    return int(year_month_day(DayOf(*this)).year());
}
int DateTime::Month() const {
    return int(unsigned(year_month_day(DayOf(*this)).month()));
}
int DateTime::Day() const {
    return int(unsigned(year_month_day(DayOf(*this)).day()));
}
int DateTime::Weekday() const {
    return int(weekday(DayOf(*this)).c_encoding());
}

double DateTime::Unix() const {
    return double(ticks - UnixStart) / TimeSpan::PerSecond;
}

} // namespace engine
