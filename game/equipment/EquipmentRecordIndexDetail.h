#pragma once

#include "engine/core/Text.h"

enum class EquipmentType { armor, engine, crane, radar, none };

/// How rare a piece is. The number is its level.
enum class EquipmentRarity { Common = 1, Rare, Epic, None };

/// Which planes a piece fits: all of them, or those whose PlaneNature has the same name.
enum class EquipmentNature { Commom, Agility, Attack, Defense, Blance };

/// A piece of equipment as its index describes it: "E_3_0_1_2" is an engine of level 3.
struct EquipmentRecordIndexDetail {
    engine::Text fullIdx;
    engine::Text code;
    EquipmentType equipType = EquipmentType::armor;
    int level = 0;       // from 1 (common) to 3 (epic)
    int idxInLevel = 0;  // how strong the piece is among those of its level
    int effectIdx = 0;   // the number of its effect among those of its type
    EquipmentNature nature = EquipmentNature::Commom;
    bool isValid = false;

    /// Reads an index. A text that is none is logged, and gives an invalid piece.
    static EquipmentRecordIndexDetail DissectToDetail(const engine::Text& equipmentIndex);
};
