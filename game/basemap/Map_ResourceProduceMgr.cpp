#include "game/basemap/Map_ResourceProduceMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/RandomUtils.h"
#include "game/config/ConfigTable.h"

using namespace engine;

CostType Map_ResourcesProduceData::GetRandomResources() const {
    const auto drawn = RandomUtils::RandomChoose(resource, resourceProb, 1, true);
    return drawn.empty() ? CostType::gold : drawn[0];
}

const Map_ResourcesProduceData* Map_ResourceProduceMgr::GetResourcesProduceData(int id) const {
    const auto row = std::ranges::find(_rows, id, &Map_ResourcesProduceData::id);
    return row == _rows.end() ? nullptr : &*row;
}

void Map_ResourceProduceMgr::LoadConfig() {
    _rows.clear();
    ConfigTable("map_resourceProduce").ForEachRow([this](const ConfigRow& row) {
        Map_ResourcesProduceData data;
        data.id = row.Number();
        data.interval = row.Read<int>("itv", std::numeric_limits<int>::max());
        data.amount = row.Read<int>("amt", 0);
        data.capacity = row.Read<int>("cap", 0);
        data.resource = DataUtil::ParseCostTypeList(row.Read<Text>("resCat"), ',');
        data.resourceProb = row.Read<std::vector<float>>("resProb");
        if (data.interval <= 0) row.Fail("itv", "there is no time for a step");
        _rows.push_back(std::move(data));
    });
}
