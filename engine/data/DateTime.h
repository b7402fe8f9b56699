#pragma once

#include <compare>
#include <cstdint>
#include <optional>

#include "engine/core/Text.h"

namespace engine {

/// A length of time, to the millisecond.
class TimeSpan {
public:
    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t milliseconds) : _milliseconds(milliseconds) {}
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr int64_t Milliseconds() const { return _milliseconds; }
    constexpr double TotalSeconds() const { return static_cast<double>(_milliseconds) / 1000; }
    constexpr double TotalHours() const { return TotalSeconds() / 3600; }
    constexpr double TotalDays() const { return TotalSeconds() / 86400; }

    // The parts, as a clock shows them; all are negative in a negative span.
    constexpr int Days() const { return static_cast<int>(_milliseconds / 86'400'000); }
    constexpr int Hours() const { return static_cast<int>(_milliseconds / 3'600'000 % 24); }
    constexpr int Minutes() const { return static_cast<int>(_milliseconds / 60'000 % 60); }
    constexpr int Seconds() const { return static_cast<int>(_milliseconds / 1000 % 60); }

    friend constexpr auto operator<=>(const TimeSpan&, const TimeSpan&) = default;
    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) {
        return TimeSpan(a._milliseconds + b._milliseconds);
    }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) {
        return TimeSpan(a._milliseconds - b._milliseconds);
    }

private:
    int64_t _milliseconds = 0;
};

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

/// A date with a time of day, without a zone, from 0001-01-01 to 9999-12-31.
class DateTime {
public:
    constexpr DateTime() = default;
    /// An error when there is no such date.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime FromUnix(int64_t milliseconds);

    /// Reads "yyyy-MM-dd" or "MM/dd/yyyy", with or without a time "HH:mm[:ss]"; none for anything else.
    static std::optional<DateTime> Parse(std::string_view text);
    /// Writes the pattern with its parts of the time: yyyy, MM, M, dd, d, HH, H, hh, h, mm, ss. All else in
    /// it stays as it is.
    Text ToText(std::string_view pattern = "yyyy-MM-dd HH:mm:ss") const;

    int64_t UnixMilliseconds() const;
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    engine::DayOfWeek DayOfWeek() const;
    DateTime Date() const { return *this - TimeOfDay(); }
    TimeSpan TimeOfDay() const { return TimeSpan(_sinceFirst.Milliseconds() % 86'400'000); }

    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    /// Moves the date by months. When the new month is shorter, the answer is its last day.
    DateTime AddMonths(int months) const;

    friend constexpr auto operator<=>(const DateTime&, const DateTime&) = default;
    /// An error when the result lies before the year 1 or after the year 9999.
    friend DateTime operator+(const DateTime& time, TimeSpan span);
    friend DateTime operator-(const DateTime& time, TimeSpan span) {
        return time + TimeSpan(-span.Milliseconds());
    }
    friend constexpr TimeSpan operator-(const DateTime& a, const DateTime& b) {
        return a._sinceFirst - b._sinceFirst;
    }

private:
    TimeSpan _sinceFirst;
};

}  // namespace engine
