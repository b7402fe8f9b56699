#pragma once

#include "game/operations/pages/ActivityPage.h"

/// The missile and the cannon that are cheaper this weekend, and the way to them.
class Activity_WeekendGratia : public ActivityPage {
public:
    UIBinding::Property<engine::Text> MissileIcon;
    UIBinding::Property<engine::Text> CannonIcon;

    void OnTapGo();

protected:
    void Refresh() override;

private:
    engine::Text missileCode = "";
};
