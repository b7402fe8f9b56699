/*
 * Sorts contacts as they begin by the layer of the other collider: terrain and water count as
 * land, whatever else as a plane.
 */
#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "game/common/LayerMgr.h"

/// Counts the things that a plane flies into.
class TouchCounter : public engine::Component {
public:
    int withLand = 0;
    int withPlanes = 0;

    void OnContactEnter(const engine::Contact& other) override {
        const bool isLand =
            other.layer == LayerMgr::Layer_Terrain() || other.layer == LayerMgr::Layer_Water();
        ++(isLand ? withLand : withPlanes);
    }
};
