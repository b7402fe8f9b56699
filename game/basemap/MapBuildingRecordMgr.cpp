#include "game/basemap/MapBuildingRecordMgr.h"

#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/MissionCode.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/DataUtil.h"
#include "game/common/Debugger.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueUtils.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

double Now() { return TimeManager::InstAC()->ServerTime(); }

const MapBuilding_Boss* AsCaptured(const MapBuilding* building) {
    const auto* boss = dynamic_cast<const MapBuilding_Boss*>(building);
    return boss && boss->IsCaptured() ? boss : nullptr;
}

bool MakesModules(const MapBuilding_Boss& base) {
    if (CostHelper::GetCostCategory(base.resourceType) == CostCategory::PrototypeModules) return true;
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(base.matchLevel);
    return production && production->MakesModules();
}

void ReadMission(const Json& data, MapBuilding_Common& base) {
    const auto mission = MissionCode::Parse(data["code"].ToText());
    base.GameMode = mission.mode;
    base.matchLevel = mission.level;
}

void ReadBoss(const Json& data, MapBuilding_Boss& boss) {
    boss.state = DataUtil::TryGetInt(data, "state", MapBuilding_Boss::BOSS_STATE_ACTIVE);
    boss.lastCollectTime = DataUtil::TryGetDouble(data, "t2", Now());
    boss.resourceType = DataUtil::TryGetCostType(data, "res", CostType::none);
}

/// Reads a part of the base. When that fails, the rest of the base stays as it is.
template <class Base>
void Read(void (*read)(const Json&, Base&), const Json& data, Base& base) {
    if (!Contain([&] { read(data, base); })) Debugger::LogError("地图数据存档解析出错: " + base.posId);
}

Ref<MapBuilding> ReadBuilding(const Text& posId, const Json& data) {
    const auto type = static_cast<MapBuildingType>(DataUtil::TryGetInt(data, "bt", 0));
    const bool isBoss = type == MapBuildingType::Boss;
    if (!isBoss && type != MapBuildingType::Normal) return nullptr;
    const Ref<MapBuilding_Common> base = isBoss ? Make<MapBuilding_Boss>() : Make<MapBuilding_Common>();
    base->buildingType = type;
    base->posId = posId;
    Read(&ReadMission, data, *base);
    if (isBoss) Read(&ReadBoss, data, static_cast<MapBuilding_Boss&>(*base));
    return base;
}

std::vector<int> ReadLevels(const Json& levels) {
    std::vector<int> read;
    Contain([&] { read = ZQ::ValueUtils::ReadType(levels, TypeOf<std::vector<int>>()).Or(read); });
    return read;
}

}  // namespace

void MapBuildingRecordMgr::RequestRefresh() {
    if (Now() - _lastRefreshTime <= GameEtcCfgMgr::Inst()->RefreshMapInterval) return;
    _lastRefreshTime = Now();
    Client::RequestWithoutMask("RefreshMap");
}

void MapBuildingRecordMgr::LoadRecord(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    _lastRefreshTime = DataUtil::TryGetDouble(record, "refreshTime", Now());
    _buildings.clear();
    if (record.Is<Json::Object>()) {
        LoadBuildings(record["pos"]);
        _killedBosses = ReadLevels(record["killedBoss"]);
        LoadExtraBoxes(record["box"]);
    }
    AddActivities();
    std::ranges::sort(_buildings, {}, [](const Ref<MapBuilding>& building) {
        return std::pair(building->posId.Size(), building->posId);
    });
    Messenger::Broadcast(MessengerName::MSG_LoadMapRecord);
}

void MapBuildingRecordMgr::LoadBuildings(const Json& positions) {
    for (const auto& [posId, data] : positions.Members())
        if (const auto building = ReadBuilding(posId, data)) _buildings.push_back(building);
}

void MapBuildingRecordMgr::LoadExtraBoxes(const Json& boxes) {
    _extraBoxes.clear();
    for (const auto& [posId, data] : boxes.Members())
        if (const int boxId = DataUtil::TryGetInt(data, "box", 0); boxId > 0)
            _extraBoxes[posId] = {boxId, DataUtil::TryGetInt(data, "lg", 0)};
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
        _buildings.push_back(building);
    }
}

MapBuilding* MapBuildingRecordMgr::GetMapBuilding(const Text& posId) const {
    const auto found = std::ranges::find(_buildings, posId, [](const auto& each) { return each->posId; });
    return found == _buildings.end() ? nullptr : found->Get();
}

MapBuilding* MapBuildingRecordMgr::GetTutorialGuideBuilding() const {
    MapBuilding* first = nullptr;
    for (const auto& building : _buildings) {
        if (building->buildingType != MapBuildingType::Normal) continue;
        if (static_cast<MapBuilding_Common&>(*building).GameMode == GameMode::Map_Defence) return building;
        if (!first) first = building;
    }
    return first;
}

void MapBuildingRecordMgr::ClearBuildingAtPosition(const Text& posId) {
    std::erase_if(_buildings, [&](const auto& building) { return building->posId == posId; });
}

CostType MapBuildingRecordMgr::WinBoss(const Text& posId, int level) {
    auto* boss = dynamic_cast<MapBuilding_Boss*>(GetMapBuilding(posId));
    if (!boss) return CostType::none;
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(level);
    boss->SetIsCaptured(true);
    boss->lastCollectTime = Now();
    boss->resourceType = production ? production->GetRandomResources() : CostType::gold;
    return boss->resourceType;
}

void MapBuildingRecordMgr::Temporary_GenerateBossBox(const Text& posId, int boxId, int boxLeagueLevel) {
    _extraBoxes[posId] = {boxId, boxLeagueLevel};
}

bool MapBuildingRecordMgr::IsKilledBoss(int level) const {
    return std::ranges::find(_killedBosses, level) != _killedBosses.end() ||
           std::ranges::any_of(_buildings, [&](const auto& building) {
               const auto* base = AsCaptured(building);
               return base && base->matchLevel == level;
           });
}

bool MapBuildingRecordMgr::IsCapturedPMResourceBase() const {
    return std::ranges::any_of(_buildings, [](const auto& building) {
        const auto* base = AsCaptured(building);
        return base && MakesModules(*base);
    });
}

int MapBuildingRecordMgr::GetNotAttackedBuildingNum() const {
    return static_cast<int>(std::ranges::count_if(_buildings, [this](const auto& building) {
        const bool isEnemy = dynamic_cast<const MapBuilding_Common*>(building.Get()) && !AsCaptured(building);
        return isEnemy && !IsAttackedBuilding(building->posId);
    }));
}

bool MapBuildingRecordMgr::IsReceivingExtraBox() const { return ChestWorkflows::IsInOpenChestPageProcess(); }

void MapBuildingRecordMgr::TryReceiveExtraBox() {
    const auto box =
        std::ranges::find_if(_extraBoxes, [](const auto& each) { return each.second.boxId > 0; });
    if (box != _extraBoxes.end()) ReceiveExtraBox(box->first);
}

void MapBuildingRecordMgr::ReceiveExtraBox(const Text& posId) {
    const auto box = _extraBoxes.find(posId);
    if (IsReceivingExtraBox() || box == _extraBoxes.end()) return;
    const int boxId = std::exchange(box->second.boxId, 0);
    if (boxId > 0)
        ChestWorkflows::Workflow_OpenChestReward(
            [=] { return boxId; }, [=] { Client::RequestWithoutMask("ReceiveMapExtraBox", {posId}); });
}
