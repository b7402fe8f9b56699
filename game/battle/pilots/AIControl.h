#pragma once

#include "game/battle/pilots/AIEntity.h"

class AIPlaneHierarchyKeeper;

/// Flies a plane for the computer, on the device that is the room's master. Its pilot turns the plane, which
/// always flies straight ahead.
class AIControl : public engine::Component {
public:
    engine::Ref<AIPlaneHierarchyKeeper> Keeper;

    /// None before the plane has its first pilot.
    AIEntity* Entity() const { return _entity; }

    void OnFilled() override;
    void Update() override;

    /// Gives the plane a new pilot.
    void Init();
    /// What he can do; he begins to fly.
    void SetIntelligent(int grade);
    /// Missiles call it by its name when they are launched at the plane.
    void SetBeFiring(engine::SceneObject* missile);
    void SetAgility(float rotateSpeed) { _entity->setAgility(rotateSpeed); }
    void SetLockRange(float lockDistance) { _entity->lockDistance = lockDistance; }

private:
    /// Robots and bosses do.
    bool FliesLikePlayer() const;
    bool IsDriving();
    void TakeOver();
    void HandOver();

    bool _isDriving = true;
    engine::Ref<AIEntity> _entity;
};

/// Flies a drone.
class PilotlessControl : public AIControl {};

#include "game/battle/pilots/AIPlaneAction.h"  // they need each other
