#pragma once

#include "game/common/RecordFields.h"
#include "game/player/PlayerRecord.h"

enum class PvpBonusPkgState {
    WaitComplete,  // more battles are needed
    WaitReceive,
    WaitStart  // the next package begins later
};

/// The player's supply packages, which are filled by battles against others, one after another.
class PvpBonusPkgRecordMgr : public PlayerRecord<PvpBonusPkgRecordMgr> {
public:
    static constexpr const char* ProfileKey = "PvpBonusPkg";

    /// A record such as {"cur": 2, "tgt": 2, "achi": 1, "rcv": 1, "start": 1577836800, "itv": 3600}
    void Fields(RecordFields& record);

    PvpBonusPkgState GetCurrentBonusState() const;
    int Target() const;
    int Current() const;
    /// Seconds until the next package begins.
    double ResetInTime() const;

    void RecieveBonus();

    /// Counts a battle against others. After the pause it begins the next package.
    void CountBattle(double now);
    /// Whether the package is full and the player has not received it.
    bool IsFull() const { return isAchieved && !isReceived; }
    void CountReceived(double now);

private:
    bool IsPaused() const { return ResetInTime() >= 0; }

    double startTime = 0;
    int interval = 0;
    int target = 0;  // battles; 0 before the first one
    int current = 0;
    bool isAchieved = false;
    bool isReceived = false;
};
