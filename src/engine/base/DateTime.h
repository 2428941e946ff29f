#pragma once

#include <compare>
#include <cstdint>

namespace engine {

/// A length of time in ticks of 100 nanoseconds.
struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t PerSecond = 10'000'000;
    static TimeSpan Seconds(double seconds);
    static TimeSpan Days(double days) { return Seconds(days * 86400); }

    double TotalSeconds() const { return double(ticks) / PerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }
    int Days() const { return int(ticks / (86400 * PerSecond)); }
    int Hours() const { return int(ticks / (3600 * PerSecond) % 24); }
    int Minutes() const { return int(ticks / (60 * PerSecond) % 60); }
    int Seconds() const { return int(ticks / PerSecond % 60); }

    auto operator<=>(const TimeSpan&) const = default;
    friend TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
    friend TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }
};

/// A moment of the calendar, in ticks of 100 nanoseconds since the year 1.
struct DateTime {
    int64_t ticks = 0;

    DateTime() = default;
    explicit DateTime(int64_t ticks) : ticks(ticks) {}
    /// A day or time that does not exist throws Failure.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    /// Seconds since 1970; what lies outside the years 1 to 9999 gives the nearest end.
    static DateTime FromUnix(double seconds);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return int(ticks / (3600 * TimeSpan::PerSecond) % 24); }
    int Minute() const { return int(ticks / (60 * TimeSpan::PerSecond) % 60); }
    int Second() const { return int(ticks / TimeSpan::PerSecond % 60); }
    /// 0 is Sunday.
    int Weekday() const;
    double Unix() const;

    auto operator<=>(const DateTime&) const = default;
    friend TimeSpan operator-(DateTime a, DateTime b) { return {a.ticks - b.ticks}; }
    friend DateTime operator+(DateTime a, TimeSpan b) { return DateTime(a.ticks + b.ticks); }
    friend DateTime operator-(DateTime a, TimeSpan b) { return DateTime(a.ticks - b.ticks); }
};

} // namespace engine
