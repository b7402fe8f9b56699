#pragma once

#include "engine/maths/Quaternion.h"
#include "engine/scene/Component.h"

class ExecuteOrder;

/// Brings the player back who leaves the battlefield.
class PlayerAutoPilot : public engine::Component {
public:
    /// The middle of the battlefield.
    static constexpr engine::Vector3 CenterPoint{0, 1500, 0};
    static constexpr float AutoPilotingPersistTime = 2.5f;  // at least
    static constexpr float HorizLimit = 7200;               // to each side
    static constexpr float MaxHeigh = 4500;

    bool IsAutoPiloting = false;

    /// The plane begins a life.
    void StartOfPlayerAutoPilot();
    /// A frame of flight.
    void UpdateOfPlayerAutoPilot();

    static bool IsOutHorizLimit(const engine::Vector3& position);

private:
    bool IsInAutoPolitingCondition() const;
    void StartAutoPiloting();
    void EndAutoPiloting();
    void FlyBack();

    /// How the plane moves when the player flies.
    engine::Vector3 FlightVelocity() const;
    /// The player has the plane back, which still is faster than it flies by itself.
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

#include "game/battle/flight/ExecuteOrder.h"  // they need each other
