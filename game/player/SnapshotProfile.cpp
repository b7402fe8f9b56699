#include "game/player/SnapshotProfile.h"

#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

void SnapshotProfile::TakeSnapshot() {
    if (_isFrozen) return;
    _gold = UserProfile::Inst()->Gold();
    _diamond = UserProfile::Inst()->Diamond();
    _blueprints.clear();
    BlueprintRecordMgr::Inst()->BackupBlueprint(_blueprints);
    _ownedPlanes.clear();
    PlaneRecordMgr::Inst()->BackupOwnedPlane(_ownedPlanes);
}

int SnapshotProfile::GetBlueprint(const Text& planeCode) const {
    const auto found = _blueprints.find(planeCode);
    return found == _blueprints.end() ? 0 : found->second;
}

bool SnapshotProfile::IsPlaneOwned(const Text& planeCode) const {
    return std::ranges::find(_ownedPlanes, planeCode) != _ownedPlanes.end();
}
