#pragma once

#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/missions/MapCtl_Boss.h"

/// A stage against Colonel Sato that runs on this device alone, with a robot at the player's side where the stage
/// is meant for two. The robot may win it without him.
class GameCtl_ColSato_Backup : public MapCtl_Boss {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    int BossGrade() const override { return IsLastWave() ? _levelData->bossID : 0; }
    void CreateBoss() override;
    void PassWave() override;
    void OnPlayerDestroy() override {}

private:
    void CreatePartner();

    const OfficerMissionLevelData* _levelData = nullptr;
    Map_BasicLevelData _rules;
};
