#pragma once

#include <vector>

#include "engine/maths/Color.h"

namespace engine {

struct CurveKey {
    float time = 0;
    float value = 0;
    float inTangent = 0;
    float outTangent = 0;
};

/// A value over time: smooth between its keys, held before the first and after the last. An empty one gives
/// 0.
class Curve {
public:
    std::vector<CurveKey> keys;

    static Curve Linear(float startTime, float startValue, float endTime, float endValue);
    /// Begins and ends slowly: the curve is level at both ends.
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);

    bool IsEmpty() const { return keys.empty(); }
    /// Adds a key, ordered by time. Returns its index.
    int AddKey(const CurveKey& key);
    float Evaluate(float time) const;
};

struct GradientKey {
    float time = 0;
    Color color;
};

/// A colour over time, blended between its keys. Without keys it is white.
class Gradient {
public:
    std::vector<GradientKey> keys;

    Color Evaluate(float time) const;
};

}  // namespace engine
