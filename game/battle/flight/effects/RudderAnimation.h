#pragma once

#include "engine/maths/Vector3.h"
#include "game/battle/flight/effects/PlaneMotion.h"

struct RudderAngle;

enum class RudderType { Spoiler, VerticalTrail, HorizontalTrail, Wing, FrontHorizontalTrail, None };

/// Turns a rudder, a flap or a brake of a plane's model as its pilot steers. The name of its node says which
/// it is.
class RudderAnimation : public engine::Component {
public:
    bool IsLeft = true;
    bool IsUp = true;  // whether a brake opens upwards
    ::RudderType RudderType = ::RudderType::None;

    void OnFilled() override { Recognition(); }
    void OnCreated() override;
    void Update() override;
    void OnDisabled() override;

    /// Reads how far this rudder turns on its plane.
    void SetUp(const RudderAngle& angle);
    void Recognition();

private:
    void SetUpSpoiler(const RudderAngle& angle);
    void OpenInWind();
    void Steer();
    void Lift();
    void Turn(const engine::Vector3& angles);

    engine::Ref<PlaneMotion> _motion;
    engine::Vector3 _angles;
    bool _speedEffect = true;

    // The farthest that it turns, in degrees.
    float _maxRotateAngleTail = 25;
    float _maxRotateAngleWing = 90;
    engine::Vector3 _speedDownAngle{60, 0, 0};

    // Its present angles, and how fast they change.
    engine::Vector3 _angleSpoiler;
    engine::Vector3 _velocitySpeedDown;
    float _angleTail = 0;
    float _velocityTrail = 0;
    float _angleWing = 0;
    float _velocityWing = 0;
};
