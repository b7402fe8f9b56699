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

    /// A record such as {"nd": 3, "kc": 2, "ep": {"12": 1}, "slots": {"s1": {"st": 1, "lg": 2, "q": 21, "tm":
    /// 0, "sn": 900}}}
    void Fields(RecordFields& record);
    /// Takes the record over on the player's device, where he sees new chests arrive.
    void LoadProfile(const engine::Text& json);

    /// The slots on the page: those that the player owns, and the next one for sale.
    int SlotCount() const;
    /// The ids of the slots that the player owns.
    std::vector<engine::Text> GetAllSlots() const;
    /// The slot with this id; none when the player does not own it.
    BattleChest* GetBattleChest(const engine::Text& slotId);
    bool IsAnyOneCountingDown(double now = BattleChest::Now()) const;
    /// The chests that can be opened.
    int CountReady() const;
    /// The chests that nobody has begun to unlock.
    int CountWaiting() const;
    int GetOwnKeyAmt() const { return _ownKeyAmt; }
    void AddKeys(int count) { _ownKeyAmt += count; }
    void AddSlot(const engine::Text& slotId) { _chests[slotId].slotId = slotId; }
    /// Whether a chest has come since the player saw the slot empty. The answer is true once.
    bool TakeArrival(const engine::Text& slotId);
    /// The diamonds for opening this chest now.
    int GetAdvancePrice(const engine::Text& slotId);

    /// Begins to unlock a chest. False while another one is being unlocked.
    bool UnlockChest(const engine::Text& slotId);
    /// Opens a chest that is unlocked or was paid for.
    void OpenChest(const engine::Text& slotId, bool useKey);
    bool UnlockSlot(const engine::Text& slotId);

    /// Draws a chest for a victory and puts it into the first free slot; none when all are taken. The server
    /// does the same with the same random value.
    BattleChest* SimulateGenerateBattleChest(int leagueLevel, int randomValue, std::string_view battleTag);

private:
    engine::OrderedMap<engine::Text, BattleChest> _chests;
    int _nextChestOrdId = 0;
    ChestCfgData::Misses _extraAddUpProb;
    int _ownKeyAmt = 0;
};
