#include "game/basemap/MapBuilding.h"

using namespace engine;

Text MapBuilding::ToString() const {
    return Format("[MapBuilding: buildingType={0}, posId={1}]", buildingType, posId);
}

Text MapBuilding_Common::ToString() const {
    return MapBuilding::ToString() +
           Format("[MapBuilding_Normal: gameMode={0}, matchLevel={1}]", GameMode, matchLevel);
}
