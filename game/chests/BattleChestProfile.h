#pragma once

#include "engine/core/Text.h"

struct BattleChest {
    int chestId = 0;
};

/// The chests won in battles. There are none yet.
class BattleChestProfile {
public:
    /// None for a slot that does not exist.
    const BattleChest* GetBattleChest(const engine::Text& slotId) const { return nullptr; }
    void OpenChest(const engine::Text& slotId, bool useKey) {}
};
