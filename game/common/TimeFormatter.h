#pragma once

#include "engine/core/Text.h"

/// Lengths of time as players read them, in their language.
class TimeFormatter {
public:
    /// Writes "12m" or "12 min".
    enum class TimeUnitType { t1, t2 };

    /// The two largest units: "2d 5h", "3h 12m", "45s".
    static engine::Text FormatTime(double totalSeconds, TimeUnitType tType);
    /// The same without days: "100h 30m".
    static engine::Text FormatFlyTime(double totalSeconds, TimeUnitType tType);

    /// Writes "01:02:06". Begun seconds count in full.
    static engine::Text ConvertToTime(float time);
    /// Writes "02:06".
    static engine::Text ConvertToTimeIgnoreHours(float time);
    /// "04:07", or "4:07" without the first zero. The minutes go on beyond 59.
    static engine::Text SecondToMinSecFormate(float timer, bool ingoreFirstZero);
    static int SecToMin(float seconds);

    /// Since 1970-01-01, in the zone of the text. An error when it is no date.
    static double DateTimeStrToSeconds(std::string_view dateTimeStr);
};
