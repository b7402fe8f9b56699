/*
 * Copies the player's gold, diamonds, blueprints and planes, so that later changes can be compared
 * with them.
 */
#include "game/player/SnapshotProfile.h"

#include "engine/core/FindOr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

void SnapshotProfile::TakeSnapshot() {
    // While frozen, the older values stay, however many requests follow.
    if (_isFrozen) return;
    _gold = UserProfile::Inst()->Gold();
    _diamond = UserProfile::Inst()->Diamond();
    // Emptied first, like the planes below, so that nothing from the previous snapshot remains.
    _blueprints.clear();
    BlueprintRecordMgr::Inst()->BackupBlueprint(_blueprints);
    _ownedPlanes.clear();
    PlaneRecordMgr::Inst()->BackupOwnedPlane(_ownedPlanes);
}

int SnapshotProfile::GetBlueprint(const Text& planeCode) const { return FindOr(_blueprints, planeCode, 0); }

bool SnapshotProfile::IsPlaneOwned(const Text& planeCode) const {
    return std::ranges::find(_ownedPlanes, planeCode) != _ownedPlanes.end();
}
