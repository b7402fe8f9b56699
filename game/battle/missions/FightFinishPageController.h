#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// What the player sees between the end of a battle and the hangar. There is no page yet for what he has earned.
class FightFinishPageController : public MonoSingletonAC<FightFinishPageController> {
public:
    void GameOver() { StartRoutine(ShowOverPage()); }

protected:
    void Construct() override {}
    void Release() override {}

private:
    engine::Routine ShowOverPage();
};
