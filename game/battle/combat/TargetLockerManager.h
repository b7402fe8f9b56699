#pragma once

#include "game/battle/units/UnitManager.h"

/// Locks the player's missiles on to the target that his plane has chosen. That takes a while, in which he
/// has to keep it in view.
class TargetLockerManager : public engine::Component {
public:
    engine::Ref<::UnitManager> UnitManager;

    void OnFilled() override { UnitManager = Object()->Get<::UnitManager>(); }
    void OnDisabled() override { UnLock(); }

    /// The plane carries other missiles now.
    void SetPara(MissileProperty* airMissileProperty);
    /// Goes on with this target for a frame; none ends it.
    void SearchTargets(const ::UnitManager* globalTarget);
    /// The one that is locked, or none.
    ::UnitManager* GetTarget() const;

private:
    bool Canlock(const ::UnitManager& unit) const;
    void UnLock();

    engine::Ref<MissileProperty> _missile;
    engine::Ref<MissileTarget> _target;  // the one that is being locked, or is
};
