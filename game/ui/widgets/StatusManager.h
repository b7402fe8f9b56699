#pragma once

#include "game/common/MonoSingleton.h"

/// Flags by which pages of the hangar tell each other something.
class StatusManager : public MonoSingleton<StatusManager> {
public:
    /// Whether the weapon pages may play the tween with which weapons change places.
    bool CanPlaySwitchWeaponTween = false;
    /// Whether the chests of the daily tasks keep their looks until a reward has been received.
    bool DailyTaskDelayChangeState = false;

    static bool AreDailyTasksHeld() { return Exist() && Inst()->DailyTaskDelayChangeState; }
    static void HoldDailyTasks(bool isHeld) {
        if (Exist()) Inst()->DailyTaskDelayChangeState = isHeld;
    }

protected:
    void Construct() override {}
};
