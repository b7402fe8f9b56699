/*
 * Turns the map's record into building objects and back, and answers which building stands where.
 */
#include "game/basemap/MapStatus.h"

using namespace engine;

namespace {

Ref<MapBuilding_Common> MakeBase(MapBuildingType type) {
    const bool isBoss = type == MapBuildingType::Boss;
    if (!isBoss && type != MapBuildingType::Normal) return nullptr;
    const Ref<MapBuilding_Common> base = isBoss ? Make<MapBuilding_Boss>() : Make<MapBuilding_Common>();
    base->buildingType = type;
    return base;
}

}  // namespace

void MapSite::Fields(RecordFields& record) {
    // The type is handled before the rest, since it decides which class MakeBase creates to take
    // the remaining fields.
    auto type = building ? building->buildingType : MapBuildingType::Empty;
    record("bt", type);
    if (!building) building = MakeBase(type);
    if (auto* base = dynamic_cast<MapBuilding_Common*>(building.Get())) base->Fields(record);
}

void MapStatus::Fields(RecordFields& record) {
    record("pos", sites)("boss", openedBosses)("killedBoss", killedBosses)("box", boxes)("won", victories);
    record.Moment("refreshTime", refreshTime);
    // Sites whose type MakeBase does not know still hold null here. They must go before the loop
    // below, which uses each building unchecked.
    std::erase_if(sites, [](const auto& site) { return !site.second.building; });
    for (auto& [posId, site] : sites) site.building->posId = posId;
}

MapBuilding* MapStatus::At(const Text& posId) const {
    const auto found = sites.find(posId);
    return found != sites.end() ? found->second.building.Get() : nullptr;
}

MapBuilding_Boss* MapStatus::Change(const Text& posId) {
    const auto* known = dynamic_cast<const MapBuilding_Boss*>(At(posId));
    if (!known) return nullptr;
    // The copy takes the old object's place in the map, so a holder of the old one sees no change.
    const auto changed = Make<MapBuilding_Boss>(*known);
    sites[posId].building = changed;
    return changed;
}
