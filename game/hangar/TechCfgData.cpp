/*
 * Reads the tables of technologies and answers what a level costs, what experience it gives and
 * whether a position is open. Prices and experience are kept by the plane's nature and then by a
 * key of position and level. The highest levels and the tree of positions do not depend on the
 * plane.
 */
#include "game/hangar/TechCfgData.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/ConfigTable.h"
#include "game/config/PlaneEtcInfoMgr.h"

using namespace engine;

namespace {

// Has to match the keys in the tables: position 3 at level 2 is "3_2".
Text LevelKey(int techPos, int level) { return Format("{0}_{1}", techPos, level); }

/// Calls `read` with the nature and each level, with its content in the table.
template <class F>
void ForEachLevel(std::string_view table, F read) {
    ConfigTable(table).ForEachRow([&](const ConfigRow& nature) {
        for (const auto& [level, value] : nature.Value().Members())
            read(nature.NameAs<PlaneNature>(), level, value.ToText());
    });
}

template <class Levels>
auto Find(const Levels& levels, const Text& planeCode, int techPos, int level) {
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode);
    // An unknown nature or key gives an empty value: 0 for experience, a list without costs for a
    // price.
    return FindOr(FindOr(levels, nature, {}), LevelKey(techPos, level), {});
}

}  // namespace

void TechCfgData::LoadConfig() {
    // Filled apart from this object, so an exception on the way leaves the old tables whole, and a
    // reload keeps no old rows.
    TechCfgData read;
    ConfigTable("techMaxLev").ForEachRow([&read](const ConfigRow& row) {
        read._maxLevels[row.Number()] = NumberIn<int>(row.Value().ToText());
    });
    ConfigTable("techPath").ForEachRow([&read](const ConfigRow& row) {
        read._techPosTree[row.Number()] = DataUtil::ParseIntList(row.Value().ToText(), ',');
    });
    ForEachLevel("techExp", [&read](PlaneNature nature, const Text& level, const Text& exp) {
        read._exp[nature][level] = NumberIn<int>(exp);
    });
    ForEachLevel("techPrice", [&read](PlaneNature nature, const Text& level, const Text& price) {
        read._prices[nature][level] = DataUtil::ParseCostList(price, ',', ':');
    });
    *this = std::move(read);
}

int TechCfgData::GetTechMaxLev(int techPos) const { return FindOr(_maxLevels, techPos, 0); }

std::vector<int> TechCfgData::GetPrePos(int techPos) const {
    const auto found = _techPosTree.find(techPos);
    if (found != _techPosTree.end()) return found->second;
    Log::Error(Format("{0} invalid", techPos));
    // An unknown position names itself, which IsOpen takes as open.
    return {techPos};
}

bool TechCfgData::IsOpen(const IntIntDictionary& levels, int techPos) const {
    // One finished predecessor is enough. If 5 follows 2 and 3, and 3 has reached its highest
    // level, 5 is open even with 2 at level 0. A position that lists itself needs no other.
    return FindOr(levels, techPos, 0) > 0 || std::ranges::any_of(GetPrePos(techPos), [&](int previous) {
               return previous == techPos || FindOr(levels, previous, 0) >= GetTechMaxLev(previous);
           });
}

TechPrice TechCfgData::GetTechPrice(const Text& planeCode, int techPos, int level) const {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    TechPrice price = Find(_prices, planeCode, techPos, level);
    if (!plane || price.empty()) {
        Log::Error("Data error");
        // An empty price would ask for nothing, so missing data become a price that nobody can
        // pay.
        return {Cost{CostType::gold, Cost::Unpayable}};
    }
    for (Cost& cost : price) cost = cost.Scaled(plane->TechPriceScale);
    return price;
}

int TechCfgData::GetTechExp(const Text& planeCode, int techPos, int level) const {
    return Find(_exp, planeCode, techPos, level);
}
