#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"

/// Half a month of battles against others, from the 1st or the 16th on, on the clocks where the server
/// stands.
struct Season {
    engine::DateTime start;
    engine::DateTime end;

    /// What those clocks show at a time in seconds.
    static engine::DateTime ClockAt(double seconds);
    static Season At(double seconds) { return With(ClockAt(seconds)); }
    static Season With(const engine::DateTime& time);
    Season Last() const { return With(start.AddSeconds(-1)); }

    /// Its first day tells it from others.
    engine::Text Name() const { return start.ToText("yyyy-MM-dd"); }
    /// As the game reads it.
    engine::Json Times() const;
};
