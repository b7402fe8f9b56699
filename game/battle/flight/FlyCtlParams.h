#pragma once

#include "engine/core/Shared.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "game/common/EasingCurvesUtil.h"

/// How the player's plane answers the stick, and what each value does to the feeling. flycontrolparam.json
/// changes what is written here; the main script makes agile planes quicker. Angles are in degrees, times in
/// seconds.
class FlyCtlParams : public engine::Shared {
public:
    using EaseType = EasingCurvesUtil::EaseType;

    // The plane turns. The first frames are those that make it feel obedient, the last part of the way gives
    // it weight: that goes by a fixed share each sixtieth of a second. 0.1 is a fly, 0.03 a bomber.
    float gravityMoveVProS = 0.06f;
    float gravityMoveAccTimeMin = 0.06f;
    float gravityMoveAccTimeMax =
        0.2f;  // more of it, and small corrections come late: one aims past the target
    EaseType gravityMoveAccTimeEaseType = EaseType::easeOutCubic;

    // It banks, which is what one sees of a turn. Slower than the turn itself it looks as if it slid.
    float maxAngleZ = 60;       // beyond 70 the wings hide what lies ahead
    float modelRotZMul = 1.1f;  // above 1 the whole bank comes before the stick's end
    float modelRotZVProS = 1.0f / 30;
    float modelRotZAccTimeMin = 0.06f;
    float modelRotZAccTimeMax = 0.2f;
    EaseType modelRotZAccTimeEaseType = EaseType::easeOutCubic;
    EaseType modelRotateValueZEaseType = EaseType::easeOutCubic;  // easing out banks for small turns, too

    // Its nose leads the turn, and the camera swings out of it, so that one sees more of where it goes.
    engine::Curve SX = engine::Curve::Linear(0, 0, 1, 1);  // how much of both, by the stick
    float maxAngleX = 14;
    float modelMaxRotateY = 3;
    float zoomCameraX = 2.9f;  // far more, and the plane leaves the middle where the cannon aims
    float modelRotYTimeMin = 0.1f;
    float modelRotYTimeMax = 0.11f;
    EaseType modelRotYTimeEaseType = EaseType::easeOutCubic;

    // All of this hurries when it has far to go, or when the stick has moved evenly for a while.
    float modelRotYTimeMainPro = 0.1f;       // how much the one of the two counts that has got further
    float zoomCamereXContinusAccPro = 0.1f;  // how evenly is evenly

    // The engine pushes at once and then less and less.
    EaseType speedControlUpEaseType = EaseType::easeOutSine;
    EaseType speedControlUpRetEaseType = EaseType::easeOutQuad;
    EaseType speedControlDownEaseType = EaseType::easeOutCubic;
    float speedControlExceedTimePro =
        0.25f;  // from slow to fast, the way back to normal takes only this part

    engine::Vector3 _maxRadiusGap{0.4144478f, 0.4144478f, 0};  // the tilt that steers fully, in radians
    float fieldOfView = 60;         // a wider one makes everything faster, and targets smaller
    engine::Vector3 modelRotation;  // for models that do not look forward
};
