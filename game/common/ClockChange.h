#pragma once

#include "engine/data/Json.h"

/// The server's clock was ahead for a while, as it is on a machine whose owner had set a wrong date. What was
/// noted then moves back with it. Times are in seconds.
struct ClockChange {
    double now = 0;
    double ahead = 0;

    template <class T>
    void Correct(T& moment) const {
        if (static_cast<double>(moment) > now) moment = static_cast<T>(static_cast<double>(moment) - ahead);
    }
    /// Corrects the end of something that lasts for so long: it moves when that began while the clock was
    /// ahead.
    template <class T>
    void CorrectEnd(T& end, double lasts) const {
        if (static_cast<double>(end) - lasts > now) end = static_cast<T>(static_cast<double>(end) - ahead);
    }
    /// Corrects a value of a record that is kept as JSON.
    void Correct(engine::Json& record, std::string_view name) const {
        auto moment = record[name].Number();
        if (!moment) return;
        Correct(*moment);
        record.Set(name, *moment);
    }
};
