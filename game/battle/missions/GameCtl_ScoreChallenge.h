#pragma once

#include "game/battle/missions/BaseOnlineMissileController.h"

/// The challenge in which two sides collect points.
class GameCtl_ScoreChallenge : public BaseOnlineMissileController {
public:
    const char* ScoreIcon() const override { return "Icon_Integral"; }
};
