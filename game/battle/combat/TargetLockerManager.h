#pragma once

#include "game/battle/combat/MissileTarget.h"

class PlayerPlaneAction;
class MissileProperty;

/// Locks the player's missiles on to targets. It locks on to none yet.
class TargetLockerManager : public engine::Component {
public:
    /// The plane carries other missiles now.
    void SetPara(PlayerPlaneAction* playerPlaneAction, MissileProperty* airMissileProperty) {}
    /// Those that are locked.
    const std::vector<engine::Ref<MissileTarget>>& GetTargets() const { return _lockedTargets; }

private:
    std::vector<engine::Ref<MissileTarget>> _lockedTargets;
};
