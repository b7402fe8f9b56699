#pragma once

#include "game/battle/missions/BaseMissionController.h"

/// Serves every kind of battle on this device until that has its own controller: the player with three lives
/// against three computer pilots of the mission's level.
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
