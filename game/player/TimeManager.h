#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/common/MonoSingleton.h"
#include "game/player/TimeWatcher.h"

/// The clock of the game server, which nobody can set by setting the device's. All that depends on days and
/// weeks asks it. Weeks begin on Monday.
///
/// Times are seconds since 1970-01-01 UTC, or milliseconds where the name ends in _MS.
class TimeManager : public MonoSingleton<TimeManager> {
public:
    inline static const engine::DateTime UNIX_START{1970, 1, 1};

    /// Sets the clock by what the server says.
    void ResetServerTime(double timeAtServer_MS);
    void RefreshAfterTimeZoneUpdated();

    double ServerTimestamp() const;
    double ServerTime() const { return ServerTimestamp(); }
    double ServerTimestamp_MS() const;
    double ServerTime_MS() const { return ServerTimestamp_MS(); }
    /// What the server said last.
    double LastSyncServerTimestamp_MS() const { return _lastSyncServerTimestamp_MS; }
    engine::DateTime Now() const;

    // On the clocks where the server stands.
    static float ServerTimezoneOffsetSeconds();
    double ServerTimeAtServerTimeZoom() const;
    engine::DateTime ServerDateTimeAtServerTimeZoom() const;
    double SecondsOfDayServer() const;

    // On the player's clocks.
    double ClientTrustyNowTimeUnix() const;
    engine::DateTime ClientTrustyNowTime() const;
    /// As records write it: "2020-01-31".
    engine::Text ClientToday() const { return ClientTrustyNowTime().ToText("yyyy-MM-dd"); }
    int SecondsToTomorrow() const;
    /// Monday of this week, as of the server's last answer.
    const engine::DateTime& ClientWeekFirstDay() const { return _clientWeekFirstDay; }
    /// From 1, Monday, to 7. Midnight still belongs to the day that ends.
    int GetClientTheDayOfThisWeek() const;
    /// Whether now lies between two offsets from the beginning of the week. The rest is the time until the
    /// end, else until the next opening.
    bool CalcOpenTimeOffset(int openOffsetSeconds, int closeOffsetSeconds, int& restTime) const;

    /// How far the player's clocks are ahead of those where the server stands, added to the server's time.
    double ServerTimeZoomNow() const;

    static engine::DateTime GetWeekFirstDay(const engine::DateTime& day);
    /// The last second of its week.
    static engine::DateTime GetSundayDate(const engine::DateTime& day);
    static int CalcTotalSeconds(int days, int hours, int minutes);
    static bool IsSameDay(const engine::DateTime& a, const engine::DateTime& b) {
        return a.Date() == b.Date();
    }
    static bool IsSameDay(double a, double b);
    static double GetUnixTimeStamp(const engine::DateTime& time) {
        return (time - UNIX_START).TotalSeconds();
    }
    /// Seconds written as {"days": 1, "hours": 2, "minutes": 3}; 0 when there is no such key. An error when
    /// one of the three is missing or no whole number.
    static int ReadTime(std::string_view key, const engine::Json& rootDic);

protected:
    /// Until the server answers, the device's clock must do.
    void Construct() override;
    void Release() override {}

private:
    void Set(double timeAtServer_MS);
    double SinceLastSync() const;

    double _lastSyncServerTimestamp_MS = 0;
    double _lastSyncClientTimestamp = 0;
    engine::DateTime _clientWeekFirstDay;
    engine::Ref<TimeWatcher> _timeWatcher;
};
