#pragma once

#include "engine/maths/Curve.h"
#include "game/battle/flight/aerobatics/BaseAerobatics.h"

/// Half a loop and half a roll: the plane flies back where it came from. The camera swings around it
/// meanwhile.
class AerobaticFlipFlop : public BaseAerobatics {
public:
    void Init(ExecuteOrder* executeOrder) override;
    void Prepare(bool isLeft) override;
    void Update() override;
    void ResetEnd(bool normalEnd) override;

private:
    void TurnPlane(float cameraYaw);
    void SwingCamera(float cameraYaw);
    void SlideCamera(float cameraYaw);
    void BeginReturn();
    void ResetAfterFlipFlop();
    bool canDoNextAerobatic() const;

    float CameraStartTime() const { return 0.6f * _step1Time; }

    float _step1Time = 0;
    float _loopTime = 0;        // until the plane is on its back,
    float _figureTime = 0;      // until it is level again,
    float _wholeTime = 0;       // and until the camera is behind it again
    engine::Curve _cameraYaws;  // degrees, by time

    float _time = 0;
    float _side = 1;  // 1 to the left, -1 to the right
    float _cameraYaw = 0;
    engine::Quaternion _initPlaneRot;
};
