/*
 * Turns durations and dates into text. FormatTime and FormatFlyTime share Write, which picks units
 * from a table and their names from LanguageManager, while the clock forms compute their digits
 * directly.
 */
#include "game/common/TimeFormatter.h"

#include <cmath>

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"

using namespace engine;

namespace {

struct Unit {
    int64_t seconds;
    const char* shortKey;
    const char* longKey;
};
// Write relies on the order from large to small and on the last unit being one second, which ends
// its search.
constexpr Unit units[] = {{86400, "d", "DAY"}, {3600, "h", "H"}, {60, "m", "MIN"}, {1, "s", "SEC"}};

/// Writes the largest unit that fits, and the rest in the next smaller one.
Text Write(double totalSeconds, TimeFormatter::TimeUnitType type, const Unit* unit, const Text& space) {
    const bool isLong = type == TimeFormatter::TimeUnitType::t2;
    const auto amount = [&](int64_t count, const Unit& of) {
        // Short units follow their number directly, except after a zero, which occurs just for a
        // duration below one second.
        const Text gap = isLong || count == 0 ? space : "";
        return WriteNumber(count) + gap + LanguageManager::GetValue(isLong ? of.longKey : of.shortKey);
    };

    // Negative durations count as zero, and fractions of a second are cut off.
    const auto seconds = static_cast<int64_t>(std::max(0.0, totalSeconds));
    while (unit->seconds > 1 && seconds < unit->seconds) ++unit;
    // 190800 seconds are 2 days with 18000 left, which makes 5 hours. 86520 seconds give just one
    // day, because the 120 left are less than an hour.
    const Text text = amount(seconds / unit->seconds, *unit);
    const int64_t left = seconds % unit->seconds;
    if (left == 0) return text;
    // One second divides everything without a rest, so the return above keeps this index inside
    // the table.
    const Unit& next = unit[1];
    return left < next.seconds ? text : text + space + amount(left / next.seconds, next);
}

int RoundUp(float seconds) { return static_cast<int>(std::ceil(seconds)); }

}  // namespace

Text TimeFormatter::FormatTime(double totalSeconds, TimeUnitType tType) {
    return Write(totalSeconds, tType, units, LanguageManager::GetLanguageSpace());
}

Text TimeFormatter::FormatFlyTime(double totalSeconds, TimeUnitType tType) {
    // Starting at the second entry leaves out days, so 361800 seconds become 100 hours and 30
    // minutes.
    return Write(totalSeconds, tType, units + 1, " ");
}

Text TimeFormatter::ConvertToTime(float time) {
    // 3725.2 becomes 3726, which is written as 01:02:06.
    const int seconds = RoundUp(time);
    return Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

Text TimeFormatter::ConvertToTimeIgnoreHours(float time) {
    const int seconds = RoundUp(time);
    return Format("{0:D2}:{1:D2}", seconds / 60 % 60, seconds % 60);
}

Text TimeFormatter::SecondToMinSecFormate(float timer, bool ingoreFirstZero) {
    const int minutes = SecToMin(timer);
    // Rounds down, unlike the clock forms above: 247.9 gives 4 minutes and 7 seconds.
    const int seconds = static_cast<int>(std::floor(timer - static_cast<float>(minutes * 60)));
    return Format(ingoreFirstZero ? "{0}:{1:D2}" : "{0:D2}:{1:D2}", minutes, seconds);
}

int TimeFormatter::SecToMin(float seconds) { return static_cast<int>(std::floor(seconds / 60)); }

double TimeFormatter::DateTimeStrToSeconds(std::string_view dateTimeStr) {
    const auto time = DateTime::Parse(dateTimeStr);
    if (!time) throw Error("\"" + std::string(dateTimeStr) + "\" is no date");
    return (*time - DateTime(1970, 1, 1)).TotalSeconds();
}

Text TimeFormatter::DeviceTime(std::string_view pattern) {
    return DateTime::FromUnix(Time::UtcMilliseconds()).AddSeconds(Time::ZoneOffset()).ToText(pattern);
}
