#pragma once

#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/player/PlayerRecord.h"

/// The player's equipment by its indices: what is in his planes, and what lies in the storage. Of each type a
/// plane has one piece. All that is done here has been paid.
class EquipRecordMgr : public PlayerRecord<EquipRecordMgr> {
public:
    using Pieces = std::vector<engine::Text>;

    // Damaged records and pieces are logged and left out.

    /// {"C01": ["E_1_0_1_0"]}
    void LoadActiveEquipmentsRecord(const engine::Text& txtRecord);
    /// ["E_1_0_1_0"]
    void LoadSpareSlotRecord(const engine::Text& txtRecord);

    // In the storage
    const Pieces& SpareEquipList() const { return _spareEquipList; }
    Pieces GetSpareEquipList(EquipmentType type) const;
    bool IsStorageFull() const;

    // In a plane
    const Pieces& GetAllActiveEquipments(const engine::Text& planeCode) const;
    /// Absent when the plane has none of the type.
    engine::Text GetActiveEquipment(const engine::Text& planeCode, EquipmentType type) const;
    /// Those that count twice, for a while.
    Pieces GetAllStrengthenEquipments(const engine::Text& planeCode) const;
    bool IsEquipInStrengthen(const engine::Text& planeCode, const engine::Text& equipIdx) const;
    /// Also tells for how many seconds.
    bool IsEquipInStrengthen(const engine::Text& planeCode, const engine::Text& equipIdx,
                             double& timeRemain) const;
    static engine::Text GetStrengthenTimingKey(const engine::Text& planeCode, const engine::Text& equipIdx);

    // What the hangar's marks tell him

    bool IsEnoughResToCreateEquipment(EquipmentType type) const;
    /// The first type that he can pay for without diamonds; none when there is no such type.
    EquipmentType EnoughResToCreateEquipment() const;
    /// How many empty places of his plane could be filled from the storage.
    int HasUnusedEquipmentForPlane(const engine::Text& planeCode) const;

    /// The server makes the piece, and names it with "CreateEquipmentSuccess".
    void CreateEquipment(EquipmentType type, int level);
    /// A piece of its type that the plane has goes back to the storage.
    void InstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    void UninstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    void StrengthenEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    /// Takes a piece of the storage apart; false when it is not there.
    bool ReclaimEquipment(const engine::Text& equipmentIdx);

private:
    /// Takes a piece out of a plane; false when the plane doesn't have it.
    bool Store(const engine::Text& planeCode, const engine::Text& equipIdx);

    Pieces _spareEquipList;
    engine::OrderedMap<engine::Text, Pieces> _activeEquipments;
};
