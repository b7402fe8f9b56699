#pragma once

#include "game/common/EasingCurvesUtil.h"

/// How quickly something follows its goal.
struct AccDecParams {
    float accTimeMin = 0;  // seconds, when it has far to go or the goal has moved for long
    float accTimeMax = 0;
    EasingCurvesUtil::EaseType accTimeEaseType = EasingCurvesUtil::EaseType::linear;
    float mainPro = 0;    // the weight of the one of the two reasons that has got further
    float changePro = 0;  // how evenly the goal has to move for its time to count on
    float VProS = 0;      // the share of the way that is left to go each sixtieth of a second, at the end
};

/// Something that follows the stick: a turn rate, a tilt, the camera's place.
class MoveChannel {
public:
    /// The next value. The last part of the way goes by a fixed share, without any delay.
    float getMoveValue(float current, float target, float span, const AccDecParams& params);
    /// The same without that last part.
    float getBDMoveValue(float current, float target, float span, const AccDecParams& params);

private:
    void KeepTime(float lastTarget, float span, float changePro);

    float _velocity = 0;
    float _accStart = 0;  // the goal when it began to move
    float _lastTarget = 0;
    float _accTime = 0;  // since then
};
