/*
 * Turns the four sections of the "partsEtc" table into maps: what modules cost, what they sell
 * for, how much each storage level holds and what an upgrade costs. LoadConfig empties the maps
 * first, so a reload keeps no old entries. The getters then only look up a key and fall back to no
 * price or no room.
 */
#include "game/equipment/PartsDataMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

/// Calls `read` with the section and the name of each of its columns.
template <class F>
void ForEachColumn(const ConfigTable& table, const char* name, F read) {
    // ConfigRow reads the columns of a JSON member, so the section is wrapped as one. An empty
    // section passes and adds nothing; a missing one fails below.
    const Json::Member member{name, table.Root()[name]};
    const ConfigRow section("partsEtc", member);
    const auto* columns = section.Value().As<Json::Object>();
    if (!columns) section.Fail("", "missing, or no JSON object");
    for (const auto& column : *columns) read(section, column.name);
}

}  // namespace

Cost PartsDataMgr::GetBuyPartPrice(CostType partType) const {
    return FindOr(_buyPrices, partType, Cost::None);
}
Cost PartsDataMgr::GetSellPartPrice(CostType partType) const {
    return FindOr(_sellPrices, partType, Cost::None);
}
Cost PartsDataMgr::GetUpgradeRepositoryPrice(int level) const {
    return FindOr(_upgradePrices, level, Cost::None);
}

int PartsDataMgr::GetRepositoryVolume(int level) const {
    // With levels 0 to 5, level 9 gives the volume of level 5, and -1 that of level 0. Without any
    // levels the answer is 0.
    return FindOr(_volumes, std::clamp(level, 0, MaxRepositoryLevel()), 0);
}

void PartsDataMgr::LoadConfig() {
    _buyPrices.clear();
    _sellPrices.clear();
    _volumes.clear();
    _upgradePrices.clear();
    const ConfigTable table("partsEtc");
    ForEachColumn(table, "buy", [this](const ConfigRow& section, const std::string& part) {
        // The table holds bare numbers, so the currency is set here: diamonds for buying, gold for
        // selling.
        _buyPrices[DataUtil::ParseCostType(part)] = {CostType::diamond, section.Read<int>(part)};
    });
    ForEachColumn(table, "sell", [this](const ConfigRow& section, const std::string& part) {
        _sellPrices[DataUtil::ParseCostType(part)] = {CostType::gold, section.Read<int>(part)};
    });
    ForEachColumn(table, "repVolume", [this](const ConfigRow& section, const std::string& level) {
        // The keys become numbers so that the map sorts them by value. As text, "10" would come
        // before "2", and MaxRepositoryLevel, which takes the last key, would be wrong.
        _volumes[NumberIn<int>(level)] = section.Read<int>(level);
    });
    ForEachColumn(table, "repPrice", [this](const ConfigRow& section, const std::string& level) {
        _upgradePrices[NumberIn<int>(level)] = DataUtil::ParseCost(section.Read<Text>(level), ':');
    });
}
