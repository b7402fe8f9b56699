#pragma once

#include "game/battle/results/PopPage_GameOverPage.h"

/// The result of battles that fill an event's chest: it lists by how much the chest has grown.
class PopPage_GameOverVertical : public PopPage_GameOverPage {
protected:
    void ShowBattle() override;
};
