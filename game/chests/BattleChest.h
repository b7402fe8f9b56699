#pragma once

#include "game/common/RecordFields.h"

enum class BattleChestState { Empty, Got, Timing };

/// A slot for a chest that was won in a battle. The chest can be opened some time after the player has begun
/// to unlock it.
struct BattleChest {
    engine::Text slotId;
    int league = 0;
    int chestId = 0;
    BattleChestState chestState = BattleChestState::Empty;
    double startTime = 0;  // when unlocking began, in seconds on the server's clock
    int sustain = 0;       // seconds that unlocking takes

    void Fields(RecordFields& record);

    /// On the server's clock, in seconds.
    static double Now();
    bool IsCountingDown(double now = Now()) const;
    bool CanOpen() const;
    /// The seconds until unlocking ends; all of them when it has not begun.
    double Time2Finish(double now = Now()) const;
    /// The diamonds for opening the chest now. VIPs pay less before unlocking has begun.
    int GetAdvancePrice(bool isVip, double now = Now()) const;
};
