#pragma once

#include "game/battle/missions/BaseMissionController.h"

/// Stands in for the player's first battle: three lives against three computer pilots.
class PracticeMission : public BaseMissionController {
public:
    void Start() override { MissionStart(); }
    void MissionStart() override;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CreatePlayer();
    void CreateEnemy(int place);
    void OnPlayerDestroy();
    void OnSurrender() { Finish(GameResult::Lose); }
    void OnEnemyDestroy(UnitManager* enemy);
    void Finish(GameResult result);

    int _lives = 3;
    int _enemies = 3;
};
