/*
 * Computes animation curves as plain functions without state. Easing picks an equation by its
 * type, and the equations can also be called directly. Most of them scale a curve that runs from 0
 * to 1 by the distance and add the start, so the end may also lie below the start. The Out forms
 * mirror the In forms, and the InOut forms join a half-size copy of each at the middle.
 */
#include "game/common/EasingCurvesUtil.h"

#include <iterator>

#include "engine/maths/Maths.h"

using engine::Clamp01;
using engine::Pi;

namespace {

float Square(float x) { return x * x; }
float Cube(float x) { return x * x * x; }
float Fourth(float x) { return x * x * x * x; }
float Fifth(float x) { return x * x * x * x * x; }

// This makes the Back curves go about 10% of the distance beyond an end.
constexpr float Overshoot = 1.70158f;
// It is 1.70158 * 1.525. The InOut form halves its curve, so it needs a larger value to reach
// about the same 10%.
constexpr float InOutOvershoot = 2.5949095f;

// Four parabolas of equal steepness. As 7.5625 is 2.75 squared, the first reaches 1 at t = 1 /
// 2.75. The later ones dip to 0.75, 0.9375 and 0.984375 and return to 1 each time, the last at t =
// 1.
float Bounce(float t) {
    if (t < 1 / 2.75f) return 7.5625f * t * t;
    if (t < 2 / 2.75f) return 7.5625f * Square(t - 1.5f / 2.75f) + 0.75f;
    if (t < 2.5 / 2.75) return 7.5625f * Square(t - 2.25f / 2.75f) + 0.9375f;
    return 7.5625f * Square(t - 2.625f / 2.75f) + 0.984375f;
}

// A sine with a period of 0.3, moved by a quarter of it, so that Wave(0) is -1. The elastic curves
// need this value to meet their ends and their middle.
float Wave(float t) { return std::sin((t - 0.075f) * 2 * Pi / 0.3f); }

}  // namespace

float EasingCurvesUtil::Easing(float start, float end, float value, EaseType easeType) {
    // The order must be that of EaseType, because the type's number is the index. A new type has
    // to be put at the same place in both, with punch kept after those in the table.
    static constexpr Equation* Equations[] = {
        easeInQuad,     easeOutQuad,     easeInOutQuad,  easeInCubic, easeOutCubic,  easeInOutCubic,
        easeInQuart,    easeOutQuart,    easeInOutQuart, easeInQuint, easeOutQuint,  easeInOutQuint,
        easeInSine,     easeOutSine,     easeInOutSine,  easeInExpo,  easeOutExpo,   easeInOutExpo,
        easeInCirc,     easeOutCirc,     easeInOutCirc,  linear,      spring,        easeInBounce,
        easeOutBounce,  easeInOutBounce, easeInBack,     easeOutBack, easeInOutBack, easeInElastic,
        easeOutElastic, easeInOutElastic};
    // As unsigned, a negative type becomes a huge index and falls back to linear like the others
    // outside the table. punch is 32, just past the last index, 31.
    const auto index = static_cast<unsigned>(easeType);
    return (index < std::size(Equations) ? Equations[index] : linear)(start, end, value);
}

float EasingCurvesUtil::linear(float start, float end, float t) { return start + (end - start) * Clamp01(t); }
float EasingCurvesUtil::clerp(float start, float end, float t) {
    const float d = end - start;
    // When the direct way is longer than half a turn, the other way is taken. From 350 to 10 the
    // difference is -340, so the angle grows by 20 and ends at 370; from 10 to 350 it falls to
    // -10. The angles should be at most 360 apart.
    if (d < -180) return start + (360 - start + end) * t;
    if (d > 180) return start - (360 - end + start) * t;
    return start + d * t;
}
float EasingCurvesUtil::spring(float start, float end, float t) {
    // Beyond 1 the power below would have a negative base with a broken exponent, which gives NaN.
    const float x = Clamp01(t);
    const float s = std::sin(x * Pi * (2.5f * x * x * x + 0.2f)) * std::pow(1 - x, 2.2f) + x;
    return start + (end - start) * s * (1 + 1.2f * (1 - x));
}
float EasingCurvesUtil::punch(float amplitude, float t) {
    // At t = 1 the formula would still leave about 0.0008 of the amplitude, so the ends are set to
    // 0 exactly.
    return t == 0 || t == 1 ? 0 : amplitude * std::exp2(-10 * t) * std::sin(t * 2 * Pi / 0.3f);
}

