#pragma once

#include <deque>

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// A hunt for balloon bombs among planes.
class MapCtl_Sweep : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void OnAIDestroyByMission(UnitManager* unit) override;

private:
    engine::Routine FirstWave();
    void CreateAiPlane();
    void CreateBalloon();
    void CreateAfterAIDestroy();

    const Map_SweepData* _sweepData = nullptr;
    std::deque<SpecificType> _destroyAiTypeQueue;  // the kinds of destroyed units that will be replaced
};
