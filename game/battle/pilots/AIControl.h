#pragma once

#include "game/battle/pilots/AIEntity.h"

class AIPlaneHierarchyKeeper;
class MissileTrace;

/// Flies a plane for the computer, on the device that is the room's master. Its pilot turns the plane, which
/// always flies straight ahead.
class AIControl : public engine::Component {
public:
    engine::Ref<AIPlaneHierarchyKeeper> Keeper;

    /// The present pilot; none before the plane has its first one. For scripts.
    AIEntity* Entity() const { return _entity; }

    void OnFilled() override;
    void OnCreated() override;
    void Update() override;

    /// Gives the plane a new pilot.
    void Init();
    /// Gives the pilot the abilities of this grade, and lets him fly.
    void SetIntelligent(int grade);
    /// Missiles send this message, by its name, when they are launched at the plane.
    void SetBeFiring(engine::SceneObject* missile);
    void SetAgility(float rotateSpeed) { _entity->setAgility(rotateSpeed); }
    void SetLockRange(float lockDistance) { _entity->lockDistance = lockDistance; }

private:
    /// Whether the pilot flies like a player, as robots and bosses do.
    bool FliesLikePlayer() const;
    bool IsDriving();
    void TakeOver();
    void HandOver();
    void OnMissileGone(MissileTrace* missile);

    bool _isDriving = true;
    engine::Ref<AIEntity> _entity;
};

/// Flies a drone.
class PilotlessControl : public AIControl {};
