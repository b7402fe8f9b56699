/*
 * Loads the waves of the mission in order and finds them by number. Wave numbers start at 1, list
 * positions at 0.
 */
#include "game/activities/DrGhostMissionCfgData.h"

using namespace engine;

namespace {

DrGhostMissionWave ReadWave(const ConfigRow& row) {
    DrGhostMissionWave data;
    data.waveIndex = row.Number();
    data.bossID = row.Read<int>("bsID", 0);
    data.boxLevel = row.Read<int>("box", 0);
    data.npcAmount = row.Read<int>("amt", 0);
    const auto wave = AiWave::Parse(row.Read<Text>("wave"));
    // Fail must not return, since the wave is dereferenced next.
    if (!wave) row.Fail("wave", "no wave");
    data.wave = *wave;
    return data;
}

}  // namespace

const DrGhostMissionWave* DrGhostMissionCfgData::GetWaveData(int waveID) const {
    return waveID >= 1 && waveID <= MaxWave() ? &_dataList[waveID - 1] : nullptr;
}

// Counts one wave beyond maxWave: for 3 it adds up waves 1 to 4.
int DrGhostMissionCfgData::GetMaxNpcAmount(int maxWave) const {
    int amount = 0;
    for (const DrGhostMissionWave& wave : _dataList)
        if (wave.waveIndex <= maxWave + 1) amount += wave.npcAmount;
    return amount;
}

void DrGhostMissionCfgData::LoadConfig() {
    _dataList.clear();
    ConfigTable("drGhostMission").ForEachRow("waves", [this](const ConfigRow& row) {
        _dataList.push_back(ReadWave(row));
        // GetWaveData finds waves by position, so a gap or a swapped row would make it return the
        // wrong one.
        if (_dataList.back().waveIndex != MaxWave()) row.Fail("", "its number is not the next one");
    });
}
