#pragma once

#include "engine/scene/Routine.h"
#include "game/battle/results/BoundItem.h"
#include "game/ui/pages/AbstractPage.h"

/// How a battle has ended and what it has brought: the rewards come one after another. The button leads back
/// to the hangar.
class PopPage_GameOverPage : public AbstractPage {
public:
    UIBinding::BoolProperty ResultVisible;  // false while the battle goes on
    UIBinding::BoolProperty VictoryVisible;
    UIBinding::Property<engine::Text> Result;
    UIBinding::ColorProperty ResultColor;
    UIBinding::Property<engine::Text> SubTitle;  // the kind of battle, or the boss
    UIBinding::Property<engine::Text> Score;     // "3:1", where there is one
    UIBinding::Collection<BoundItem> Bounds;
    UIBinding::Property<engine::Text> BoundsTip;  // in place of rewards

    /// All is shown that was to come.
    bool IsAnimationFinished = false;

    virtual void OnTapMenu();
};
