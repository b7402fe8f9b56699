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

private:
    void CreateBoss();

    const Map_BossData* _bossData = nullptr;
    engine::Text _bossName;
};
