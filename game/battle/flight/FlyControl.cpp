/*
 * Scales the input by the maximum tilt to a push of the stick, and feeds that as a goal to the
 * MoveChannels of plane and model, which remember their velocities between frames. setGravityMove
 * turns the plane itself, while setFighterLocal only tilts the model. initTransfomrAndScript has
 * to come before the first frame, and OnUpdate before setCameraOffset, which reads the stored
 * input.
 */
#include "game/battle/flight/FlyControl.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/ZoomCameraCombine.h"

using namespace engine;

FlyControl::FlyControl(SceneObject* thisTF, SceneObject* modelTF)
    : _plane(thisTF), _model(modelTF), _balanceKeeper(thisTF) {}

void FlyControl::initTransfomrAndScript(const ExecuteOrder* executeOrder) {
    _speedControl = executeOrder->speedControl;
    _zoomCameraCombine = executeOrder->zoomCameraCombine;
}

void FlyControl::setGravityMove(const Vector3& input, bool isAutoAdjust) {
    const FlyCtlParams& p = *flyControlParams;
    const AccDecParams params = {p.gravityMoveAccTimeMin,      p.gravityMoveAccTimeMax,
                                 p.gravityMoveAccTimeEaseType, p.modelRotYTimeMainPro,
                                 p.zoomCamereXContinusAccPro,  p.gravityMoveVProS};
    const Vector3& fastest = _speedControl->rotateSpeed;
    const float right = CalcInputProgressX(input), down = CalcInputProgressY(input);
    _gravityMovePro = std::min(std::abs(right) + std::abs(down), 1.0f);
    // Squared, so that small movements of the finger aim finely.
    const float pitchRate = fastest.x * down * std::abs(down);
    // The factor std::abs keeps the sign: a push of -0.5 gives -0.25 of the fastest rate.
    const float yawRate = fastest.y * right * std::abs(right);
    currentRotateSpeed = {_pitchRate.getMoveValue(currentRotateSpeed.x, pitchRate, fastest.x, params),
                          _yawRate.getMoveValue(currentRotateSpeed.y, yawRate, fastest.y, params), 0};
    _plane->Rotate(Time::SmoothDelta() * currentRotateSpeed);
    // Balancing comes after the turn, so that it corrects the attitude this frame has led to.
    if (isAutoAdjust) _balanceKeeper.AutoKeepBalance(input);
}

void FlyControl::setFighterLocal(const Vector3& input, float maxAngleZ) {
    const FlyCtlParams& p = *flyControlParams;
    const float right = Clamp(CalcInputProgressX(input), -1.0f, 1.0f);
    const float down = Clamp(CalcInputProgressY(input), -1.0f, 1.0f);
    // With the default values a push of 0.5 becomes 0.55, eased to about 0.91, which banks 54.5
    // degrees when maxAngleZ is 60.
    const float bank = EasingCurvesUtil::Easing(0, 1, std::min(std::abs(right) * p.modelRotZMul, 1.0f),
                                                p.modelRotateValueZEaseType);
    const AccDecParams bankParams = {p.modelRotZAccTimeMin,       p.modelRotZAccTimeMax,
                                     p.modelRotZAccTimeEaseType,  p.modelRotYTimeMainPro,
                                     p.zoomCamereXContinusAccPro, p.modelRotZVProS};
    const Vector3 now = _model->LocalAngles();
    _model->SetLocalAngles(
        {_modelPitch.getBDMoveValue(CorrectRot(now.x), Shaped(down) * p.maxAngleX, p.maxAngleX, TiltParams()),
         _modelYaw.getBDMoveValue(CorrectRot(now.y), Shaped(right) * p.modelMaxRotateY, p.modelMaxRotateY,
                                  TiltParams()),
         _modelBank.getMoveValue(CorrectRot(now.z), std::copysign(bank * maxAngleZ, -right), maxAngleZ,
                                 bankParams)});
}

void FlyControl::setCameraOffset() {
    const float most = flyControlParams->zoomCameraX;
    _zoomCameraCombine->SetZoomCameraRight(Shaped(CalcInputProgressX(_input)) * most, most, TiltParams());
}

// Clearing the speed alone would not do, since the channels would carry their old velocity into
// the next frame. The model's tilt is not touched.
void FlyControl::ResetGravityParams() {
    _pitchRate = _yawRate = {};
    currentRotateSpeed = {};
}

float FlyControl::Shaped(float progress) const {
    return std::copysign(flyControlParams->SX.Evaluate(std::abs(progress)), progress);
}

// VProS stays 0 here. getBDMoveValue does not read it, but getMoveValue would take a pace of 0
// from it and stop short of the goal.
AccDecParams FlyControl::TiltParams() const {
    const FlyCtlParams& p = *flyControlParams;
    return {p.modelRotYTimeMin, p.modelRotYTimeMax, p.modelRotYTimeEaseType, p.modelRotYTimeMainPro,
            p.zoomCamereXContinusAccPro};
}

// Measures from the nearer side of 0: 350 becomes -10, so a channel heading for 0 goes 10 degrees
// rather than 350.
float FlyControl::CorrectRot(float angle) {
    constexpr float Rounding = 0.0005f;
    const float correct = DeltaAngle(0, angle);
    return std::abs(correct) <= Rounding ? 0 : correct;
}

// The maximum is the divisor, so it must not be 0.
float FlyControl::CalcInputProgressX(const Vector3& input) {
    return input.x / FlightAcceleration::maxAcceleration().x;
}

float FlyControl::CalcInputProgressY(const Vector3& input) {
    return input.y / FlightAcceleration::maxAcceleration().y;
}
