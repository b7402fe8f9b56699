#pragma once

#include "engine/core/Text.h"

struct FreeChest {
    engine::Text rewardType;
};

/// The day's free gifts. There are none yet.
class FreeChestProfile {
public:
    bool AnyChestCanReceive() const { return false; }
    /// The gift that is next.
    int CurTargetChestId() const { return 0; }
    const FreeChest* GetFreeChest(int id) const { return nullptr; }
    void ReceiveFreeChest(int id) {}
};
