#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"

/// The parts of a reward's key, as tables write it: "LT-ID-C01". Missing parts are empty.
struct RewardKey {
    explicit RewardKey(const engine::Text& key);

    engine::Text kind;
    /// "LV" for anything of a level, "ID" for a certain thing; for some kinds this is the code.
    engine::Text choice;
    engine::Text code;

    bool IsAny() const { return choice == "LV"; }
    bool IsOne() const { return choice == "ID"; }
    bool IsWeapon() const { return kind == "JP" || kind == "DD"; }
    /// The code of a weapon, which follows two letters for its kind.
    engine::Text Weapon() const { return choice.Size() > 2 ? choice.Str().substr(2) : ""; }

    /// Equipment in a key: "C_2" is a crane of level 2.
    struct Piece {
        explicit Piece(const engine::Text& text);

        EquipmentType type;
        int level = 0;
    };
};
