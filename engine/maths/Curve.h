#pragma once

#include <vector>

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

    bool IsEmpty() const { return keys.empty(); }
    /// Adds a key, ordered by time. Returns its index.
    int AddKey(const CurveKey& key);
    float Evaluate(float time) const;
};

}  // namespace engine
