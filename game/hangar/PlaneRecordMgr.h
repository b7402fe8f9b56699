#pragma once

#include "engine/core/Text.h"
#include "game/config/PlaneCategory.h"
#include "game/player/PlayerRecord.h"

/// The player's planes, and which of them he flies.
class PlaneRecordMgr : public PlayerRecord<PlaneRecordMgr> {
public:
    /// ["C01", "B01"]. Planes that are not in the game are left out; what is no list changes nothing.
    void LoadOwnerPlanesRecord(const engine::Text& json);
    /// He has it before the server's next answer.
    void AddPlaneAfterPurchaseSuccess(const engine::Text& planeCode);

    bool IsPlaneOwned(const engine::Text& planeCode) const { return GetOwnedPlaneIdx(planeCode) >= 0; }
    /// In the order in which he got them; -1 for none of his.
    int GetOwnedPlaneIdx(const engine::Text& planeCode) const;
    const std::vector<engine::Text>& GetOwnedPlanes() const { return _ownerPlanes; }
    int GetOwnedPlanesCount() const { return static_cast<int>(_ownerPlanes.size()); }
    /// Appends them.
    void BackupOwnedPlane(std::vector<engine::Text>& planes) const;

    /// The plane that he flies; C01 before he has chosen one of his.
    engine::Text CurrentPlane() const;
    /// It stands for its category too. Only for his own planes.
    void SetCurrentPlane(const engine::Text& planeCode);
    /// The one that he flew last in a category; empty for none.
    engine::Text GetCurrentCategoryPlane(PlaneCategory category) const;

private:
    void AddPlaneToOwnerPlanes(const engine::Text& planeCode);

    std::vector<engine::Text> _ownerPlanes;
};
