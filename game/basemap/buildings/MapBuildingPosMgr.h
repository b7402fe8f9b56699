#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/MonoSingleton.h"

/// Knows where the positions of the world map are: they are the children of its object, with the positions'
/// names.
class MapBuildingPosMgr : public MonoSingleton<MapBuildingPosMgr> {
public:
    /// Finds a position, which never moves. False, and zero, when it does not exist.
    bool TryGetPos(const engine::Text& posId, engine::Vector3& pos);

protected:
    void Construct() override {}

private:
    engine::OrderedMap<engine::Text, engine::Vector3> _positions;
};
