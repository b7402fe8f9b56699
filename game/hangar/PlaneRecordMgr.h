#pragma once

#include "engine/core/Text.h"
#include "game/config/PlaneCategory.h"
#include "game/player/PlayerRecord.h"

/// The player's planes, and which of them he flies.
class PlaneRecordMgr : public PlayerRecord<PlaneRecordMgr> {
public:
    /// Reads a record such as ["C01", "B01"]. Planes that are not in the game are left out; a text that is no
    /// list changes nothing.
    void LoadOwnerPlanesRecord(const engine::Text& json);
    /// Adds a plane that was just bought, before the server's next answer.
    void AddPlaneAfterPurchaseSuccess(const engine::Text& planeCode);

    bool IsPlaneOwned(const engine::Text& planeCode) const { return GetOwnedPlaneIdx(planeCode) >= 0; }
    /// The plane's place in the order in which the player got his planes; -1 when he does not own it.
    int GetOwnedPlaneIdx(const engine::Text& planeCode) const;
    const std::vector<engine::Text>& GetOwnedPlanes() const { return _ownerPlanes; }
    int GetOwnedPlanesCount() const { return static_cast<int>(_ownerPlanes.size()); }
    /// Adds all planes of the player to the list.
    void BackupOwnedPlane(std::vector<engine::Text>& planes) const;

    /// The plane that the player flies; C01 before he has chosen one.
    engine::Text CurrentPlane() const;
    /// Chooses the plane that the player flies, also for its category. He must own it.
    void SetCurrentPlane(const engine::Text& planeCode);
    /// The plane of a category that the player flew last; empty for none.
    engine::Text GetCurrentCategoryPlane(PlaneCategory category) const;

private:
    void AddPlaneToOwnerPlanes(const engine::Text& planeCode);

    std::vector<engine::Text> _ownerPlanes;
};
