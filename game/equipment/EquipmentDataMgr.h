#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcInfo.h"
#include "game/equipment/EquipmentData.h"

/// What equipment does.
class EquipmentDataMgr : public DataMgrSingleton<EquipmentDataMgr> {
public:
    // A type's letter in the index of a piece: "E" for an engine. What is no type is logged.

    static engine::Text GetEquipmentCode(EquipmentType type);
    /// Armour for an unknown letter.
    static EquipmentType GetEquipmentType(const engine::Text& code);
    /// None for an unknown letter, and nothing is logged.
    static EquipmentType FindEquipmentType(std::string_view code);

    /// Null, with a word in the log, for a number that the type lacks.
    EquipmentEffect GetEquipmentEffect(EquipmentType type, int effectIdx) const;
    /// 0.05 for five per cent.
    float GetEquipmentAttrValue(const EquipmentRecordIndexDetail& piece) const;
    /// How many pieces of different strength there are.
    int CountOfLevel(EquipmentType type, int level, int effectIdx) const;
    int CountOfEffects(EquipmentType type) const;

    static bool IsNatureMatch(EquipmentNature equipment, PlaneNature plane);

    using Effects = engine::OrderedMap<EquipmentEffect, float>;
    /// Of all these pieces; those that are being strengthened count twice.
    Effects CalcTotalEffect(const std::vector<engine::Text>& equipmentList,
                            const std::vector<engine::Text>& strengthenList) const;

protected:
    void LoadConfig() override;

private:
    /// From the weakest to the strongest.
    const std::vector<float>& ValuesOf(EquipmentType type, int level, int effectIdx) const;

    engine::Ref<EquipmentData> _equipmentData;
};
