#pragma once

#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/player/PlayerRecord.h"

/// The player's equipment by its indices: what is in his planes, and what lies in the storage. A plane has at
/// most one piece of each type. Callers have to collect the prices first.
class EquipRecordMgr : public PlayerRecord<EquipRecordMgr> {
public:
    using Pieces = std::vector<engine::Text>;

    // These read the player's records. Damaged ones are logged and left out.

    /// Reads the pieces in planes: {"C01": ["E_1_0_1_0"]}
    void LoadActiveEquipmentsRecord(const engine::Text& txtRecord);
    /// Reads the pieces in the storage: ["E_1_0_1_0"]
    void LoadSpareSlotRecord(const engine::Text& txtRecord);

    // In the storage
    const Pieces& SpareEquipList() const { return _spareEquipList; }
    Pieces GetSpareEquipList(EquipmentType type) const;
    bool IsStorageFull() const;

    // In a plane
    const Pieces& GetAllActiveEquipments(const engine::Text& planeCode) const;
    /// The plane's piece of this type; absent when it has none.
    engine::Text GetActiveEquipment(const engine::Text& planeCode, EquipmentType type) const;
    /// The plane's pieces whose effect is doubled for some time.
    Pieces GetAllStrengthenEquipments(const engine::Text& planeCode) const;
    bool IsEquipInStrengthen(const engine::Text& planeCode, const engine::Text& equipIdx) const;
    /// Whether the effect of a piece is doubled now, and for how many seconds.
    bool IsEquipInStrengthen(const engine::Text& planeCode, const engine::Text& equipIdx,
                             double& timeRemain) const;
    static engine::Text GetStrengthenTimingKey(const engine::Text& planeCode, const engine::Text& equipIdx);

    // For the hint marks of the hangar

    bool IsEnoughResToCreateEquipment(EquipmentType type) const;
    /// The first type of equipment that the player can pay for without diamonds; none when there is none.
    EquipmentType EnoughResToCreateEquipment() const;
    /// How many empty places of the plane could be filled from the storage.
    int HasUnusedEquipmentForPlane(const engine::Text& planeCode) const;

    /// Asks the server for a new piece. It answers with "CreateEquipmentSuccess".
    void CreateEquipment(EquipmentType type, int level);
    /// Puts a piece into a plane. The plane's old piece of the same type returns to the storage.
    void InstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    void UninstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    void StrengthenEquipment(const engine::Text& planeCode, const engine::Text& equipIdx);
    /// Takes a piece in the storage apart. False when it is not there.
    bool ReclaimEquipment(const engine::Text& equipmentIdx);

private:
    /// Moves a piece from a plane to the storage. False when the plane doesn't have it.
    bool Store(const engine::Text& planeCode, const engine::Text& equipIdx);

    Pieces _spareEquipList;
    engine::OrderedMap<engine::Text, Pieces> _activeEquipments;
};
