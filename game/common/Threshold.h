#pragma once

#include "engine/data/Format.h"
#include "engine/maths/Vector2.h"

/// A range of numbers.
struct Threshold {
    float Min = 0;
    float Max = 0;

    Threshold() = default;
    Threshold(float min, float max) : Min(min), Max(max) { Validate(); }
    Threshold(const engine::Vector2& ends) : Threshold(ends.x, ends.y) {}

    /// When the lower end is above the upper one, it becomes equal to it.
    void Validate() {
        if (Min > Max) Min = Max;
    }

    bool InRange(float v) const { return Min <= v && v <= Max; }  // for scripts
    float Clamp(float v) const { return engine::Clamp(v, Min, Max); }
    /// 0 at the lower end of the range, 1 at the upper one.
    float Progress(float v) const { return (v - Min) / (Max - Min); }
    float Progress01(float v) const { return v >= Max ? 1 : v <= Min ? 0 : Progress(v); }  // for scripts

    engine::Text ToString() const { return engine::Format("({0:F4},{1:F4})", Min, Max); }
};
