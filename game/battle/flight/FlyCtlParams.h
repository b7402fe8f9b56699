#pragma once

#include "engine/core/Shared.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Vector3.h"
#include "game/common/EasingCurvesUtil.h"

/// How the player's plane answers the stick. flycontrolparam.json changes what is written here, and tells
/// what each value does to the feeling. Angles are in degrees, times in seconds.
class FlyCtlParams : public engine::Shared {
public:
    using EaseType = EasingCurvesUtil::EaseType;

    // How the model tilts, and how far the camera stays behind in a turn.
    engine::Curve SX = engine::Curve::Linear(0, 0, 1, 1);
    float maxAngleX = 14;
    float modelMaxRotateY = 3;
    float zoomCameraX = 2.9f;
    float modelRotYTimeMin = 0.1f;
    float modelRotYTimeMax = 0.11f;
    EaseType modelRotYTimeEaseType = EaseType::easeOutCubic;

    // For all that follows the stick.
    float zoomCamereXContinusAccPro = 0.1f;
    float modelRotYTimeMainPro = 0.1f;

    // How the plane turns.
    float gravityMoveVProS = 0.06f;
    float gravityMoveAccTimeMin = 0.06f;
    float gravityMoveAccTimeMax = 0.2f;
    EaseType gravityMoveAccTimeEaseType = EaseType::easeOutCubic;

    // How it banks.
    float modelRotZMul = 1.1f;
    float modelRotZVProS = 1.0f / 30;
    float modelRotZAccTimeMin = 0.06f;
    float modelRotZAccTimeMax = 0.2f;
    EaseType modelRotZAccTimeEaseType = EaseType::easeOutCubic;
    EaseType modelRotateValueZEaseType = EaseType::easeOutCubic;

    float maxAngleZ = 60;

    // How it changes its speed.
    EaseType speedControlUpEaseType = EaseType::easeOutSine;
    EaseType speedControlUpRetEaseType = EaseType::easeOutQuad;
    EaseType speedControlDownEaseType = EaseType::easeOutCubic;
    float speedControlExceedTimePro = 0.25f;

    engine::Vector3 _maxRadiusGap{0.4144478f, 0.4144478f, 0};  // the tilt of the device that steers fully, in radians
    float fieldOfView = 60;
    engine::Vector3 modelRotation;
};
