#pragma once

#include "game/common/MonoSingleton.h"

/// What the pages of the hangar tell each other.
class StatusManager : public MonoSingleton<StatusManager> {
public:
    /// The weapon pages may play the tween with which weapons change places.
    bool CanPlaySwitchWeaponTween = false;
    /// The chests of the daily tasks keep their looks until a reward has been received.
    bool DailyTaskDelayChangeState = false;

protected:
    void Construct() override {}
    void Release() override {}
};
