#pragma once

#include "game/battle/flight/aerobatics/BaseAerobatics.h"
#include "game/common/EasingCurvesUtil.h"

/// The plane rolls twice and slides aside, while the player goes on steering. The camera lets it go, and
/// follows.
class AerobaticHorizRoll : public BaseAerobatics {
public:
    void Init(ExecuteOrder* executeOrder) override;
    void Prepare(bool isLeft) override;
    void Update() override;
    void ResetEnd(bool normalEnd) override;

private:
    void RollModel();
    void LeaveCameraBehind();
    void BringCameraBack();
    void TurnCamera(float yaw);
    void TellTrails();
    bool canDoNextAerobatic() const;
    /// By how far the plane is banked into the roll; another value when it is banked the other way.
    float ByBank(float level, float banked, float reverse) const;

    float _horizonFullSpeed = 0;
    EasingCurvesUtil::EaseType _horizRollHorizSpeedEaseType = EasingCurvesUtil::EaseType::easeInQuad;
    float _horizStep1Time = 0;  // then the camera is farthest behind,
    float _rollTime = 0;        // the plane has rolled,
    float _wholeTime = 0;       // and the camera is home

    float _time = 0;
    float _side = 1;  // 1 to the right, -1 to the left
    float _leftSpeed = 0;
    float _firstRoll = 0;
    float _firstCameraYaw = 0;
    engine::Vector3 _firstCameraPlace;
    engine::Vector3 _lastCameraPlace;
    float _cameraHurry = 1;
    bool _isSendEndMsg = false;
};
