/*
 * Computes what captured bases yield from rows of a config table. Nothing is counted while time
 * passes: the amount follows from the whole steps between two times. Collect moves the start time
 * on, and the caller has to keep it.
 */
#include "game/basemap/Map_ResourceProduceMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/RandomUtils.h"
#include "game/config/ConfigTable.h"
#include "game/store/CostHelper.h"

using namespace engine;

CostType Map_ResourcesProduceData::GetRandomResources() const {
    // Gold stands in when nothing could be drawn.
    const auto drawn = RandomUtils::RandomChoose(resource, resourceProb, 1, true);
    return drawn.empty() ? CostType::gold : drawn[0];
}

bool Map_ResourcesProduceData::MakesModules() const {
    return std::ranges::any_of(resource, [](CostType type) {
        return CostHelper::GetCostCategory(type) == CostCategory::PrototypeModules;
    });
}

int Map_ResourcesProduceData::Produced(double since, double now) const {
    // The product is formed in 64 bits and then capped, so a long absence cannot overflow the int.
    return static_cast<int>(std::min<int64_t>(Steps(since, now) * amount, std::numeric_limits<int>::max()));
}

int Map_ResourcesProduceData::Collect(double& since, double now) const {
    const int produced = Produced(since, now);
    // With interval 60, amount 5 and capacity 100, collecting 150 seconds after `since` gives 10
    // and moves `since` on by 120, which keeps the 30 seconds begun. After 1300 seconds 105
    // reaches the capacity: 100 are paid and `since` becomes `now`.
    since = produced < capacity ? since + static_cast<double>(Steps(since, now) * interval) : now;
    return std::min(produced, capacity);
}

int64_t Map_ResourcesProduceData::Steps(double since, double now) const {
    // A clock that is behind `since` gives no steps rather than negative ones.
    return std::max<int64_t>(0, static_cast<int64_t>((now - since) / interval));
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
        // Steps divides by the interval, so it must be positive.
        if (data.interval <= 0) row.Fail("itv", "there is no time for a step");
        _rows.push_back(std::move(data));
    });
}
