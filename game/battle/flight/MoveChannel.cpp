/*
 * Moves a value towards a goal that may itself move. getBDMoveValue gathers speed with SmoothDamp;
 * once that is quick enough, getMoveValue takes over with a speed proportional to the rest. Both
 * share _velocity and _lastTarget, so a channel can serve only one value.
 */
#include "game/battle/flight/MoveChannel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"

using namespace engine;

float MoveChannel::getMoveValue(float current, float target, float span, const AccDecParams& params) {
    const float distance = target - current;
    const float pace = 60 * params.VProS * distance;  // the speed for the rest of the way
    // Multiplying both sides by distance makes the test work in either direction. With VProS 0.06
    // and a distance of 10, pace is 36 and the test passes from 34.2 on.
    const bool isFastEnough = _velocity * distance >= 0.95f * pace * distance;
    if (distance == 0 || !isFastEnough) return getBDMoveValue(current, target, span, params);
    const float step = Time::SmoothDelta();
    _velocity = pace / std::pow(1 + params.VProS, step);
    _lastTarget = target;
    return MoveTowards(current, target, std::abs(_velocity) * step);
}

float MoveChannel::getBDMoveValue(float current, float target, float span, const AccDecParams& params) {
    const float lastTarget = std::exchange(_lastTarget, target);
    const float distance = target - current;
    if (distance == 0) return current;
    // At rest or moving away from the goal, it starts anew from a standstill.
    if (distance * _velocity <= 0) {
        _velocity = 0;
        _accStart = lastTarget;
        _accTime = 0;
    }
    KeepTime(lastTarget, span, params.changePro);
    const float way = std::min(std::abs(distance) / span, 1.0f);
    const float time = std::min(_accTime / params.accTimeMax, 1.0f);
    const auto ease = [&params](float progress) {
        return EasingCurvesUtil::Easing(params.accTimeMax, params.accTimeMin, progress,
                                        params.accTimeEaseType);
    };
    // With times from 0.2 down to 0.06, easeOutCubic, way 0.5, time 0 and mainPro 0.1, this lies a
    // tenth of the way from 0.2 to 0.0775, at about 0.188 seconds.
    const float needTime = Lerp(ease(std::min(way, time)), ease(std::max(way, time)), params.mainPro);
    return SmoothDamp(current, target, _velocity, needTime, Time::Delta());
}

void MoveChannel::KeepTime(float lastTarget, float span, float changePro) {
    const float moved = _lastTarget - lastTarget;
    const float movedBefore = lastTarget - _accStart;
    const float least = 30 * Time::SmoothDelta() * changePro;
    // At 60 frames a second and a changePro of 0.1, least is 0.05: the goal has to go on by 5% of
    // the span, or nearly stand still after its move, to keep the time running.
    const bool goesOn = moved * movedBefore > 0 && std::abs(moved) >= least * span;
    if (goesOn || std::abs(moved) < least * std::abs(movedBefore)) {
        _accTime += Time::SmoothDelta();
    } else {
        _accStart = lastTarget;
        _accTime = 0;
    }
}
