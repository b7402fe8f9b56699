#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The player's planes. He has none yet.
class PlaneRecordMgr : public Singleton<PlaneRecordMgr> {
public:
    void LoadOwnerPlanesRecord(const engine::Text& json) {}
    bool IsPlaneOwned(const engine::Text& planeCode) const { return false; }
    /// The plane that he flies.
    engine::Text CurrentPlane() const { return "C01"; }
    /// Appends those that he owns.
    void BackupOwnedPlane(std::vector<engine::Text>& planes) const {}
};
