/*
 * Searches the children for a position once and remembers its place; a name that was not found is
 * searched again at the next call.
 */
#include "game/basemap/buildings/MapBuildingPosMgr.h"

using namespace engine;

bool MapBuildingPosMgr::TryGetPos(const Text& posId, Vector3& pos) {
    if (!_positions.contains(posId))
        if (const SceneObject* anchor = Object()->Find(posId)) _positions[posId] = anchor->Position();
    const auto known = _positions.find(posId);
    pos = known == _positions.end() ? Vector3() : known->second;
    return known != _positions.end();
}
