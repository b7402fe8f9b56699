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

    // How the plane turns. The first frames make it feel obedient, the last part of the way gives it weight:
    // there it turns by a fixed share of the rest in each sixtieth of a second. With 0.1 it feels like a fly,
    // with 0.03 like a bomber.
    float gravityMoveVProS = 0.06f;
    float gravityMoveAccTimeMin = 0.06f;
    float gravityMoveAccTimeMax = 0.2f;  // with more, corrections come late, and one aims past the target
    EaseType gravityMoveAccTimeEaseType = EaseType::easeOutCubic;

    // How the plane banks, which is what one sees of a turn. If it banked more slowly than it turns, it would
    // seem to slide.
    float maxAngleZ = 60;       // above 70 the wings hide what lies ahead
    float modelRotZMul = 1.1f;  // above 1 it is fully banked before the stick is fully pushed
    float modelRotZVProS = 1.0f / 30;
    float modelRotZAccTimeMin = 0.06f;
    float modelRotZAccTimeMax = 0.2f;
    EaseType modelRotZAccTimeEaseType = EaseType::easeOutCubic;
    // Easing out makes it bank in small turns, too.
    EaseType modelRotateValueZEaseType = EaseType::easeOutCubic;

    // The plane's nose points into the turn, and the camera swings out of it, so that one sees more of where
    // the plane goes.
    engine::Curve SX = engine::Curve::Linear(0, 0, 1, 1);  // how much of both, by how far the stick is pushed
    float maxAngleX = 14;
    float modelMaxRotateY = 3;
    float zoomCameraX = 2.9f;  // with much more, the plane leaves the middle, where the cannon aims
    float modelRotYTimeMin = 0.1f;
    float modelRotYTimeMax = 0.11f;
    EaseType modelRotYTimeEaseType = EaseType::easeOutCubic;

    // Nose and camera move faster when they have far to go, or when the stick has moved evenly for a while.
    float modelRotYTimeMainPro = 0.1f;       // the weight of the stronger one of these two reasons
    float zoomCamereXContinusAccPro = 0.1f;  // how evenly the stick has to move for that

    // How the plane gets to another speed: the engine pushes hard at once, and then less and less.
    EaseType speedControlUpEaseType = EaseType::easeOutSine;
    EaseType speedControlUpRetEaseType = EaseType::easeOutQuad;
    EaseType speedControlDownEaseType = EaseType::easeOutCubic;
    /// The part of that time for getting back to normal, on the way from slow to fast.
    float speedControlExceedTimePro = 0.25f;

    engine::Vector3 _maxRadiusGap{0.4144478f, 0.4144478f, 0};  // the tilt that steers fully, in radians
    float fieldOfView = 60;         // a wider one makes everything look faster, and targets smaller
    engine::Vector3 modelRotation;  // turns models that do not look forward
};
