#pragma once

#include "engine/core/Text.h"

enum class EquipmentType { armor, engine, crane, radar, none };

/// How good it is; the number of its level.
enum class EquipmentRarity { Common = 1, Rare, Epic, None };

/// Which planes a piece fits: all of them, or those of the PlaneNature of the same name.
enum class EquipmentNature { Commom, Agility, Attack, Defense, Blance };

/// A piece of equipment as its index describes it: "E_3_0_1_2" is an engine of level 3.
struct EquipmentRecordIndexDetail {
    engine::Text fullIdx;
    engine::Text code;
    EquipmentType equipType = EquipmentType::armor;
    int level = 0;       // from 1, common, to 3, epic
    int idxInLevel = 0;  // how strong it is among those of its level
    int effectIdx = 0;   // which of the effects of its type it has
    EquipmentNature nature = EquipmentNature::Commom;
    bool isValid = false;

    /// What is no index is logged, and not valid.
    static EquipmentRecordIndexDetail DissectToDetail(const engine::Text& equipmentIndex);
};
