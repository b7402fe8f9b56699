#pragma once

#include "game/config/PlaneEtcInfoMgr.h"

/// What it takes to raise a plane's level. None can rise yet.
class PlaneUpgradeDataMgr : public Singleton<PlaneUpgradeDataMgr> {
public:
    int GetPlaneMaxLevel(const engine::Text& planeCode) const { return 1; }
    /// How many blueprints the player can own at this level.
    int GetMaxBlueprint(PlaneCategory category, int level) const { return 0; }
};
