#pragma once

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// A swarm that is filled up again until enough of it are shot down.
class MapCtl_Blitz : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void OnAIDestroy() override;

    /// Adds an enemy. False when there are enough.
    virtual bool CreatAI(int idxInWave);

    const SwarmData* _swarm = nullptr;
    int _existAICnt = 0;

private:
    engine::Routine CreateAIFirstWave();
    void CreatAIAfterAIDestroy();
};

/// A Map_Blitz with a limited number of enemies.
class MapCtl_Defence : public MapCtl_Blitz {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    bool CreatAI(int idxInWave) override { return _existAICnt < Left() && MapCtl_Blitz::CreatAI(idxInWave); }
};
