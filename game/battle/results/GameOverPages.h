#pragma once

#include "game/battle/results/PopPage_GameOverHorizontal.h"
#include "game/battle/results/PopPage_GameOverVertical.h"

// The pages with the result of each kind of battle.

/// The result of missions on the world map and of waves.
class PopPage_GameOverMap : public PopPage_GameOverHorizontal {
protected:
    void ShowBattle() override;
};

/// The result of a battle whose rewards wait on the map.
class PopPage_GameOverColSato : public PopPage_GameOverPage {
protected:
    void ShowBattle() override;

private:
    static engine::Text VictoryTip();
};

class PopPage_GameOverLtGenVictor : public PopPage_GameOverVertical {};

/// The result of challenges against another player.
class PopPage_GameOverLimitActivity : public PopPage_GameOverVertical {
protected:
    void ShowBattle() override;
};

/// The result of the cups, two against two.
class PopPage_GameOverLevelChallenge : public PopPage_GameOverVertical {
protected:
    void ShowBattle() override;
};
