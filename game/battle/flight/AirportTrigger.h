#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

class ExecuteOrder;

/// A runway, or the deck of a carrier: its object stands on the ground, and its collider reaches into the air
/// above. The player's plane lands when it comes in slowly and nearly level, and when it is allowed to; else
/// it breaks.
class AirportTrigger : public engine::Component {
public:
    bool isCarrier = false;  // it stops planes within a few lengths, and is too narrow to cross
    bool canLanding = false;

    void OnCreated() override;
    void OnTriggerEnter(const engine::Contact& other) override;
    void Update() override;

    void SetCanLanding(bool val) { canLanding = val; }
    /// Whether a plane lands here that comes in this way, so fast; else it breaks.
    bool WouldLand(const engine::Vector3& way, float speed) const;

private:
    static bool IsPlayer(const engine::SceneObject* root);
    static void LandingFailed(const engine::SceneObject* plane);
    void Land(ExecuteOrder* plane);
    void RollOut();

    engine::Ref<ExecuteOrder> _plane;  // the one that rolls out on it
    float _speed = 0;
    engine::Quaternion _level;
};
