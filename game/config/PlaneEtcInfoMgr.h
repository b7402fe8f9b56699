#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneCategory.h"

/// The catalogue of planes. It is empty yet.
class PlaneEtcInfoMgr : public DataMgrSingleton<PlaneEtcInfoMgr> {
public:
    /// In the game, and not only planned.
    bool IsValidPlane(const engine::Text& planeCode) const { return false; }
    PlaneCategory GetPlaneCategory(const engine::Text& planeCode) const { return PlaneCategory::None; }
    /// Every player can fly it.
    engine::Text GetBasicPlaneByPlaneCategory(PlaneCategory category) const { return "C01"; }

protected:
    void LoadConfig() override {}
};
