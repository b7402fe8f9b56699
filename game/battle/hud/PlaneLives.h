#pragma once

#include "game/battle/hud/TweenPlaneDestroyIcon.h"
#include "game/battle/units/UnitManager.h"

/// The planes that the player has left, in battles where he has several.
class PlaneLives : public engine::Component {
public:
    std::vector<engine::Ref<TweenPlaneDestroyIcon>> TweenPlaneDestroyIcons;

    void OnCreated() override;

private:
    static bool IsMultiLife();
    void PlayerInit(UnitManager* player);
};
