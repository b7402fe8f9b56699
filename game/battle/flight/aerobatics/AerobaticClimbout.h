#pragma once

#include "game/battle/flight/aerobatics/BaseAerobatics.h"

/// The plane shoots up and away from the camera, which then catches up with it while the player steers again.
class AerobaticClimbout : public BaseAerobatics {
public:
    void Prepare(bool isLeft) override;
    void Update() override;
    void ResetEnd(bool normalEnd) override;

private:
    void PullUp();
    void ReturnCamera();
    void RetrieveCameraOffsetPosition();
    /// Answers how many degrees are left.
    float RetrieveCameraRotation();

    float _pitch = 0;  // how far the nose has come up
    float _pitchVelocity = 0;
    engine::Vector3 _cameraVelocity;
};
