#pragma once

#include "localserver/requests/Requests.h"

/// Chests won in battles: those in their slots, and those that bosses left on the map.
class ChestRequests : public Requests {
public:
    void UnlockBattleChest(const engine::Text& slotId);
    /// What is left of its time is paid with keys or diamonds.
    void OpenBattleChest(const engine::Text& slotId, bool useKey);
    void PurchaseBattleChestSlot(const engine::Text& slotId);
    void ReceiveMapExtraBox(const engine::Text& posId);
    /// One that the store sells.
    void PurchaseSupplyIapChest(int chestId);
};
