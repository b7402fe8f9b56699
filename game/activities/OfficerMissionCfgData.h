#pragma once

#include <map>

#include "game/config/AiWave.h"
#include "game/config/ICfgData.h"
#include "game/config/TerrainName.h"

/// A stage of an event in which an enemy officer is fought.
struct OfficerMissionLevelData {
    int level = 0;
    engine::Text limitPlaneCat = "";  // the PlaneCategory that the player must fly
    int collaborate = 0;              // two players fight together when it is not 0
    int bossID = 0;                   // the officer's grade
    int time = 0;                     // seconds
    int displayLev = 0;               // what the player reads
    std::vector<AiWave> waveList;     // the officer comes with the last one

    int MaxWave() const { return static_cast<int>(waveList.size()); }
};

/// The stages of such an event.
class OfficerMissionCfgData : public ICfgData {
public:
    int MaxLevel() const;
    /// None for an unknown stage.
    const OfficerMissionLevelData* GetLevelData(int level) const;
    /// One of the stage's terrains, the same for all who have the same seed. The sea for an unknown stage. Of
    /// three terrains it is always the last one; two, four or five take turns.
    TerrainName GetTerrain(int level, int randomSeed) const;

    void LoadConfig() override;

protected:
    virtual const char* GetCfgFileName() const = 0;

private:
    std::vector<OfficerMissionLevelData> _dataList;
    std::map<int, std::vector<int>> _terrainDic;
};

class ColSatoMissionCfgData : public OfficerMissionCfgData {
protected:
    const char* GetCfgFileName() const override { return "colSatoMission"; }
};

class LtGenVictorMissionCfgData : public OfficerMissionCfgData {
protected:
    const char* GetCfgFileName() const override { return "ltGenVictorMission"; }
};
