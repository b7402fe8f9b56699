#pragma once

#include "game/common/RecordFields.h"

/// A chest that was bought and not opened yet.
struct ChestIdData {
    int ChestId = 0;
    int Rank = 0;  // the player's league when he bought it

    void Fields(RecordFields& record) { record("chestId", ChestId)("rank", Rank); }
};

/// The chests that the player has bought for real money.
class IAPChestDataProfile {
public:
    /// Reads a record such as {"1": {"chestId": 41, "rank": 3}}.
    void LoadProfile(const engine::Text& record);
    const std::vector<ChestIdData>& GetAllChestData() const { return _chests; }
    /// Shows what is in one of these chests, and gives it to the player.
    void OpenChest(int chestId) const;

private:
    std::vector<ChestIdData> _chests;
};
