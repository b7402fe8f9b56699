/*
 * Derives the present time from the server's last timestamp plus the real seconds that have passed
 * since. Set stores both halves of that pair, ServerTimestamp adds them up, and the readings in
 * local time add the server's or the player's offset to the result. The player's offset comes from
 * UserProfile, which calls RefreshAfterTimeZoneUpdated when it changes.
 */
#include "game/player/TimeManager.h"

#include <cmath>

#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"
#include "engine/system/System.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace {

constexpr int Day = 86400;
constexpr int Week = 7 * Day;

/// Real seconds. Time::SinceStart stands still while the device sleeps.
double RealTime() { return Time::SinceStart() + System::SecondsAsleep(); }

int WholeSeconds(TimeSpan span) { return static_cast<int>(span.TotalSeconds()); }

int ReadWhole(const Json& time, std::string_view unit) {
    const auto number = ReadNumber<int>(time[unit].ToText());
    if (!number) throw Error("a time needs whole " + std::string(unit));
    return *number;
}

}  // namespace

// Set alone is used here, so that the device's time is neither broadcast as the server's nor
// starts the watcher.
void TimeManager::Construct() { Set(static_cast<double>(Time::UtcMilliseconds())); }

// The clock is set first, so that listeners of the event and the start of the week already use the
// new time. The watcher is added at the first answer and kept for later ones.
void TimeManager::ResetServerTime(double timeAtServer_MS) {
    Set(timeAtServer_MS);
    Messenger::Broadcast(MessengerName::MSG_ResetServerTime);
    RefreshAfterTimeZoneUpdated();
    if (_timeWatcher) return;
    _timeWatcher = Object()->Add<TimeWatcher>();
    _timeWatcher->Init();
}

void TimeManager::Set(double timeAtServer_MS) {
    _lastSyncServerTimestamp_MS = timeAtServer_MS;
    // Both values must be taken together, since SinceLastSync measures from this moment.
    _lastSyncClientTimestamp = RealTime();
}

void TimeManager::RefreshAfterTimeZoneUpdated() {
    _clientWeekFirstDay = GetWeekFirstDay(ClientTrustyNowTime());
}

double TimeManager::SinceLastSync() const { return RealTime() - _lastSyncClientTimestamp; }

// Halves are rounded to the even number, as on the server.
double TimeManager::ServerTimestamp() const {
    return std::nearbyint(_lastSyncServerTimestamp_MS / 1000 + SinceLastSync());
}
double TimeManager::ServerTimestamp_MS() const {
    return std::nearbyint(_lastSyncServerTimestamp_MS + SinceLastSync() * 1000);
}
DateTime TimeManager::Now() const { return UNIX_START.AddSeconds(ServerTimestamp()); }

float TimeManager::ServerTimezoneOffsetSeconds() {
    return static_cast<float>(GameEtcCfgMgr::Inst()->ServerTimezoneOffsetSeconds);
}
double TimeManager::ServerTimeAtServerTimeZoom() const {
    return ServerTimestamp() + ServerTimezoneOffsetSeconds();
}
DateTime TimeManager::ServerDateTimeAtServerTimeZoom() const {
    return UNIX_START.AddSeconds(ServerTimeAtServerTimeZoom());
}
double TimeManager::SecondsOfDayServer() const {
    return ServerDateTimeAtServerTimeZoom().TimeOfDay().TotalSeconds();
}

double TimeManager::ClientTrustyNowTimeUnix() const {
    return ServerTimestamp() + UserProfile::Inst()->Zoom();
}
DateTime TimeManager::ClientTrustyNowTime() const { return UNIX_START.AddSeconds(ClientTrustyNowTimeUnix()); }
double TimeManager::ServerTimeZoomNow() const {
    return ClientTrustyNowTimeUnix() - ServerTimezoneOffsetSeconds();
}

// From 1 to 86400: at midnight exactly, a whole day is left.
int TimeManager::SecondsToTomorrow() const { return Day - WholeSeconds(ClientTrustyNowTime().TimeOfDay()); }

// Rounding up turns Monday 10:00, 0.42 days into the week, into 1, and Tuesday 00:00, exactly 1
// day, into 1 as well. The limits catch Monday 00:00, which would give 0, and a week that has
// ended since its first day was last worked out.
int TimeManager::GetClientTheDayOfThisWeek() const {
    const double days = (ClientTrustyNowTime() - _clientWeekFirstDay).TotalDays();
    return static_cast<int>(std::clamp(std::ceil(days), 1.0, 7.0));
}

bool TimeManager::CalcOpenTimeOffset(int openOffsetSeconds, int closeOffsetSeconds, int& restTime) const {
    const DateTime now = ClientTrustyNowTime();
    // Worked out from the present time rather than from the stored first day, so it also holds
    // when a new week has begun since the last answer.
    const int inWeek = WholeSeconds(now - GetWeekFirstDay(now));
    const bool isOpen = openOffsetSeconds <= inWeek && inWeek <= closeOffsetSeconds;
    if (isOpen)
        restTime = closeOffsetSeconds - inWeek;
    else
        restTime = openOffsetSeconds - inWeek + (inWeek < openOffsetSeconds ? 0 : Week);
    return isOpen;
}

DateTime TimeManager::GetWeekFirstDay(const DateTime& day) {
    // Moves the start of the week from Sunday to Monday: Sunday, as 0, becomes 6 days after
    // Monday, and Monday, as 1, becomes 0.
    const int sinceMonday = (static_cast<int>(day.DayOfWeek()) + 6) % 7;
    return day.Date().AddDays(-sinceMonday);
}
DateTime TimeManager::GetSundayDate(const DateTime& day) { return GetWeekFirstDay(day).AddSeconds(Week - 1); }

int TimeManager::CalcTotalSeconds(int days, int hours, int minutes) {
    return days * Day + hours * 3600 + minutes * 60;
}

bool TimeManager::IsSameDay(double a, double b) {
    return IsSameDay(UNIX_START.AddSeconds(a), UNIX_START.AddSeconds(b));
}

int TimeManager::ReadTime(std::string_view key, const Json& rootDic) {
    if (!rootDic.Contains(key)) return 0;
    const Json& time = rootDic[key];
    // One day, 2 hours and 3 minutes make 86400 + 7200 + 180 = 93780.
    return CalcTotalSeconds(ReadWhole(time, "days"), ReadWhole(time, "hours"), ReadWhole(time, "minutes"));
}
