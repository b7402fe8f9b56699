#pragma once

#include "game/battle/units/UnitManager.h"

class MissileProperty;
class MissileTarget;

/// Locks the player's missiles on to the target that his plane has chosen. That takes a while, in which he
/// has to keep it in view.
class TargetLockerManager : public engine::Component {
public:
    engine::Ref<::UnitManager> UnitManager;

    void OnFilled() override { UnitManager = Object()->Get<::UnitManager>(); }
    void OnDisabled() override { UnLock(); }

    /// Takes over the values of the missiles that the plane carries now.
    void SetPara(MissileProperty* airMissileProperty);
    /// Goes on locking on to this target for a frame; none ends it.
    void SearchTargets(const ::UnitManager* globalTarget);
    /// The unit that is locked on to, or none.
    ::UnitManager* GetTarget() const;

private:
    bool Canlock(const ::UnitManager& unit) const;
    void UnLock();

    engine::Ref<MissileProperty> _missile;
    engine::Ref<MissileTarget> _target;  // the one that is being locked on to, or already is
};
