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
    /// A value between `level` and `banked`, by how far the plane is already banked into the roll; `reverse`
    /// when it is banked the other way.
    float ByBank(float level, float banked, float reverse) const;

    float _horizonFullSpeed = 0;
    EasingCurvesUtil::EaseType _horizRollHorizSpeedEaseType = EasingCurvesUtil::EaseType::easeInQuad;
    float _horizStep1Time = 0;  // until the camera is farthest behind,
    float _rollTime = 0;        // until the plane has rolled,
    float _wholeTime = 0;       // and until the camera is behind it again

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
