#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "game/chests/BattleChest.h"
#include "game/chests/ChestCfgData.h"

/// The chests that the player has won in battles. Four slots are his from the beginning, two more are sold.
class BattleChestProfile {
public:
    static constexpr const char* FIXED_SLOTS[] = {"s1", "s2", "s3", "s4"};
    static constexpr const char* EXTRA_SLOTS[] = {"s5", "s6"};

    static constexpr const char* ProfileKey = "BattleChest";

    /// {"nd": 3, "kc": 2, "ep": {"12": 1}, "slots": {"s1": {"st": 1, "lg": 2, "q": 21, "tm": 0, "sn": 900}}}
    void Fields(RecordFields& record);
    /// On the player's device, where he sees them arrive.
    void LoadProfile(const engine::Text& json);

    /// With the one that is for sale next.
    int SlotCount() const;
    /// Those that he owns.
    std::vector<engine::Text> GetAllSlots() const;
    /// None for a slot that he does not own.
    BattleChest* GetBattleChest(const engine::Text& slotId);
    bool IsAnyOneCountingDown(double now = BattleChest::Now()) const;
    int GetOwnKeyAmt() const { return _ownKeyAmt; }
    void AddKeys(int count) { _ownKeyAmt += count; }
    void AddSlot(const engine::Text& slotId) { _chests[slotId].slotId = slotId; }
    /// Whether its chest has come since the player last saw the slot empty. It is new once.
    bool TakeArrival(const engine::Text& slotId);
    /// In diamonds, for opening it now.
    int GetAdvancePrice(const engine::Text& slotId);

    /// Begins to unlock a chest. One at a time: false while there is another.
    bool UnlockChest(const engine::Text& slotId);
    /// The price has been paid.
    void OpenChest(const engine::Text& slotId, bool useKey);
    bool UnlockSlot(const engine::Text& slotId);

    /// A battle was won: draws a chest and puts it into the first free slot; none when there is no such slot.
    /// The server does the same with the same random value.
    BattleChest* SimulateGenerateBattleChest(int leagueLevel, int randomValue, std::string_view battleTag);

private:
    engine::OrderedMap<engine::Text, BattleChest> _chests;
    int _nextChestOrdId = 0;
    ChestCfgData::Misses _extraAddUpProb;
    int _ownKeyAmt = 0;
};
