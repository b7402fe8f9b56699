#pragma once

#include "engine/maths/Curve.h"
#include "engine/scene/SceneObject.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/common/EasingCurvesUtil.h"

class ExecuteOrder;

/// Begins the manoeuvres that the player asks for. For them it also turns the camera, the model and the
/// stick's effects back little by little.
class PlayerAerobaticControl : public engine::Component {
public:
    // How fast the camera turns after a plane that has climbed out: the most degrees a second, and which part
    // of them by how far it has come. If the curve began with 0, the camera would never move.
    engine::Curve climbCameraRetrieveRotateSpeedCurve{{{0, 0.2f, 0, 1}, {1, 1, 1, 0}}};
    float climbCameraRetrieveMaxRotateSpeed = 210;

    void OnCreated() override;

    /// Runs whenever the plane begins a life.
    void StartOfSpecialMoveGUI();
    void Update() override;

private:
    using EaseType = EasingCurvesUtil::EaseType;

    struct Process {
        float needTime = 0;  // 0 when nothing is going on
        float usedTime = 0;

        bool IsRunning() const { return usedTime < needTime; }
        /// Goes on by a frame. Answers how far it is, from 0 to 1.
        float Advance();
    };
    /// Turns a node back by its share of the way, since others may turn the node meanwhile.
    struct TurnBack : Process {
        engine::Quaternion way;

        void Step(engine::SceneObject* node);
    };

    void OnStartAerobatic(AerobaticType type, bool isHorizontalLeft);
    void OnResetCameraoffsetTFRot(const engine::Vector3& angles, float time, bool isOnlyX);
    void OnResetCameraAero(float time, EaseType easeType);
    void OnStopResetCameraAero() { _cameraAero = {}; }
    void OnResetAeroRotate(float time);
    void OnResetFlyControl(float time);

    bool canSpecialMove() const;
    void ResetFlyControl();
    void ResetCameraAero();

    engine::Ref<ExecuteOrder> _executeOrder;
    TurnBack _cameraOffset;
    TurnBack _aeroRotate;
    TurnBack _fightRotate;
    float _firstZoomRight = 0;  // the camera's place beside the plane
    Process _cameraAero;
    EaseType _cameraAeroEaseType = EaseType::linear;
    engine::Vector3 _firstCameraPlace;
    float _firstCameraYaw = 0;
};
