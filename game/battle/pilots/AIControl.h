#pragma once

#include "game/battle/pilots/AIEntity.h"

class AIPlaneHierarchyKeeper;

/// Flies a plane for the computer, on the device that is the room's master. Its pilot does nothing of his own
/// yet: the plane flies straight on.
class AIControl : public engine::Component {
public:
    engine::Ref<AIPlaneHierarchyKeeper> Keeper;

    /// None before the plane has its first pilot.
    AIEntity* Entity() const { return _entity; }

    void OnFilled() override;
    void Update() override;

    /// Gives the plane a new pilot.
    void Init();
    void SetIntelligent(int grade, bool isRobot) { _entity->SetIntelligent(grade, isRobot); }
    /// Missiles call it by its name when they are launched at the plane.
    void SetBeFiring(engine::SceneObject* missile);
    void SetDfmTarget(engine::SceneObject* target) { _entity->SettargetTransform(target); }
    void SetAgility(float rotateSpeed) { _entity->setAgility(rotateSpeed); }
    void SetLockRange(float lockDistance) { _entity->lockDistance = lockDistance; }

private:
    engine::Ref<AIEntity> _entity;
};

/// Flies a drone.
class PilotlessControl : public AIControl {};

#include "game/battle/pilots/AIPlaneAction.h"  // they need each other
