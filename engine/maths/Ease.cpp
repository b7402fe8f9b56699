/*
 * Turns progress into eased progress with a table of ease-in shapes, from which Evaluate also
 * derives the out and in-out forms. The Ease values after Linear come in threes, in the order of
 * Shapes, so the enum and the table must change together.
 */
#include "engine/maths/Ease.h"

#include "engine/maths/Maths.h"

namespace engine {
namespace {

float Sine(float t) { return 1 - std::cos(t * Pi / 2); }
float Quad(float t) { return t * t; }
float Cubic(float t) { return t * t * t; }
float Quart(float t) { return t * t * t * t; }
float Quint(float t) { return t * t * t * t * t; }
// The formula gives about 0.001 at 0, so the start is set to 0 separately.
float Expo(float t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); }
float Circ(float t) { return 1 - std::sqrt(std::fmax(0.0f, 1 - t * t)); }
float Elastic(float t) {
    if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1;
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
}
float Back(float t) { return t * t * (2.70158f * t - 1.70158f); }
float Bounce(float t) {
    // The arcs are those of a bounce that comes to rest, so they are read backwards from the end.
    const float u = 1 - t;
    const auto arc = [u](float middle, float height) {
        return 1 - (7.5625f * (u - middle) * (u - middle) + height);
    };
    if (u < 1 / 2.75f) return arc(0, 0);
    if (u < 2 / 2.75f) return arc(1.5f / 2.75f, 0.75f);
    if (u < 2.5f / 2.75f) return arc(2.25f / 2.75f, 0.9375f);
    return arc(2.625f / 2.75f, 0.984375f);
}

constexpr float (*Shapes[])(float) = {Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce};

}  // namespace

// These formulas are for curves that ease in. Easing out is the same mirrored, and in-out joins both halves.
float Evaluate(Ease ease, float progress) {
    if (ease == Ease::Linear) return progress;
    // InOutQuad is 6, so index is 5: 5 / 3 picks Quad and 5 % 3 picks the in-out case.
    const int index = static_cast<int>(ease) - 1;
    const auto begin = Shapes[index / 3];
    switch (index % 3) {
        case 0:
            return begin(progress);
        case 1:
            return 1 - begin(1 - progress);
        default:
            // For Quad at 0.75 this is 1 - 0.25 / 2 = 0.875.
            return progress < 0.5f ? begin(2 * progress) / 2 : 1 - begin(2 - 2 * progress) / 2;
    }
}

}  // namespace engine
