#pragma once

#include "game/activities/PaidEventRecord.h"
#include "game/config/GameMode.h"

/// The player's run in a challenge that is open on certain days.
class LimitedTimeActivityRecordItem : public PaidEventRecord {
public:
    LimitedTimeActivityRecordItem(GameMode gameMode = GameMode::Null) : mode(gameMode) {}

    void Fields(RecordFields& record) override;
    engine::Text EventName() const override;
    bool IsOpen(const engine::DateTime& now = Now()) const override;

    /// Forgets what the player has won in a period that is over, unless he can still take its rewards.
    void ResetAfterPeriodNeedIfNotDeferring();
    /// The joined period, if it is over and its rewards can still be taken; otherwise -1.
    int GetDeferringPeriod(const engine::DateTime& now = Now()) const;

    // These ask the server, whose answer changes the record.
    void JoinActivity() const;
    void ReceiveBoxReward() const;

protected:
    void EnterPeriod(const engine::DateTime& now) override;
    bool IsOfPeriodAt(const engine::DateTime& now) const override;
    bool IsOfPeriodAfter(const engine::DateTime& now) const override;
    bool IsInGraceTime(const engine::DateTime& now) const override { return GetDeferringPeriod(now) >= 1; }
    void RequestStageReward(int stage) override;

private:
    int PeriodIdAt(const engine::DateTime& now) const;

    GameMode mode;
    int periodId = 0;
};
