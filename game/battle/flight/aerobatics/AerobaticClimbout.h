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
    /// Turns the camera after the plane. Answers how many degrees are left.
    float RetrieveCameraRotation();

    float _pitch = 0;  // by how many degrees the nose has come up
    float _pitchVelocity = 0;
    engine::Vector3 _cameraVelocity;
};
