#pragma once

/// Sums that several manoeuvres need.
class AerobaticsUtils {
public:
    /// How much of a way is done after a part of its time. The speed grows evenly in the first part of the
    /// time, and falls evenly in the last.
    static float SmoothDamp(float progress, float speedingUp, float slowingDown);
};
