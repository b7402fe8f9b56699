/*
 * Keeps a date as one count of milliseconds since 0001-01-01 and converts it to and from calendar
 * dates, texts and Unix time. Parse checks its input and then builds through the constructor,
 * which turns a date into a day count. Moves by days, hours, seconds or Unix time end in
 * operator+, which refuses sums outside the years 1 to 9999. Impossible dates and results are
 * thrown as errors, while Parse answers none for a bad text.
 */
#include "engine/data/DateTime.h"

#include <chrono>
#include <cmath>

#include "engine/core/Error.h"
#include "engine/data/Numbers.h"

namespace engine {
namespace {

using namespace std::chrono;

constexpr sys_days FirstDay = year(1) / January / 1;

// Days() cuts off the time of day: 90,000,000 ms is 1 whole day and one hour, so the date is
// 0001-01-02.
year_month_day DateOf(const TimeSpan& sinceFirst) { return FirstDay + days(sinceFirst.Days()); }

/// The milliseconds from the first date to the end of the year 9999.
constexpr double Longest = 315537897599999;

/// Takes a number of some digits, and then the mark if there is one.
std::optional<int> TakeNumber(std::string_view& text, size_t digits, char mark) {
    // A mark of '\0' means that the number takes the rest of the text. With 4 digits and '-',
    // "2024-05-06" gives 2024 and leaves "05-06" for the next call.
    const size_t end = mark ? text.find(mark) : text.size();
    if (end == text.npos || end == 0 || end > digits) return std::nullopt;
    const auto number = ReadNumber<uint16_t>(text.substr(0, end));
    // The last number has no mark behind it, so end + 1 would pass the end of the text, which
    // remove_prefix does not allow.
    text.remove_prefix(std::min(end + 1, text.size()));
    return number;
}

// No time at all means midnight. "7:05" gives 7 * 3600 + 5 * 60 = 25500 seconds.
std::optional<TimeSpan> ParseTime(std::string_view text) {
    if (text.empty()) return TimeSpan();
    const auto hour = TakeNumber(text, 2, ':');
    // The hour and its colon are gone by now, so a colon that is left can only stand before
    // seconds.
    const bool hasSeconds = text.find(':') != text.npos;
    const auto minute = TakeNumber(text, 2, hasSeconds ? ':' : '\0');
    const auto second = hasSeconds ? TakeNumber(text, 2, '\0') : 0;
    if (!hour || !minute || !second || *hour > 23 || *minute > 59 || *second > 59) return std::nullopt;
    return TimeSpan::FromSeconds(*hour * 3600 + *minute * 60 + *second);
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    // The comparison is negated so that NaN, which compares false with everything, is refused too.
    // llround has no defined result for it.
    if (!(std::abs(seconds) * 1000 <= Longest)) throw Error("a time span cannot be longer than the calendar");
    return TimeSpan(std::llround(seconds * 1000));
}

DateTime::DateTime(int y, int m, int d, int hour, int minute, int second) {
    const year_month_day date = year(y) / month(m) / day(d);
    // ok() knows the lengths of months and leap years, so 2023-02-29 fails. The library's years
    // reach beyond 1 to 9999, hence the separate limits.
    if (!date.ok() || y < 1 || y > 9999)
        throw Error("there is no date " + std::to_string(y) + "-" + std::to_string(m) + "-" +
                    std::to_string(d));
    _sinceFirst = TimeSpan(duration_cast<milliseconds>(sys_days(date) - FirstDay).count()) +
                  TimeSpan::FromSeconds(hour * 3600 + minute * 60 + second);
}

// Negative values give times before 1970, and operator+ throws when the result leaves the
// calendar.
DateTime DateTime::FromUnix(int64_t milliseconds) { return DateTime(1970, 1, 1) + TimeSpan(milliseconds); }
int64_t DateTime::UnixMilliseconds() const { return (*this - DateTime(1970, 1, 1)).Milliseconds(); }

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    const size_t blank = std::min(text.find_first_of(" T"), text.size());
    std::string_view date = text.substr(0, blank);
    // Without a blank or T the date fills the whole text, and the limit keeps substr from throwing
    // past its end.
    const auto time = ParseTime(text.substr(std::min(blank + 1, text.size())));
    std::optional<int> y, m, d;
    if (date.find('-') != date.npos) {
        // The commas fix the order of the calls, which matters because each one removes its number
        // from the front of the date.
        y = TakeNumber(date, 4, '-'), m = TakeNumber(date, 2, '-'), d = TakeNumber(date, 2, '\0');
    } else {
        m = TakeNumber(date, 2, '/'), d = TakeNumber(date, 2, '/'), y = TakeNumber(date, 4, '\0');
    }
    // The same checks as in the constructor come first, so a bad date ends as none and not as an
    // error. Four digits already keep the year below 10000.
    if (!y || !m || !d || !time || *y < 1 || !(year(*y) / month(*m) / day(*d)).ok()) return std::nullopt;
    return DateTime(*y, *m, *d) + *time;
}

Text DateTime::ToText(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        // A run of one letter is one part, and its length is the least number of digits: "MM"
        // writes May as 05, "M" as 5.
        const size_t count = std::min(pattern.find_first_not_of(letter), pattern.size());
        const int number = letter == 'y'   ? Year()
                           : letter == 'M' ? Month()
                           : letter == 'd' ? Day()
                           : letter == 'H' ? Hour()
                           : letter == 'h' ? (Hour() + 11) % 12 + 1
                           : letter == 'm' ? Minute()
                           : letter == 's' ? Second()
                                           : -1;
        if (number < 0) {
            text += pattern.substr(0, count);
        } else {
            const std::string digits = std::to_string(number);
            text.append(digits.size() < count ? count - digits.size() : 0, '0') += digits;
        }
        pattern.remove_prefix(count);
    }
    return text;
}

int DateTime::Year() const { return static_cast<int>(DateOf(_sinceFirst).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(DateOf(_sinceFirst).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(DateOf(_sinceFirst).day())); }
// The cast relies on the enum starting with Sunday as 0, as c_encoding() does.
engine::DayOfWeek DateTime::DayOfWeek() const {
    return static_cast<engine::DayOfWeek>(weekday(sys_days(DateOf(_sinceFirst))).c_encoding());
}

DateTime DateTime::AddMonths(int count) const {
    year_month_day date = DateOf(_sinceFirst) + months(count);
    // Adding months keeps the day, so 2024-01-31 plus one month is first 2024-02-31, which becomes
    // 2024-02-29.
    if (!date.ok()) date = date.year() / date.month() / last;
    return DateTime(static_cast<int>(date.year()), static_cast<int>(static_cast<unsigned>(date.month())),
                    static_cast<int>(static_cast<unsigned>(date.day()))) +
           TimeOfDay();
}

DateTime operator+(const DateTime& time, TimeSpan span) {
    // Limiting the span before the sum keeps the 64-bit addition from overflowing. Taking the size
    // as a double also works for the lowest int64_t, which has no positive counterpart.
    if (std::abs(span.TotalSeconds()) * 1000 > Longest)
        throw Error("a time span cannot be longer than the calendar");
    DateTime sum;
    sum._sinceFirst = time._sinceFirst + span;
    if (sum._sinceFirst < TimeSpan()) throw Error("the date would lie before the year 1");
    if (sum._sinceFirst.Milliseconds() > Longest) throw Error("the date would lie after the year 9999");
    return sum;
}

}  // namespace engine
