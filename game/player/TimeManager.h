#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/common/MonoSingleton.h"
#include "game/player/TimeWatcher.h"

/// The clock of the game server, which does not change when somebody sets the device's clock. Everything that
/// depends on days and weeks uses it. Weeks begin on Monday.
///
/// Times are seconds since 1970-01-01 UTC, or milliseconds where the name ends in _MS.
class TimeManager : public MonoSingleton<TimeManager> {
public:
    inline static const engine::DateTime UNIX_START{1970, 1, 1};

    /// Sets the clock to the server's time.
    void ResetServerTime(double timeAtServer_MS);
    void RefreshAfterTimeZoneUpdated();

    double ServerTimestamp() const;
    double ServerTime() const { return ServerTimestamp(); }
    double ServerTimestamp_MS() const;
    double ServerTime_MS() const { return ServerTimestamp_MS(); }
    /// The time that the server has sent last.
    double LastSyncServerTimestamp_MS() const { return _lastSyncServerTimestamp_MS; }
    engine::DateTime Now() const;

    // These are in local time at the server.
    static float ServerTimezoneOffsetSeconds();
    double ServerTimeAtServerTimeZoom() const;
    engine::DateTime ServerDateTimeAtServerTimeZoom() const;
    double SecondsOfDayServer() const;  // for scripts

    // These are in the player's local time.
    double ClientTrustyNowTimeUnix() const;
    engine::DateTime ClientTrustyNowTime() const;
    /// Today's date in the form that records use: "2020-01-31".
    engine::Text ClientToday() const { return ClientTrustyNowTime().ToText("yyyy-MM-dd"); }
    int SecondsToTomorrow() const;
    /// Monday of the week of the server's last answer.
    const engine::DateTime& ClientWeekFirstDay() const { return _clientWeekFirstDay; }
    /// The day of the week, from 1 for Monday to 7. Midnight still belongs to the day that ends. For scripts.
    int GetClientTheDayOfThisWeek() const;
    /// Whether the present time lies between two offsets from the beginning of the week. `restTime` becomes
    /// the seconds until the end, or until the next beginning. For scripts.
    bool CalcOpenTimeOffset(int openOffsetSeconds, int closeOffsetSeconds, int& restTime) const;

    /// The server's time plus the difference between the player's local time and that at the server.
    double ServerTimeZoomNow() const;

    static engine::DateTime GetWeekFirstDay(const engine::DateTime& day);
    /// The last second of the day's week.
    static engine::DateTime GetSundayDate(const engine::DateTime& day);
    static int CalcTotalSeconds(int days, int hours, int minutes);
    static bool IsSameDay(const engine::DateTime& a, const engine::DateTime& b) {
        return a.Date() == b.Date();
    }
    static bool IsSameDay(double a, double b);
    static double GetUnixTimeStamp(const engine::DateTime& time) {
        return (time - UNIX_START).TotalSeconds();
    }
    /// Reads a duration such as {"days": 1, "hours": 2, "minutes": 3} in seconds; 0 when there is no such
    /// key. A part that is missing or no whole number is an error.
    static int ReadTime(std::string_view key, const engine::Json& rootDic);

protected:
    /// Uses the device's clock until the server has answered.
    void Construct() override;

private:
    void Set(double timeAtServer_MS);
    double SinceLastSync() const;

    double _lastSyncServerTimestamp_MS = 0;
    double _lastSyncClientTimestamp = 0;
    engine::DateTime _clientWeekFirstDay;
    engine::Ref<TimeWatcher> _timeWatcher;
};
