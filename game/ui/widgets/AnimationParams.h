#pragma once

#include "engine/assets/Asset.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "game/common/DataAsset.h"

/// Timings that buttons and pages share.
class AnimationParams : public engine::Asset {
public:
    /// The asset; when there is none, the values here.
    static const AnimationParams& Inst() { return DataAsset<AnimationParams>("AnimationParams"); }

    engine::Vector3 ButtonDownScale{0.96f, 0.96f, 0.96f};
    float ButtonDownDuration = 0.05f;
    engine::Curve ButtonDownCurve = engine::Curve::Linear(0, 0, 1, 1);
    float ButtonUpDuration = 0.15f;
    engine::Curve ButtonUpCurve{{{0, 0, 0, 1}, {0.5f, 3, 0.02159632f, 0.02159632f}, {1, 1, 0, 0}}};
    // These are for buttons as large as a panel.
    engine::Vector3 ButtonDownScale_Big{0.98f, 0.98f, 0.98f};
    engine::Curve ButtonUpCurve_Big{{{0, 0, 0, 1}, {0.5f, 2, 0.02159632f, 0.02159632f}, {1, 1, 0, 0}}};

    float PageScaleTweenDelay = 0;
    float PageScaleTweenDuration = 0.2f;
    engine::Curve PageScaleTweenEase{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    float PageAlphaTweenDelay = 0;
    float PageAlphaTweenDuration = 0.2f;
    engine::Curve PageAlphaTweenEase{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    float PageSlideTweenDelay = 0;
    float PageSlideTweenDuration = 0.5f;
    engine::Curve PageSlideTweenEase = engine::Curve::Linear(0, 0, 1, 1);
};
