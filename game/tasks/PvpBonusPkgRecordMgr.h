#pragma once

#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

enum class PvpBonusPkgState {
    WaitComplete,  // more battles are needed
    WaitReceive,
    WaitStart  // the next package begins later
};

/// The player's supply packages, which are filled by battles against others, one after another.
class PvpBonusPkgRecordMgr : public PlayerRecord<PvpBonusPkgRecordMgr> {
public:
    /// Reads a record such as {"cur": 2, "tgt": 2, "achi": 1, "rcv": 1, "start": 1577836800, "itv": 3600}
    void LoadRecord(const engine::Text& json);

    PvpBonusPkgState GetCurrentBonusState() const;
    int Target() const { return target; }
    int Current() const;
    /// Seconds until the next package begins.
    double ResetInTime() const;

    void RecieveBonus();

private:
    bool IsPaused() const { return ResetInTime() >= 0; }

    double startTime = 0;
    int interval = 0;
    int target = 10;
    int current = 0;
    bool isAchieved = false;
    bool isReceived = false;
};
