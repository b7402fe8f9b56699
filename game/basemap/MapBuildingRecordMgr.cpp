/*
 * Keeps the state of the world map and answers questions about it. LoadRecord rebuilds the sites
 * from a JSON record, then puts the activities at their fixed positions. A boss's base gets a
 * product drawn when it is won, and a new one at each collection. Extra boxes wait by position
 * until a chest can be opened for them.
 */
#include "game/basemap/MapBuildingRecordMgr.h"

#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/DataUtil.h"
#include "game/common/Debugger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/config/MissionFacts.h"
#include "game/player/RecordNews.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

double Now() { return TimeManager::InstAC()->ServerTime(); }

// A base counts by what it makes now or by what its level can make, so one that makes gold at
// present may count too.
bool MakesModules(const MapBuilding_Boss& base) {
    if (CostHelper::GetCostCategory(base.resourceType) == CostCategory::PrototypeModules) return true;
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(base.matchLevel);
    return production && production->MakesModules();
}

CostType DrawProduct(int level) {
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(level);
    return production ? production->GetRandomResources() : CostType::gold;
}

}  // namespace

void MapBuildingRecordMgr::RequestRefresh() {
    // LoadRecord sets refreshTime as well, so the interval counts from the last request or load,
    // whichever came later. With an interval of 60 seconds, a call after exactly 60 still does
    // nothing.
    if (Now() - _map.refreshTime <= GameEtcCfgMgr::Inst()->RefreshMapInterval) return;
    _map.refreshTime = Now();
    Client::RequestWithoutMask("RefreshMap");
}

void MapBuildingRecordMgr::LoadRecord(const Text& json) {
    const Json status = DataUtil::ParseRecord(json);
    if (status.Is<Json::Object>()) _map = {};  // of a damaged one, only the bases go
    _map.sites.clear();
    _map.refreshTime = Now();
    _map = ReadRecord(status, std::move(_map));
    std::erase_if(_map.boxes, [](const auto& box) { return box.second.boxId < 1; });
    // Has to run before AddActivities: CheckBases casts each site to MapBuilding_Common by
    // reference, and the plain MapBuilding of an activity would make that throw std::bad_cast.
    CheckBases();
    AddActivities();
    RecordNews::Tell(MessengerName::MSG_LoadMapRecord);
}

/// Names bases whose mission can't be read. A boss's base whose past is unknown is as good as new.
void MapBuildingRecordMgr::CheckBases() {
    for (const auto& [posId, site] : _map.sites) {
        const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
        if (!MissionFacts::Find(base.GameMode)) Debugger::LogError("地图数据存档解析出错: " + posId);
        auto* boss = dynamic_cast<MapBuilding_Boss*>(site.building.Get());
        // With a time of 0, Collect would give nothing however long the base had stood.
        if (boss && boss->lastCollectTime == 0) boss->lastCollectTime = Now();
    }
}

void MapBuildingRecordMgr::AddActivities() {
    constexpr std::pair<const char*, MapBuildingType> Activities[] = {
        {DrGhostPos, MapBuildingType::DrGhost},
        {ColSatoPos, MapBuildingType::ColSato},
        {LtGenVictorPos, MapBuildingType::LtGenVictor},
        {CommonPayActivityPos, MapBuildingType::CommonPayActivity},
        {LimitedTimeActivityPos, MapBuildingType::LimitedTimeActivity},
    };
    for (const auto& [posId, type] : Activities) {
        const auto building = Make<MapBuilding>();
        building->posId = posId;
        building->buildingType = type;
        // Replaces whatever building the record put at that position.
        _map.sites[posId].building = building;
    }
}

std::vector<Ref<MapBuilding>> MapBuildingRecordMgr::BuildingList() const {
    std::vector<Ref<MapBuilding>> buildings;
    for (const auto& [posId, site] : _map.sites) buildings.push_back(site.building);
    return buildings;
}

// Prefers a Map_Defence base, wherever it comes in the order; otherwise it takes the first normal
// one, or null if there is none.
MapBuilding* MapBuildingRecordMgr::GetTutorialGuideBuilding() const {
    MapBuilding* first = nullptr;
    for (const auto& [posId, site] : _map.sites) {
        if (site.building->buildingType != MapBuildingType::Normal) continue;
        const auto& enemy = static_cast<MapBuilding_Common&>(*site.building);
        if (enemy.GameMode == GameMode::Map_Defence) return site.building;
        if (!first) first = site.building;
    }
    return first;
}

Cost MapBuildingRecordMgr::Collect(const Text& posId) {
    MapBuilding_Boss* base = _map.Change(posId);
    // The newly drawn product is for the time from now on; the returned cost is still in the old
    // one.
    return base ? base->Collect(DrawProduct(base->matchLevel), Now()) : Cost();
}

CostType MapBuildingRecordMgr::WinBoss(const Text& posId, int level) {
    MapBuilding_Boss* boss = _map.Change(posId);
    if (!boss) return CostType::none;
    boss->Capture(DrawProduct(level), Now());
    return boss->resourceType;
}

void MapBuildingRecordMgr::Temporary_GenerateBossBox(const Text& posId, int boxId, int boxLeagueLevel) {
    _map.boxes[posId] = {boxId, boxLeagueLevel};
}

bool MapBuildingRecordMgr::HasBase(const std::function<bool(const MapBuilding_Boss&)>& isMeant) const {
    return std::ranges::any_of(_map.sites, [&](const auto& site) {
        // The cast by pointer gives null for sites that are no boss's base, such as activities,
        // and so passes over them.
        const auto* base = dynamic_cast<const MapBuilding_Boss*>(site.second.building.Get());
        return base && base->IsCaptured() && isMeant(*base);
    });
}

bool MapBuildingRecordMgr::IsKilledBoss(int level) const {
    // A boss beaten through WinBoss is found by his captured base, as WinBoss adds nothing to
    // killedBosses.
    return std::ranges::count(_map.killedBosses, level) > 0 ||
           HasBase([=](const MapBuilding_Boss& base) { return base.matchLevel == level; });
}

bool MapBuildingRecordMgr::IsCapturedPMResourceBase() const { return HasBase(&MakesModules); }

int MapBuildingRecordMgr::GetNotAttackedBuildingNum() const {
    return static_cast<int>(std::ranges::count_if(_map.sites, [this](const auto& site) {
        return site.second.building->IsEnemy() && !IsAttackedBuilding(site.first);
    }));
}

bool MapBuildingRecordMgr::IsReceivingExtraBox() const { return ChestWorkflows::IsInOpenChestPageProcess(); }

void MapBuildingRecordMgr::TryReceiveExtraBox() {
    const auto box = std::ranges::find_if(_map.boxes, [](const auto& each) { return each.second.boxId > 0; });
    if (box != _map.boxes.end()) ReceiveExtraBox(box->first);
}

void MapBuildingRecordMgr::ReceiveExtraBox(const Text& posId) {
    const auto box = _map.boxes.find(posId);
    // Checked before the id is taken, so that a box isn't used up while another chest is being
    // opened.
    if (IsReceivingExtraBox() || box == _map.boxes.end()) return;
    // Zero marks the box as taken: the entry stays, but TryReceiveExtraBox and a second call pass
    // over it.
    const int boxId = std::exchange(box->second.boxId, 0);
    // Both lambdas hold copies. The posId may refer to a key in _map.boxes, which LoadRecord can
    // replace before the request is sent.
    if (boxId > 0)
        ChestWorkflows::Workflow_OpenChestReward(
            [=] { return boxId; }, [=] { Client::RequestWithoutMask("ReceiveMapExtraBox", {posId}); });
}
