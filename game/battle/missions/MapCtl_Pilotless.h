#pragma once

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// Planes and drones. Only those with a mark count.
class MapCtl_Pilotless : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void OnAIDestroyByMission(UnitManager* unit) override;

private:
    /// One of the two kinds of enemies.
    struct Targets {
        SpecificType type = SpecificType::Planes;
        int grade = 0;
        int marksAtFirst = 0;
        int marksAtOnce = 0;
        int alive = 0;  // of those with a mark
    };

    engine::Routine CreateFirstWave();
    void CreateOne(Targets& targets, bool isMarked);
    void Replace(Targets& targets);
    void ReplacePlane() { Replace(_planes); }
    void ReplaceDrone() { Replace(_drones); }

    const Map_PilotlessData* _levelData = nullptr;
    Targets _planes;
    Targets _drones;
};
