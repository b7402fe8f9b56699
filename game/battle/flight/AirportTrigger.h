#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

/// A runway, or the deck of a carrier. The player's plane lands when it comes in slowly and nearly level, and
/// when it is allowed to; else it breaks.
class AirportTrigger : public engine::Component {
public:
    bool isCarrier = false;
    bool canLanding = false;

    void OnCreated() override;
    void OnDestroyed() override;
    void OnTriggerEnter(const engine::Contact& other) override;
    void Update() override;

    void SetCanLanding(bool val) { canLanding = val; }

private:
    static bool IsGoodApproach(const engine::SceneObject* plane);
    static void LandingFailed(const engine::SceneObject* plane);
    void Land(engine::SceneObject* plane);
    void RollOut();

    engine::Ref<engine::SceneObject> _player;  // the plane that rolls out on it
    float _speed = 0;
    engine::Quaternion _level;
};
