#pragma once

#include <map>

#include "game/config/AiWave.h"
#include "game/config/ICfgData.h"
#include "game/config/PlaneCategory.h"
#include "game/config/TerrainName.h"

/// A stage of an event in which an enemy officer is fought.
struct OfficerMissionLevelData {
    /// The pilot who stands in for a second player: the weakest there is, so that he takes no victory from
    /// the first.
    static constexpr int PartnerGrade = 4444;

    int level = 0;
    engine::Text limitPlaneCat = "";  // the PlaneCategory that the player must fly
    int collaborate = 0;              // whether two players fight together: any number but 0
    int bossID = 0;                   // the officer's grade
    int time = 0;                     // in seconds
    int displayLev = 0;               // the level that the player reads
    std::vector<AiWave> waveList;     // the officer comes with the last wave

    int MaxWave() const { return static_cast<int>(waveList.size()); }
    bool IsForTwo() const { return collaborate > 0; }
    PlaneCategory NeededPlanes() const;
};

/// The stages of an event against an enemy officer.
class OfficerMissionCfgData : public ICfgData {
public:
    int MaxLevel() const;
    /// None for a stage that the table lacks.
    const OfficerMissionLevelData* GetLevelData(int level) const;
    /// The terrain of a stage, the same for all who have the same seed. Of three terrains it is always the
    /// last one; two, four or five take turns. The sea for a stage that the table lacks.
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
