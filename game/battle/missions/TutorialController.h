#pragma once

#include "game/battle/flight/AerobaticType.h"
#include "game/common/MonoSingleton.h"

/// Leads a new player through his first battle, and lives in that one only. There is no such battle yet.
class TutorialController : public MonoSingleton<TutorialController> {
public:
    bool IsAerobaticOpen(AerobaticType type) const { return true; }

protected:
    void Construct() override {}
    void Release() override {}
};
