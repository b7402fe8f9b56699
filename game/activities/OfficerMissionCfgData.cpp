/*
 * Reads the stages of an officer event and their terrains from the table that the derived class
 * names, then answers lookups by stage number. Stages and terrains are kept apart, so a stage can
 * exist without a terrain row, and GetTerrain then falls back to a default.
 */
#include "game/activities/OfficerMissionCfgData.h"

#include <algorithm>

#include "engine/data/Texts.h"
#include "game/common/RandomGen.h"

using namespace engine;

namespace {

OfficerMissionLevelData ReadLevel(const ConfigRow& row) {
    OfficerMissionLevelData data;
    data.level = row.Number();
    data.limitPlaneCat = row.Read<Text>("pc", "");
    data.collaborate = row.Read<int>("co", 0);
    data.bossID = row.Read<int>("bsID", 0);
    data.time = row.Read<int>("time", 0);
    data.displayLev = row.Read<int>("lv", 0);
    data.waveList = AiWave::ReadList(row, "wave");
    return data;
}

/// Reads the numbers of terrains, such as "0&2&5".
std::vector<int> ReadTerrains(const ConfigRow& row) {
    std::vector<int> terrains;
    const Text text = Replace(row.Value().ToText(), "&", ",");
    // An empty list is refused because GetTerrain divides by the number of terrains.
    if (!FromText(TypeOf<std::vector<int>>(), &terrains, text) || terrains.empty())
        row.Fail("", "no numbers of terrains");
    return terrains;
}

}  // namespace

PlaneCategory OfficerMissionLevelData::NeededPlanes() const {
    // C is the answer when the text leaves the category unset.
    PlaneCategory category = PlaneCategory::C;
    FromText(TypeOf<PlaneCategory>(), &category, limitPlaneCat);
    return category;
}

// Compares all rows, so their order in the table doesn't matter; an empty table gives 0.
int OfficerMissionCfgData::MaxLevel() const {
    int highest = 0;
    for (const OfficerMissionLevelData& data : _dataList) highest = std::max(highest, data.level);
    return highest;
}

const OfficerMissionLevelData* OfficerMissionCfgData::GetLevelData(int level) const {
    const auto data = std::ranges::find(_dataList, level, &OfficerMissionLevelData::level);
    return data != _dataList.end() ? &*data : nullptr;
}

TerrainName OfficerMissionCfgData::GetTerrain(int level, int randomSeed) const {
    const auto terrains = _terrainDic.find(level);
    if (terrains == _terrainDic.end()) return TerrainName::HY;
    // A new generator for each call makes the result depend on the seed alone, not on earlier
    // calls. The sign is dropped before the cast, which would turn a negative number into a huge
    // one.
    const auto drawn = static_cast<size_t>(std::abs(RandomGen(randomSeed).GetNext()));
    // A draw of 7 among 4 terrains takes index 3, the last one.
    return TerrainNameHelper::GetTerrain(terrains->second[drawn % terrains->second.size()]);
}

void OfficerMissionCfgData::LoadConfig() {
    const ConfigTable table(GetCfgFileName());
    // Emptied first, or loading again would add each stage a second time.
    _dataList.clear();
    _terrainDic.clear();
    table.ForEachRow("levels", [this](const ConfigRow& row) { _dataList.push_back(ReadLevel(row)); });
    table.ForEachRow("terrain",
                     [this](const ConfigRow& row) { _terrainDic[row.Number()] = ReadTerrains(row); });
}
