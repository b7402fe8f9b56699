#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/MonoSingleton.h"

/// Where the positions of the world map are: the children of its object have their names.
class MapBuildingPosMgr : public MonoSingleton<MapBuildingPosMgr> {
public:
    /// False, and zero, when there is no such position. They never move.
    bool TryGetPos(const engine::Text& posId, engine::Vector3& pos);

protected:
    void Construct() override {}
    void Release() override {}

private:
    engine::OrderedMap<engine::Text, engine::Vector3> _positions;
};
