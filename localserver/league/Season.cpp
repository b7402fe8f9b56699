/*
 * Cuts the server's local time into half-month seasons, each ending at the first moment of the
 * next.
 */
#include "localserver/league/Season.h"

#include "game/player/TimeManager.h"

using namespace engine;

DateTime Season::ClockAt(double seconds) {
    return DateTime::FromUnix(static_cast<int64_t>(seconds * 1000))
        .AddSeconds(static_cast<double>(TimeManager::ServerTimezoneOffsetSeconds()));
}

Season Season::With(const DateTime& time) {
    // Day 1 plus 15 is the 16th, whatever the month's length.
    const DateTime month(time.Year(), time.Month(), 1), middle = month.AddDays(15);
    return time < middle ? Season{month, middle} : Season{middle, month.AddMonths(1)};
}

Json Season::Times() const { return Json::Object{{"startAt", Name()}, {"endAt", end.ToText("yyyy-MM-dd")}}; }
