#pragma once

#include "game/battle/flight/effects/PlaneMotion.h"

/// A wing that swings back when its plane speeds up, and forward when it slows down.
class RotateWing : public engine::Component {
public:
    bool isLeft = true;
    // In degrees, for the left wing: below 0 it points back.
    float slowAngle = 0;
    float normalAngle = -20;
    float speedAngle = -35;

    void OnCreated() override;
    void Update() override;

private:
    void RotateTo(float angle, float seconds);

    engine::Ref<PlaneMotion> _motion;
    float _currentAngle = 0;
    float _velocity = 0;
};
