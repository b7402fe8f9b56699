#pragma once

#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/missions/MapCtl_Boss.h"

/// A stage against an enemy officer that runs on this device alone: his squadron comes wave after wave, and
/// he with the last one. Where the stage is meant for two, a robot flies at the player's side.
class OfficerMissionCtl : public MapCtl_Boss {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void CreatePlayer() override;
    int BossGrade() const override { return IsLastWave() ? _levelData->bossID : 0; }
    void CreateBoss() override;
    void PassWave() override;

private:
    void CreatePartner();

    const OfficerMissionLevelData* _levelData = nullptr;
    Map_BasicLevelData _rules;
};

class GameCtl_ColSato_Backup : public OfficerMissionCtl {};
class GameCtl_LtGenVictor_Backup : public OfficerMissionCtl {};
