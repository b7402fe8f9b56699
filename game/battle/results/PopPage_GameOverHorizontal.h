#pragma once

#include "game/battle/results/PopPage_GameOverPage.h"

/// Lists what the battle itself has earned: a chest, medals, gold and experience.
class PopPage_GameOverHorizontal : public PopPage_GameOverPage {
protected:
    void ShowBattle() override;

private:
    void AddChest(int chestId);
    void AddGold(int gold, const char* what, RewardWorth worth);
};
