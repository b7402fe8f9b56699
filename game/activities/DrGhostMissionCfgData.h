#pragma once

#include "game/config/AiWave.h"
#include "game/config/ICfgData.h"

struct DrGhostMissionWave {
    int waveIndex = 1;
    int bossID = 0;    // the grade of the boss who comes with the wave; 0 for none
    int boxLevel = 0;  // the level of the chest for passing the wave
    AiWave wave;
    int npcAmount = 0;  // for how many enemies gold is paid
};

/// The waves of Doctor Ghost, from 1 without a gap: drGhostMission.json.
class DrGhostMissionCfgData : public ICfgData {
public:
    int MaxWave() const { return static_cast<int>(_dataList.size()); }
    /// None for a wave that the table lacks.
    const DrGhostMissionWave* GetWaveData(int waveID) const;
    /// How many enemies a player can have met who has passed so many waves. The next wave counts, since it
    /// has already begun.
    int GetMaxNpcAmount(int maxWave) const;

    void LoadConfig() override;

private:
    std::vector<DrGhostMissionWave> _dataList;
};
