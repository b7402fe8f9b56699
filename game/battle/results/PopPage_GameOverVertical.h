#pragma once

#include "game/battle/results/PopPage_GameOverPage.h"

/// Lists what the chest of an event has grown by.
class PopPage_GameOverVertical : public PopPage_GameOverPage {
public:
    UIBinding::BoolProperty HasBounds;
    UIBinding::IntProperty TeamChestContributeScore;

protected:
    void ShowBattle() override;
};
