#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"
#include "game/common/EasingCurvesUtil.h"

class ExecuteOrder;

/// The speed of the player's plane, and how fast it can turn. Two buttons change both, diving and climbing
/// the speed.
class SpeedControl : public engine::Component {
public:
    engine::Ref<engine::AudioSource> FlyAudioSource;  // plays the engine's sound
    // How the camera trembles when the plane speeds up.
    engine::Vector3 cameraMove = {15, 20, 25};
    float cameraMoveTime = 0.75f;

    float playerSpeed = 180;  // without what diving adds to it
    bool isSpeedUp = false;
    engine::Vector3 rotateSpeed = {40, 40, 0};  // degrees a second

    float GetSpeed() const { return playerSpeed + _currentGravitySpeed; }
    /// The speed that it gets by and by when it flies this way.
    float SpeedTowards(const engine::Vector3& way) const;

    void OnFilled() override;
    void OnCreated() override;

    /// Runs whenever the plane begins a life.
    void StartOfSpeedControl();
    /// Reads from the plane how agile it is.
    void InitAgilityData();
    /// Runs in each frame of the flight.
    void UpdateOfSpeedControl();

    // The player presses a button, or lets it go.
    void SpeedUpAction(bool isPress);
    void SpeedDownAction(bool isPress);

private:
    enum class SpeedControlType { none, speedUp, speedDown };
    using EaseType = EasingCurvesUtil::EaseType;

    void Adjust(float speed, float zoomForward, float needTime);
    void ReturnToNormal();
    void BeginAdjustment(float needTime);
    float TimeTo(float speed) const;
    float TimeThroughNormalTo(float speed) const;

    void FeelGravity();
    void SpeedUp();
    void SpeedDown();
    void RetrieveFromUpSpeed();
    void RetrieveFromDownSpeed();
    void Retrieve();
    void ReduceEnergy();

    void RetrieveFirstStep(EaseType easeType);
    void RetrieveLastStep();
    void TurnFasterBy(float degrees);
    void RetrieveFieldOfView();
    void SoundLike(float louder, float pitch);
    bool IsClimbingOut() const;
    void ShowSpeedLines(bool isShown);
    engine::Routine SpeedUpCameraMove();

    engine::Ref<ExecuteOrder> _executeOrder;

    // Values of this plane.
    float _maxSpeed = 0;
    float _minSpeed = 0;
    float _originSpeed = 0;
    float _originRotateSpeed = 0;
    float _adjustSpeedAcc = 75;

    // What the player wants.
    SpeedControlType _speedControlType = SpeedControlType::none;  // the last button pressed
    bool _isUpReleased = true;
    bool _isDownReleased = true;

    // The change of speed that is going on, and of the camera's distance with it.
    float _adjustSpeed = 0;
    float _adjustEndZoomForward = 0;
    float _adjustSpeedNeedTime = 0;
    double _adjustSpeedStartTime = 0;
    float _adjustSpeedStartSpeed = 0;
    float _adjustStartZoomForward = 0;
    float _retrieveLastNeedTime = 0;

    float _currentGravitySpeed = 0;
    float _orgPlaneVolome = 0;

    // For Maths::SmoothDamp, which changes each of these values gently.
    float _speedVelocity = 0;
    float _zoomForwardVelocity = 0;
    float _rotateSpeedVelocity = 0;
    float _gravitySpeedVelocity = 0;
    float _volumeVelocity = 0;
    float _pitchVelocity = 0;
};
