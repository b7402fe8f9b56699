#pragma once

#include "game/common/RecordFields.h"
#include "game/player/PlayerRecord.h"

enum class PvpBonusPkgState {
    WaitComplete,  // battles are missing
    WaitReceive,
    WaitStart  // the next one begins later
};

/// The supplies for battles against others, which fill one package after the other.
class PvpBonusPkgRecordMgr : public PlayerRecord<PvpBonusPkgRecordMgr> {
public:
    static constexpr const char* ProfileKey = "PvpBonusPkg";

    /// {"cur": 2, "tgt": 2, "achi": 1, "rcv": 1, "start": 1577836800, "itv": 3600}
    void Fields(RecordFields& record);

    PvpBonusPkgState GetCurrentBonusState() const;
    int Target() const;
    int Current() const;
    /// Seconds until the next package begins.
    double ResetInTime() const;

    void RecieveBonus();

    /// He has fought one. After a pause that begins the next package.
    void CountBattle(double now);
    /// Whether it waits for him.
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
