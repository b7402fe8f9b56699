/*
 * Converts enemy bases to and from their records, and lets a boss's base be captured and collected
 * from. Fields serves both directions: mission and resource are turned into text, handed to the
 * record, and parsed back from what the text is then.
 */
#include "game/basemap/MapBuilding.h"

#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/MissionCode.h"
#include "game/common/DataUtil.h"
#include "game/common/RecordFields.h"
#include "game/config/MissionFacts.h"

using namespace engine;

Text MapBuilding::ToString() const {
    return Format("[MapBuilding: buildingType={0}, posId={1}]", buildingType, posId);
}

void MapBuilding_Common::Fields(RecordFields& record) {
    Text code = MissionFacts::Find(GameMode) ? MissionCode{GameMode, matchLevel}.ToText() : "";
    record("code", code);
    // Parse comes before both assignments, so when it fails neither mode nor level changes.
    Contain([&] {
        const auto mission = MissionCode::Parse(code);
        GameMode = mission.mode;
        matchLevel = mission.level;
    });
}

Text MapBuilding_Common::ToString() const {
    return MapBuilding::ToString() +
           Format("[MapBuilding_Normal: gameMode={0}, matchLevel={1}]", GameMode, matchLevel);
}

void MapBuilding_Boss::Fields(RecordFields& record) {
    MapBuilding_Common::Fields(record);
    Text resource = ToText(resourceType);
    record("state", state)("res", resource).Moment("t1", updateStateTime).Moment("t2", lastCollectTime);
    Contain([&] { resourceType = DataUtil::ParseCostType(resource); });
}

void MapBuilding_Boss::Capture(CostType resource, double now) {
    state = BOSS_STATE_CAPTURE;
    resourceType = resource;
    // Both times start together, so production counts from the capture.
    updateStateTime = lastCollectTime = now;
}

Cost MapBuilding_Boss::Collect(CostType next, double now) {
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(matchLevel);
    const bool isProducing = production && lastCollectTime > 0;
    // A level without production data, or a base whose lastCollectTime is 0, yields nothing.
    const int amount = isProducing ? production->Collect(lastCollectTime, now) : 0;
    // The exchange returns the old resource, so the player gets what was produced until now, not
    // the next one.
    return {std::exchange(resourceType, next), amount};
}
