/*
 * Looks up what a plane's level costs and brings, by category and level, in a single asset.
 * Methods that take a plane's code turn it into the category first and then read the same tables.
 * Gaps in the tables have fallbacks: Unpayable for the blueprints and gold of a step, 1 for the
 * highest level and 0 for the rest. LoadConfig has to run before the getters, since they read the
 * asset without a test for null.
 */
#include "game/hangar/PlaneUpgradeDataMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataAsset.h"
#include "game/config/PlaneEtcInfoMgr.h"

using namespace engine;

namespace {

template <class T>
T AtLevel(const std::vector<T>& levels, int level, T otherwise) {
    // Levels count from 1, the list from 0: with {10, 15, 20} level 3 gives 20, while levels 0 and
    // 4 give the fallback.
    return level >= 1 && level <= std::ssize(levels) ? levels[level - 1] : otherwise;
}

int AtLevel(const PlaneUpgradeData::Levels& levels, PlaneCategory category, int level, int otherwise) {
    const auto found = levels.find(category);
    return found != levels.end() ? AtLevel(found->second, level, otherwise) : otherwise;
}

PlaneCategory CategoryOf(const Text& planeCode) {
    return PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
}

}  // namespace

void PlaneUpgradeDataMgr::LoadConfig() {
    _planeUpgradeData = FindDataAsset<PlaneUpgradeData>("PlaneUpgradeData");
}

int PlaneUpgradeDataMgr::GetPlaneMaxLevel(const Text& planeCode) const {
    return GetPlaneMaxLevel(CategoryOf(planeCode));
}
int PlaneUpgradeDataMgr::GetPlaneMaxLevel(PlaneCategory category) const {
    // The fallback of 1 keeps the range in PlaneLevelRecordMgr::GetPlaneLevel valid, as it then
    // runs from 1 to 1.
    return FindOr(_planeUpgradeData->MaxLevelData, category, 1);
}

int PlaneUpgradeDataMgr::GetUpgradeBlueprint(const Text& planeCode, int level) const {
    return GetUpgradeBlueprint(CategoryOf(planeCode), level);
}
int PlaneUpgradeDataMgr::GetUpgradeBlueprint(PlaneCategory category, int level) const {
    return AtLevel(_planeUpgradeData->BlueprintData, category, level, Cost::Unpayable);
}

int PlaneUpgradeDataMgr::GetUpragdeGold(const Text& planeCode, int level) const {
    const PlaneEtcInfo* info = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    return info ? GetUpragdeGold(*info, level) : Cost::Unpayable;
}
int PlaneUpgradeDataMgr::GetUpragdeGold(const PlaneEtcInfo& info, int level) const {
    const int gold = AtLevel(_planeUpgradeData->GoldData, info.Category, level, Cost::Unpayable);
    // Unpayable is a mark and not an amount, so it is passed on before the scaling could change
    // it.
    if (gold == Cost::Unpayable) return gold;
    return Cost{CostType::gold, gold}.Scaled(info.EquipPriceScale).costValue;
}

int PlaneUpgradeDataMgr::GetUpragdeExp(const Text& planeCode, int level) const {
    return AtLevel(_planeUpgradeData->ExpData, CategoryOf(planeCode), level, 0);
}

int PlaneUpgradeDataMgr::GetMaxBlueprint(PlaneCategory category, int level) const {
    return AtLevel(_planeUpgradeData->MaxBlueprintData, category, level, 0);
}

PlaneAttrTypeFloatDictionary PlaneUpgradeDataMgr::GetAddAttrDic(PlaneCategory category, int level) const {
    PlaneAttrTypeFloatDictionary additions;
    // The entry of a level is taken as the total up to that level; nothing is summed here. With
    // {0, 5, 12} level 3 adds 12, not 17.
    if (const auto found = _planeUpgradeData->AttrData.find(category);
        found != _planeUpgradeData->AttrData.end())
        for (const auto& [type, levels] : found->second) additions[type] = AtLevel(levels, level, 0.0f);
    return additions;
}

// Gives the value that GetAddAttrDic has for this type, without building the dictionary.
float PlaneUpgradeDataMgr::GetTotalAddAttr(PlaneCategory category, PlaneAttrType type, int level) const {
    const auto additions = _planeUpgradeData->AttrData.find(category);
    if (additions == _planeUpgradeData->AttrData.end()) return 0;
    const auto levels = additions->second.find(type);
    return levels != additions->second.end() ? AtLevel(levels->second, level, 0.0f) : 0;
}

int PlaneUpgradeDataMgr::GetExchageGold(PlaneCategory category) const {
    return FindOr(_planeUpgradeData->ExchangeGoldData, category, 0);
}
int PlaneUpgradeDataMgr::GetDonationGold(PlaneCategory category) const {
    return FindOr(_planeUpgradeData->DonationGoldData, category, 0);
}
int PlaneUpgradeDataMgr::GetDonationEqualNum(PlaneCategory category) const {
    return FindOr(_planeUpgradeData->DonationEqualNumData, category, 0);
}