float EasingCurvesUtil::easeInQuad(float start, float end, float t) { return start + (end - start) * t * t; }
float EasingCurvesUtil::easeOutQuad(float start, float end, float t) {
    return start - (end - start) * t * (t - 2);
}
float EasingCurvesUtil::easeInOutQuad(float start, float end, float t) {
    // u runs from 0 to 2, and each half of the time covers half of the distance. Both branches
    // give start + half at u = 1, so there is no jump. At t = 0.25, u is 0.5 and an eighth of the
    // way is done.
    const float half = (end - start) * 0.5f, u = 2 * t;
    return u < 1 ? start + half * u * u : start - half * ((u - 1) * (u - 3) - 1);
}

float EasingCurvesUtil::easeInCubic(float start, float end, float t) {
    return start + (end - start) * Cube(t);
}
float EasingCurvesUtil::easeOutCubic(float start, float end, float t) {
    // t - 1 runs from -1 to 0, which turns the In curve round: at t = 0.5 the result is -0.125 +
    // 1, or 0.875 of the way.
    return start + (end - start) * (Cube(t - 1) + 1);
}
float EasingCurvesUtil::easeInOutCubic(float start, float end, float t) {
    const float half = (end - start) * 0.5f, u = 2 * t;
    return u < 1 ? start + half * Cube(u) : start + half * (Cube(u - 2) + 2);
}

float EasingCurvesUtil::easeInQuart(float start, float end, float t) {
    return start + (end - start) * Fourth(t);
}
float EasingCurvesUtil::easeOutQuart(float start, float end, float t) {
    // An even power loses the sign of t - 1, so it is subtracted here where the cubic and quintic
    // forms add. At t = 0.5 this gives 1 - 0.0625, or 0.9375 of the way.
    return start - (end - start) * (Fourth(t - 1) - 1);
}
float EasingCurvesUtil::easeInOutQuart(float start, float end, float t) {
    const float half = (end - start) * 0.5f, u = 2 * t;
    return u < 1 ? start + half * Fourth(u) : start - half * (Fourth(u - 2) - 2);
}

float EasingCurvesUtil::easeInQuint(float start, float end, float t) {
    return start + (end - start) * Fifth(t);
}
float EasingCurvesUtil::easeOutQuint(float start, float end, float t) {
    return start + (end - start) * (Fifth(t - 1) + 1);
}
float EasingCurvesUtil::easeInOutQuint(float start, float end, float t) {
    const float half = (end - start) * 0.5f, u = 2 * t;
    return u < 1 ? start + half * Fifth(u) : start + half * (Fifth(u - 2) + 2);
}

float EasingCurvesUtil::easeInSine(float start, float end, float t) {
    const float d = end - start;
    return start + d - d * std::cos(t * Pi / 2);
}
float EasingCurvesUtil::easeOutSine(float start, float end, float t) {
    return start + (end - start) * std::sin(t * Pi / 2);
}
float EasingCurvesUtil::easeInOutSine(float start, float end, float t) {
    return start - (end - start) * 0.5f * (std::cos(Pi * t) - 1);
}

float EasingCurvesUtil::easeInExpo(float start, float end, float t) {
    // At t = 0 this is already 1/1024 of the way along, as a power of 2 never gets to 0.
    // easeOutExpo ends short of its end by as much.
    return start + (end - start) * std::exp2(10 * (t - 1));
}
float EasingCurvesUtil::easeOutExpo(float start, float end, float t) {
    return start + (end - start) * (1 - std::exp2(-10 * t));
}
float EasingCurvesUtil::easeInOutExpo(float start, float end, float t) {
    const float half = (end - start) * 0.5f, w = 2 * t - 1;
    return w < 0 ? start + half * std::exp2(10 * w) : start + half * (2 - std::exp2(-10 * w));
}

