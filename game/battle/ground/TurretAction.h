#pragma once

#include "game/battle/ground/GroundUnitAction.h"
#include "game/battle/ground/VirtualBarrel.h"

/// A unit on the ground that shoots: it picks the nearest enemy in its range whom no land hides, and goes on
/// with him until he is gone.
class TurretAction : public GroundUnitAction {
public:
    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    void Update() override;

protected:
    virtual float Range() const = 0;
    /// Runs in each frame in which there is a target.
    virtual void FireToTarget() = 0;

    bool CanAct() const;
    engine::SceneObject* SearchNearestTarget(float range) const;

    engine::Ref<::VirtualBarrel> VirtualBarrel;

private:
    float DistanceTo(const engine::SceneObject* unit) const;
    bool HasObstacle(const engine::SceneObject* unit) const;

    double _lastCheckTime = 0;
};
