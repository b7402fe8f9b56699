#pragma once

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// The player flies a plane that is not his, against enemies who come all at once.
class MapCtl_Spy : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void CreatePlayer() override;
    void OnAIDestroy() override { Count(); }
    bool IsAccomplished() const override;

private:
    void FirstWave();

    const Map_SpyData* _spyData = nullptr;
};