float EasingCurvesUtil::easeInCirc(float start, float end, float t) {
    // t must lie between -1 and 1, or the root is taken of a negative number and gives NaN.
    return start - (end - start) * (std::sqrt(1 - t * t) - 1);
}
float EasingCurvesUtil::easeOutCirc(float start, float end, float t) {
    return start + (end - start) * std::sqrt(1 - Square(t - 1));
}
float EasingCurvesUtil::easeInOutCirc(float start, float end, float t) {
    const float half = (end - start) * 0.5f, u = 2 * t;
    // The roots allow t from -0.5 to 1.5.
    return u < 1 ? start - half * (std::sqrt(1 - u * u) - 1)
                 : start + half * (std::sqrt(1 - Square(u - 2)) + 1);
}

float EasingCurvesUtil::easeOutBounce(float start, float end, float t) {
    return start + (end - start) * Bounce(t);
}
float EasingCurvesUtil::easeInBounce(float start, float end, float t) {
    const float d = end - start;
    // The Out curve run backwards and upside down, so the small bounces come first.
    return start + d - d * Bounce(1 - t);
}
float EasingCurvesUtil::easeInOutBounce(float start, float end, float t) {
    const float d = end - start;
    // Both branches give the middle at t = 0.5, since Bounce(0) is 0.
    return t < 0.5f ? start + 0.5f * (d - d * Bounce(1 - 2 * t))
                    : start + 0.5f * d + 0.5f * d * Bounce(2 * t - 1);
}

float EasingCurvesUtil::easeInBack(float start, float end, float t) {
    // The bracket is negative until t is about 0.63, so the value first moves away from the end,
    // behind the start.
    return start + (end - start) * t * t * ((Overshoot + 1) * t - Overshoot);
}
float EasingCurvesUtil::easeOutBack(float start, float end, float t) {
    const float w = t - 1;
    return start + (end - start) * (w * w * ((Overshoot + 1) * w + Overshoot) + 1);
}
float EasingCurvesUtil::easeInOutBack(float start, float end, float t) {
    const float half = (end - start) * 0.5f, u = 2 * t, w = u - 2;
    return u < 1 ? start + half * u * u * ((InOutOvershoot + 1) * u - InOutOvershoot)
                 : start + half * (w * w * ((InOutOvershoot + 1) * w + InOutOvershoot) + 2);
}

float EasingCurvesUtil::easeInElastic(float start, float end, float t) {
    const float d = end - start, w = t - 1;
    // The wave has not quite died down at t = 0, so the start is returned exactly instead of a
    // value about 0.0005 of the distance off. At t = 1 the formula agrees with the end.
    if (t == 0 || t == 1) return t == 0 ? start : start + d;
    return start - d * std::exp2(10 * w) * Wave(w);
}
float EasingCurvesUtil::easeOutElastic(float start, float end, float t) {
    const float d = end - start;
    if (t == 0 || t == 1) return t == 0 ? start : start + d;
    // Wave(0) is -1, which cancels d, so the curve leaves from start. From there it swings about
    // the end while the power of 2 shrinks the swings.
    return start + d + d * std::exp2(-10 * t) * Wave(t);
}
float EasingCurvesUtil::easeInOutElastic(float start, float end, float t) {
    const float d = end - start, w = 2 * t - 1;
    if (t == 0 || t == 1) return t == 0 ? start : start + d;
    // At w = 0 both formulas give start + d / 2, because Wave(0) is -1, so the halves join without
    // a jump.
    if (w < 0) return start - 0.5f * d * std::exp2(10 * w) * Wave(w);
    return start + d + 0.5f * d * std::exp2(-10 * w) * Wave(w);
}
