#pragma once

/// Values between a start and an end by their progress from 0 to 1, for animations written by hand. Only
/// linear and spring stay within the ends when the progress leaves its range. Data names the types as they
/// stand here.
class EasingCurvesUtil {
public:
    enum class EaseType {
        easeInQuad,
        easeOutQuad,
        easeInOutQuad,
        easeInCubic,
        easeOutCubic,
        easeInOutCubic,
        easeInQuart,
        easeOutQuart,
        easeInOutQuart,
        easeInQuint,
        easeOutQuint,
        easeInOutQuint,
        easeInSine,
        easeOutSine,
        easeInOutSine,
        easeInExpo,
        easeOutExpo,
        easeInOutExpo,
        easeInCirc,
        easeOutCirc,
        easeInOutCirc,
        linear,
        spring,
        easeInBounce,
        easeOutBounce,
        easeInOutBounce,
        easeInBack,
        easeOutBack,
        easeInOutBack,
        easeInElastic,
        easeOutElastic,
        easeInOutElastic,
        punch
    };
    using Equation = float(float start, float end, float value);

    /// punch, which has no ends, and unknown types run linearly.
    static float Easing(float start, float end, float value, EaseType easeType);

    static Equation easeInQuad, easeOutQuad, easeInOutQuad;
    static Equation easeInCubic, easeOutCubic, easeInOutCubic;
    static Equation easeInQuart, easeOutQuart, easeInOutQuart;
    static Equation easeInQuint, easeOutQuint, easeInOutQuint;
    static Equation easeInSine, easeOutSine, easeInOutSine;
    static Equation easeInExpo, easeOutExpo, easeInOutExpo;
    static Equation easeInCirc, easeOutCirc, easeInOutCirc;
    static Equation linear, spring;
    static Equation easeInBounce, easeOutBounce, easeInOutBounce;
    static Equation easeInBack, easeOutBack, easeInOutBack;
    static Equation easeInElastic, easeOutElastic, easeInOutElastic;

    /// Between angles in degrees, the shorter way; the result may lie beyond 360.
    static Equation clerp;
    /// Swings about 0, less and less.
    static float punch(float amplitude, float value);
};

using EasingUtils = EasingCurvesUtil;
