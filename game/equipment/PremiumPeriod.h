#pragma once

#include "engine/core/Text.h"

/// The time in which a boost is active, in seconds on the server's clock.
struct PremiumPeriod {
    double sustain = 0;
    double start = 0;

    /// Reads a text such as "86400@1551700000".
    static PremiumPeriod Parse(const engine::Text& text);
    engine::Text ToString() const;

    double TimeLeft(double now) const;
    /// Adds seconds to the end of the boost, or to the present time when it is over.
    void Prolong(double seconds, double now);
};
