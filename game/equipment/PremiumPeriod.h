#pragma once

#include "engine/core/Text.h"

/// How long a boost runs, by the server's clock. In seconds.
struct PremiumPeriod {
    double sustain = 0;
    double start = 0;

    /// "86400@1551700000"
    static PremiumPeriod Parse(const engine::Text& text);
    engine::Text ToString() const;

    double TimeLeft(double now) const;
    /// From its end on, or from now when it is over.
    void Prolong(double seconds, double now);
};
