#pragma once

#include "game/common/EasingCurvesUtil.h"

/// How quickly something follows its goal.
struct AccDecParams {
    float accTimeMin = 0;  // seconds, when it has far to go or the goal has moved for long
    float accTimeMax = 0;
    EasingCurvesUtil::EaseType accTimeEaseType = EasingCurvesUtil::EaseType::linear;
    float mainPro = 0;    // the weight of the stronger one of these two reasons
    float changePro = 0;  // how evenly the goal has to move to count as moving on
    float VProS = 0;      // the share of the rest that it goes in each sixtieth of a second, at the end
};

/// Something that follows the stick: a turn rate, a tilt, the camera's place.
class MoveChannel {
public:
    /// The next value. At the end it goes a fixed share of the rest in each frame.
    float getMoveValue(float current, float target, float span, const AccDecParams& params);
    /// The next value, without that slow end.
    float getBDMoveValue(float current, float target, float span, const AccDecParams& params);

private:
    void KeepTime(float lastTarget, float span, float changePro);

    float _velocity = 0;
    float _accStart = 0;  // the goal when it began to move
    float _lastTarget = 0;
    float _accTime = 0;  // seconds since the goal began to move
};
