#pragma once

#include "engine/maths/Quaternion.h"
#include "engine/scene/Component.h"

class ExecuteOrder;

/// Brings the player back who leaves the battlefield.
class PlayerAutoPilot : public engine::Component {
public:
    /// The middle of the battlefield.
    static constexpr engine::Vector3 CenterPoint{0, 1500, 0};
    static constexpr float AutoPilotingPersistTime = 2.5f;  // seconds that the autopilot flies at least
    static constexpr float HorizLimit = 7200;               // how far the player may fly from the middle
    static constexpr float MaxHeigh = 4500;

    bool IsAutoPiloting = false;

    /// Runs whenever the plane begins a life.
    void StartOfPlayerAutoPilot();
    /// Runs in each frame of the flight.
    void UpdateOfPlayerAutoPilot();

    static bool IsOutHorizLimit(const engine::Vector3& position);

private:
    bool IsInAutoPolitingCondition() const;
    void StartAutoPiloting();
    void EndAutoPiloting();
    void FlyBack();

    /// The velocity of the plane while the player flies it.
    engine::Vector3 FlightVelocity() const;
    /// Gives the plane back to the player. It is still faster than usual, and slows down.
    void Drift();

    void AutoPilotPosition();
    void AutoPilotCameraPosition();
    void AutoPilotRotation();
    void AutoPilotCameraRotation();

    engine::Ref<ExecuteOrder> _executeOrder;
    double _startTime = 0;
    engine::Quaternion _heading;
    engine::Vector3 _planeVelocity;
    engine::Vector3 _cameraVelocity;
    float _bankVelocity = 0;
};
