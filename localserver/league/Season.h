#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"

/// Half a month of battles against others, from the 1st or the 16th on, in local time at the server.
struct Season {
    engine::DateTime start;
    engine::DateTime end;

    /// Local time at the server, for a time in seconds.
    static engine::DateTime ClockAt(double seconds);
    static Season At(double seconds) { return With(ClockAt(seconds)); }
    static Season With(const engine::DateTime& time);
    Season Last() const { return With(start.AddSeconds(-1)); }

    /// The season's first day, which identifies it.
    engine::Text Name() const { return start.ToText("yyyy-MM-dd"); }
    /// The season in the form that the game reads.
    engine::Json Times() const;
};
