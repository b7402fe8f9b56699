#pragma once

#include "game/config/AiWave.h"
#include "game/config/ICfgData.h"

struct DrGhostMissionWave {
    int waveIndex = 1;
    int bossID = 0;    // the grade of the boss who comes with it; 0 for none
    int boxLevel = 0;  // of the chest for whoever has passed it
    AiWave wave;
    int npcAmount = 0;  // so many earn gold
};

/// The waves of Doctor Ghost, from 1 without a gap: drGhostMission.json.
class DrGhostMissionCfgData : public ICfgData {
public:
    int MaxWave() const { return static_cast<int>(_dataList.size()); }
    /// None for an unknown one.
    const DrGhostMissionWave* GetWaveData(int waveID) const;
    /// How many enemies one can have met who has passed so many waves: the next one is there already.
    int GetMaxNpcAmount(int maxWave) const;

    void LoadConfig() override;

private:
    std::vector<DrGhostMissionWave> _dataList;
};
