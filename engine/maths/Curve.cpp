/*
 * Keeps keys sorted by time and evaluates a cubic Hermite curve between two neighbours. AddKey and
 * Evaluate both search with FirstAfter, which relies on that order, so code that edits the keys
 * directly must keep it.
 */
#include "engine/maths/Curve.h"

#include <algorithm>

namespace engine {
namespace {

auto FirstAfter(const std::vector<CurveKey>& keys, float time) {
    return std::find_if(keys.begin(), keys.end(), [time](const CurveKey& key) { return key.time > time; });
}

}  // namespace

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // Equal times would divide by zero. With slope 0 they leave a step from startValue to
    // endValue.
    const float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return {{{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}}};
}

int Curve::AddKey(const CurveKey& key) {
    const auto place = keys.insert(FirstAfter(keys, key.time), key);
    return static_cast<int>(place - keys.begin());
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    const auto next = FirstAfter(keys, time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const CurveKey& from = *std::prev(next);
    const CurveKey& to = *next;
    // Above zero even when keys share a time, since from.time <= time < to.time holds here.
    const float span = to.time - from.time;
    const float t = (time - from.time) / span;
    const float t2 = t * t, t3 = t2 * t;
    // Tangents are value per unit of time, so span scales them to t. Linear(0, 0, 2, 4) at time 1
    // gives 0 + 0.5 + 2 - 0.5 = 2.
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * span * from.outTangent +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * span * to.inTangent;
}

}  // namespace engine
