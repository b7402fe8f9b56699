#pragma once

#include "localserver/Requests.h"

/// Requests for chests from battles: those in slots, and those that bosses have left on the map.
class ChestRequests : public Requests {
public:
    void UnlockBattleChest(const engine::Text& slotId);
    /// The player pays with keys or diamonds for the time that is left.
    void OpenBattleChest(const engine::Text& slotId, bool useKey);
    void PurchaseBattleChestSlot(const engine::Text& slotId);
    void ReceiveMapExtraBox(const engine::Text& posId);
    /// Sells a chest of the store.
    void PurchaseSupplyIapChest(int chestId);
};
