#pragma once

#include "engine/core/Text.h"

/// Writes durations for players, in their language.
class TimeFormatter {
public:
    /// Short units as in "12m", or long ones as in "12 min".
    enum class TimeUnitType { t1, t2 };

    /// Writes the two largest units: "2d 5h", "3h 12m", "45s".
    static engine::Text FormatTime(double totalSeconds, TimeUnitType tType = TimeUnitType::t1);
    /// Writes the two largest units, but no days: "100h 30m".
    static engine::Text FormatFlyTime(double totalSeconds, TimeUnitType tType = TimeUnitType::t1);

    /// Writes "01:02:06". The last second counts in full.
    static engine::Text ConvertToTime(float time);
    /// Writes "02:06".
    static engine::Text ConvertToTimeIgnoreHours(float time);
    /// Writes "04:07", or "4:07" without the first zero. Minutes can be more than 59.
    static engine::Text SecondToMinSecFormate(float timer, bool ingoreFirstZero);
    static int SecToMin(float seconds);

    /// The seconds since 1970-01-01, in the time zone of the text. A text that is no date is an error.
    static double DateTimeStrToSeconds(std::string_view dateTimeStr);
    /// The device's own time, written as DateTime does.
    static engine::Text DeviceTime(std::string_view pattern = "yyyy-MM-dd HH:mm:ss");
};
