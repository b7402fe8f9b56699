#pragma once

#include "game/activities/DrGhostMissionCfgData.h"
#include "game/battle/missions/MapCtl_Boss.h"

/// Doctor Ghost's planes: wave after wave, harder each time, against one plane and without a limit of time.
/// Now and then he comes himself.
class GameCtl_DrGhost : public MapCtl_Boss {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void ShowWave(int wave) const override;
    void CreateAI() override;
    int BossGrade() const override { return Wave().bossID; }
    void CreateBoss() override;
    void PassWave() override;

private:
    const DrGhostMissionWave& Wave() const;

    Map_BasicLevelData _rules;
    std::vector<AiWave> _waves;
};
