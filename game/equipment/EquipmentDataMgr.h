#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/equipment/EquipmentData.h"

/// Knows the effects of equipment.
class EquipmentDataMgr : public DataMgrSingleton<EquipmentDataMgr> {
public:
    // These convert between types and their letters in the index of a piece, such as "E" for an engine.
    // Unknown ones are logged.

    static engine::Text GetEquipmentCode(EquipmentType type);
    /// The type of a letter; armour for an unknown one.
    static EquipmentType GetEquipmentType(const engine::Text& code);
    /// The type of a letter; none for an unknown one, which is not logged.
    static EquipmentType FindEquipmentType(std::string_view code);

    /// Null, and an error in the log, for a number that the type lacks.
    EquipmentEffect GetEquipmentEffect(EquipmentType type, int effectIdx) const;
    /// The strength of a piece's effect: 0.05 means five per cent.
    float GetEquipmentAttrValue(const EquipmentRecordIndexDetail& piece) const;
    /// How many pieces with different strengths exist.
    int CountOfLevel(EquipmentType type, int level, int effectIdx) const;
    int CountOfEffects(EquipmentType type) const;

    static bool IsNatureMatch(EquipmentNature equipment, PlaneNature plane);

    using Effects = engine::OrderedMap<EquipmentEffect, float>;
    /// The sum of the effects of all these pieces. The effect of strengthened ones is doubled.
    Effects CalcTotalEffect(const std::vector<engine::Text>& equipmentList,
                            const std::vector<engine::Text>& strengthenList) const;

protected:
    void LoadConfig() override;

private:
    /// The strengths, from the weakest piece to the strongest.
    const std::vector<float>& ValuesOf(EquipmentType type, int level, int effectIdx) const;

    engine::Ref<EquipmentData> _equipmentData;
};
