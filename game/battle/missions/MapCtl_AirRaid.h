#pragma once

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// Targets on the ground, and planes that defend them.
class MapCtl_AirRaid : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void OnAIDestroyByMission(UnitManager* unit) override;

private:
    engine::Routine CreateInitAi();
    engine::Routine CreateEtcAI();
    void CreateOneAiPlane(int idxInWave);
    void CreateAiPlaneDelay();

    const Map_AirRaidData* _levelData = nullptr;
    int _restAiPlaneAmt = 0;       // how many planes may still come
    engine::Vector3 _aiBasePoint;  // where the first target stands; planes come from there
};
