#pragma once

#include "game/config/PlaneEtcInfoMgr.h"

/// What it takes to raise a plane's level. None can rise yet.
class PlaneUpgradeDataMgr : public Singleton<PlaneUpgradeDataMgr> {
public:
    int GetPlaneMaxLevel(const engine::Text& planeCode) const { return 1; }
    /// What the player gets for a blueprint that he gives away.
    int GetDonationGold(PlaneCategory category) const { return 0; }
    /// How many blueprints the player can own at this level.
    int GetMaxBlueprint(PlaneCategory category, int level) const { return 0; }
};
