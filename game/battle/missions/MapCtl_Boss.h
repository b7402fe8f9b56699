#pragma once

#include "game/battle/missions/MapCtl_Survival.h"
#include "game/battle/missions/MapLevelTables.h"

/// Waves come, and with the last one a boss.
class MapCtl_Boss : public MapCtl_Survival {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void AnnounceWave() override;
    void CreateAI() override;

    /// The grade of the boss who comes with this wave; 0 for none.
    virtual int BossGrade() const { return IsLastWave() ? _bossData->bossID : 0; }
    virtual void CreateBoss();

    engine::Text _bossName;

private:
    const Map_BossData* _bossData = nullptr;
};
