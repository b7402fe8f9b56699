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

    /// The way from start to end as the type says. punch, which has no ends, and unknown types are linear.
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

    /// The way between two angles in degrees, the shorter way round; the result may be beyond 360.
    static Equation clerp;
    /// Swings about 0, and comes to rest there.
    static float punch(float amplitude, float value);
};

using EasingUtils = EasingCurvesUtil;
